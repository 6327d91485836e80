import type { EndpointName } from '../../src/services/api/endpoints';
import type { Bodies } from '../../src/services/api/types';
import type { bodies } from '../bodies';
import type { Caller, Visitor } from '../caller';
import { account } from './account';
import { activity } from './activity';
import { articles } from './articles';
import { authoring } from './authoring';
import { chat } from './chat';
import { community } from './community';
import { communityAdmin } from './communityAdmin';
import { door } from './door';
import { friends } from './friends';
import { home } from './home';
import { manager } from './manager';
import { merchant } from './merchant';
import { notices } from './notices';
import { operations } from './operations';
import { orders } from './orders';
import { places } from './places';
import { posts } from './posts';
import { reviews } from './reviews';
import { search } from './search';
import { sharing } from './sharing';
import { shell } from './shell';
import { users } from './users';

const built = {
  ...account,
  ...users,
  ...friends,
  ...places,
  ...home,
  ...search,
  ...community,
  ...communityAdmin,
  ...articles,
  ...reviews,
  ...chat,
  ...notices,
  ...orders,
  ...activity,
  ...shell,
  ...authoring,
  ...operations,
  ...door,
  ...manager,
  ...merchant,
  ...posts,
  ...sharing,
};

/** A handler that takes a body which `bodies` doesn't name: adding it there ends this error. */
type Undeclared = Exclude<keyof typeof built & keyof Bodies, keyof typeof bodies>;
type AnyHandler = (caller: Caller | Visitor, data: unknown) => unknown;

/** The handlers by name. A function without one belongs to pages that aren't built yet. */
export const handlers = built as [Undeclared] extends [never]
  ? Partial<Record<EndpointName, AnyHandler>>
  : Undeclared;

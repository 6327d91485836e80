import type { EndpointName } from '../../src/services/api/endpoints';
import type { Handler } from '../caller';
import { account } from './account';
import { chat } from './chat';
import { community } from './community';
import { communityAdmin } from './communityAdmin';
import { friends } from './friends';
import { home } from './home';
import { later } from './later';
import { notices } from './notices';
import { places } from './places';
import { search } from './search';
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
  ...chat,
  ...notices,
};

/** The functions that have handlers of their own. */
export type BuiltName = keyof typeof built;

/** One handler for each function of the catalogue; a missing one doesn't pass the type check. */
export const handlers: { [Name in EndpointName]: Handler<Name> } = { ...built, ...later };

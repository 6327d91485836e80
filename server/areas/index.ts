/*
 * Merges the endpoint handlers of the separate areas into one table, in which a handler is found
 * by its endpoint name. The merged object is first checked for completeness against EndpointName
 * and then exported under one loose handler type that all names share.
 */
import type { EndpointName } from '../../src/shared/api/endpoints';
import type { Caller, Visitor } from '../base/caller';
import { account } from './account';
import { activity } from './activity';
import { applications } from './applications';
import { approvals } from './approvals';
import { articles } from './articles';
import { authoring } from './authoring';
import { chat } from './chat';
import { community } from './community';
import { communityAdmin } from './communityAdmin';
import { depositTasks } from './depositTasks';
import { discussion } from './discussion';
import { door } from './door';
import { freeMembers } from './freeMembers';
import { friends } from './friends';
import { heldActivities } from './heldActivities';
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
import { ticketFolder } from './ticketFolder';
import { users } from './users';

/**
 * A name that two areas define goes to the one spread later, without complaint, so names have to
 * stay unique across areas. An endpoint that no area defines fails the satisfies check.
 */
const all = {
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
  ...applications,
  ...orders,
  ...ticketFolder,
  ...depositTasks,
  ...activity,
  ...discussion,
  ...heldActivities,
  ...authoring,
  ...operations,
  ...door,
  ...approvals,
  ...freeMembers,
  ...manager,
  ...merchant,
  ...posts,
  ...sharing,
} satisfies Record<EndpointName, unknown>;

/**
 * The common type widens data to unknown, so the compiler no longer checks at a call that the data
 * fits the endpoint named.
 */
type AnyHandler = (caller: Caller | Visitor, data: unknown) => unknown;

/** The handlers by name. Where one is missing, the type check names it. */
export const handlers = all as Record<EndpointName, AnyHandler>;

import type { EndpointName } from '../../src/services/api/endpoints';
import type { Handler } from '../caller';
import { account } from './account';
import { chat } from './chat';
import { community } from './community';
import { home } from './home';
import { later } from './later';
import { notices } from './notices';
import { places } from './places';
import { users } from './users';

/** One handler for each function of the catalogue; a missing one doesn't pass the type check. */
export const handlers: { [Name in EndpointName]: Handler<Name> } = {
  ...later,
  ...account,
  ...users,
  ...places,
  ...home,
  ...community,
  ...chat,
  ...notices,
};

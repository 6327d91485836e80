import type { AuthoringBodies } from '../../src/services/api/types';
import type { Reads } from '../reads';

export const authoringBodies = {} satisfies {
  [Name in keyof AuthoringBodies]?: Reads<AuthoringBodies[Name]>;
};

import type { MerchantBodies } from '../../src/services/api/types';
import type { Reads } from '../reads';

export const merchantBodies = {} satisfies { [Name in keyof MerchantBodies]?: Reads<MerchantBodies[Name]> };

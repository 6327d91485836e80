import { isIOS } from './device';

/** How the address of a route in AMap's app begins. */
export const amapRoute = isIOS
  ? 'iosamap://path?sourceApplication=applicationName&'
  : 'amapuri://route/plan/?';

export const hasAppleMaps = isIOS;

import { checkMultiple, PERMISSIONS, type PermissionStatus, requestMultiple } from 'react-native-permissions';
import { isIOS } from '../device';
import type { LocationPermission, PermissionState } from './types';

const wanted = isIOS
  ? [PERMISSIONS.IOS.LOCATION_WHEN_IN_USE]
  : [PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION, PERMISSIONS.ANDROID.ACCESS_COARSE_LOCATION];

/** Several permissions count as the weakest of them. */
function weakest(statuses: Partial<Record<string, PermissionStatus>>): PermissionState {
  const all = wanted.map((name) => statuses[name] ?? 'denied');
  if (all.every((status) => status === 'granted')) return 'granted';
  if (isIOS && all[0] === 'limited') return 'limited';
  return all.every((status) => status === 'blocked') ? 'blocked' : 'denied';
}

export const locationPermission: LocationPermission = {
  check: async () => weakest(await checkMultiple(wanted)),
  request: async () => weakest(await requestMultiple(wanted)),
};

import { checkMultiple, PERMISSIONS, type PermissionStatus, requestMultiple } from 'react-native-permissions';
import { isIOS } from '../device';
import type { LocationPermission, PermissionState } from './types';

const wanted = isIOS
  ? [PERMISSIONS.IOS.LOCATION_WHEN_IN_USE]
  : [PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION, PERMISSIONS.ANDROID.ACCESS_COARSE_LOCATION];

const statesOf = (statuses: Partial<Record<string, PermissionStatus>>): PermissionState[] =>
  wanted.map((name) => {
    const status = statuses[name];
    // A phone without the service can't be asked either.
    return status === undefined || status === 'unavailable' ? 'blocked' : status;
  });

export const locationPermission: LocationPermission = {
  check: async () => statesOf(await checkMultiple(wanted)),
  request: async () => statesOf(await requestMultiple(wanted)),
};

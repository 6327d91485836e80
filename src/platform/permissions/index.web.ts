import type { LocationPermission, PermissionState } from './types';

const states: Record<string, PermissionState> = { granted: 'granted', prompt: 'denied', denied: 'blocked' };

export const locationPermission: LocationPermission = {
  async check() {
    const { state } = await navigator.permissions.query({ name: 'geolocation' });
    return [states[state] ?? 'denied'];
  },
  // A browser asks when a page first wants a position.
  request: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        () => resolve(['granted']),
        ({ code, PERMISSION_DENIED }) => resolve([code === PERMISSION_DENIED ? 'blocked' : 'granted']),
      );
    }),
};

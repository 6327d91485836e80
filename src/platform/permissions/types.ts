/** "blocked" can only be changed in the system's settings. */
export type PermissionState = 'granted' | 'limited' | 'denied' | 'blocked';

export interface LocationPermission {
  check(): Promise<PermissionState>;
  request(): Promise<PermissionState>;
}

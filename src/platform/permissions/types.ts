/** "blocked" can only be changed in the system's settings. */
export type PermissionState = 'granted' | 'limited' | 'denied' | 'blocked';

/** Whether the app may know where the phone is. Some systems ask for several permissions: one state for each. */
export interface LocationPermission {
  check(): Promise<PermissionState[]>;
  /** Asks the user for those that are missing. */
  request(): Promise<PermissionState[]>;
}

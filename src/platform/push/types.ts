export interface OpenedNotification {
  notificationEventType: string;
  extras?: Record<string, string | number | undefined>;
}

type Stop = () => void;

/** The push service. */
export interface Push {
  init(settings: { appKey: string; channel: string; production: boolean }): void;
  /** Lets the service work, or stops it. */
  authorize(isAllowed: boolean): void;
  onNotification(listener: (notification: OpenedNotification) => void): Stop;
  /** How binding the user to this device ended. */
  onAliasResult(listener: (code: number) => void): Stop;
  setAlias(alias: string): void;
  deleteAlias(): void;
  getRegistrationID(): Promise<string>;
  /** Takes the number off the app's picture and the app's notifications off the screen. */
  clearBadge(): void;
  /** Whether the system allows the app's notifications. */
  areNotificationsAllowed(): Promise<boolean>;
}

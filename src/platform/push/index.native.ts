import JCore from 'jcore-react-native';
import JPush from 'jpush-react-native';
import { NativeModules } from 'react-native';
import { checkNotifications, requestNotifications } from 'react-native-permissions';
import { isAndroid } from '../device';
import type { OpenedNotification, Push } from './types';

/**
 * The library finds a listener by its source text, which compiled functions share. So each event has a single one, for
 * good. What arrives before anybody listens waits: a tap on a notification can be what starts the app.
 */
function events<Event>(subscribe: (listener: (event: Event) => void) => void) {
  const listeners = new Set<(event: Event) => void>();
  let waiting: Event[] = [];
  subscribe((event) => {
    if (listeners.size === 0) waiting.push(event);
    for (const listener of listeners) listener(event);
  });
  return (listener: (event: Event) => void) => {
    listeners.add(listener);
    for (const event of waiting) listener(event);
    waiting = [];
    return () => listeners.delete(listener);
  };
}

const nothing = () => {};

const onNotification = events<OpenedNotification>((listener) =>
  JPush.addNotificationListener((event) => listener(event as unknown as OpenedNotification)),
);
const onAliasResult = events<{ code: number }>((listener) =>
  JPush.addTagAliasListener((event) => listener(event as unknown as { code: number })),
);

const service: Push = {
  init: ({ appKey, channel, production }) => {
    JPush.init({ appKey, channel, production });
    // On iOS the library asks the user itself.
    if (isAndroid) requestNotifications().catch(nothing);
  },
  authorize: (isAllowed) => JCore.setAuth(isAllowed),
  onNotification,
  onAliasResult: (listener) => onAliasResult((result) => listener(result?.code ?? 0)),
  setAlias: (alias) => JPush.setAlias({ sequence: Date.now(), alias }),
  deleteAlias: () => JPush.deleteAlias({ sequence: Date.now() }),
  getRegistrationID: () =>
    new Promise((resolve) => JPush.getRegistrationID(({ registerID }) => resolve(registerID))),
  clearBadge: () => {
    JPush.setBadge({ badge: 0, appBadge: 0 } as never);
    JPush.clearAllNotifications();
  },
  areNotificationsAllowed: async () => {
    if (isAndroid) return new Promise((resolve) => JPush.isNotificationEnabled(resolve));
    return (await checkNotifications()).status === 'granted';
  },
};

/** For builds without the service's key or its native part, such as a developer's quick start. */
const none: Push = {
  init: nothing,
  authorize: nothing,
  onNotification: () => nothing,
  onAliasResult: () => nothing,
  setAlias: nothing,
  deleteAlias: nothing,
  getRegistrationID: async () => '',
  clearBadge: nothing,
  areNotificationsAllowed: async () => (await checkNotifications()).status === 'granted',
};

const isAvailable =
  process.env.EXPO_PUBLIC_JPUSH_APP_KEY && NativeModules.JPushModule && NativeModules.JCoreModule;

export const push: Push = isAvailable ? service : none;

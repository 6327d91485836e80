import JCore from 'jcore-react-native';
import JPush from 'jpush-react-native';
import { checkNotifications } from 'react-native-permissions';
import { isAndroid } from '../device';
import type { OpenedNotification, Push } from './types';

function listen<Event>(add: (listener: (event: Event) => void) => void, listener: (event: Event) => void) {
  add(listener);
  return () => JPush.removeListener(listener);
}

export const push: Push = {
  init: ({ appKey, channel, production }) => JPush.init({ appKey, channel, production }),
  authorize: (isAllowed) => JCore.setAuth(isAllowed),
  onNotification: (listener) =>
    listen<OpenedNotification>((add) => JPush.addNotificationListener(add as never), listener),
  onAliasResult: (listener) =>
    listen<{ code: number }>(
      (add) => JPush.addTagAliasListener(add as never),
      (result) => listener(result?.code ?? 0),
    ),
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

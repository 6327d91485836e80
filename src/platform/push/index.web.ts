import type { Push } from './types';

const nothing = () => {};

// Pushes of the local back end end in its outbox; a page has only the browser's own permission.
export const push: Push = {
  init: nothing,
  authorize: nothing,
  onNotification: () => nothing,
  onAliasResult: () => nothing,
  setAlias: nothing,
  deleteAlias: nothing,
  getRegistrationID: async () => 'browser',
  clearBadge: nothing,
  areNotificationsAllowed: async () => 'Notification' in window && Notification.permission === 'granted',
};

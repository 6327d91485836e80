/*
 * Shows pushes as browser notifications while the page is hidden, an alias is set and the user has
 * allowed them. Setting an alias starts `follow`, which each change of visibility runs again; it
 * polls the outbox and hands new entries to `show`. A click on a notification brings the page
 * forward and tells the listeners.
 */
import { standIn } from '../devStandIn';
import type { OpenedNotification, Push } from './types';

interface SentPush {
  title: string;
  content: string;
  extras: OpenedNotification['extras'];
}

const CHECK_MS = 5000;
const nothing = () => {};
const areNotificationsAllowed = () => 'Notification' in window && Notification.permission === 'granted';

const listeners = new Set<(notification: OpenedNotification) => void>();
const shown = new Set<Notification>();
let alias = '';
let timer: ReturnType<typeof setInterval> | undefined;

const sentPushes = () =>
  standIn<{ pushes: SentPush[] }>(`outbox?userId=${alias}`).then(({ pushes }) => pushes);

function show({ title, content, extras }: SentPush) {
  const notification = new Notification(title, { body: content, lang: 'zh-CN' });
  shown.add(notification);
  notification.onclick = () => {
    window.focus();
    notification.close();
    for (const open of listeners) open({ notificationEventType: 'notificationOpened', extras });
  };
}

const isAway = () => document.hidden && alias !== '' && areNotificationsAllowed();

/** While nobody sees the page, the local back end's outbox plays the push service. */
async function follow() {
  clearInterval(timer);
  if (!isAway()) return;
  // What the outbox holds on leaving counts as old and isn't shown.
  let known = (await sentPushes()).length;
  // Meanwhile the user may have come back, or even left once more.
  clearInterval(timer);
  if (!isAway()) return;
  timer = setInterval(async () => {
    // A failed check leaves `known` as it is, so the next one catches up.
    const pushes = await sentPushes().catch(() => undefined);
    if (!pushes) return;
    // The newest come first.
    for (const push of pushes.slice(0, Math.max(0, pushes.length - known))) show(push);
    known = pushes.length;
  }, CHECK_MS);
}

// A back end without an outbox sends nothing to a browser.
const followOrRest = () => void follow().catch(nothing);

function bind(userId: string) {
  alias = userId;
  // Adding the same function again has no effect, so binding repeatedly doesn't double the checks.
  document.addEventListener('visibilitychange', followOrRest);
  followOrRest();
}

export const push: Push = {
  init: nothing,
  authorize: nothing,
  onNotification: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  onAliasResult: () => nothing,
  setAlias: bind,
  // Goes through `bind` too, because `follow` then stops the running timer.
  deleteAlias: () => bind(''),
  getRegistrationID: async () => 'browser',
  clearBadge: () => {
    for (const notification of shown) notification.close();
    shown.clear();
  },
  areNotificationsAllowed: async () => areNotificationsAllowed(),
};

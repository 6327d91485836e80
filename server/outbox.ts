export interface SentSms {
  phone: string;
  code: string;
  sentAt: number;
}

export interface SentPush {
  userId: number;
  title: string;
  extras: { jPushClientType: string; jPushMsgType: string; communityId?: number };
}

const MOST_KEPT = 1000;

/** What would have left for the phone network and the push service, newest first. */
export const outbox: { sms: SentSms[]; pushes: SentPush[] } = { sms: [], pushes: [] };

/** Puts something into the outbox, which forgets what has lain there longest. */
export function post<Sent>(kept: Sent[], sent: Sent) {
  kept.unshift(sent);
  kept.length = Math.min(kept.length, MOST_KEPT);
}

export function clearOutbox() {
  outbox.sms = [];
  outbox.pushes = [];
}

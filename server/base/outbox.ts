interface SentSms {
  phone: string;
  code: string;
  sentAt: number;
}

export interface SentPush {
  userId: number;
  /** Whom or what it is about, above what has happened. */
  title: string;
  content: string;
  extras: { jPushClientType: string; jPushMsgType: string; communityId?: number };
}

const MOST_KEPT = 1000;

/** What would have left for the phone network, the push service and WeChat's chats, newest first. */
export const outbox: { sms: SentSms[]; pushes: SentPush[]; shares: object[] } = {
  sms: [],
  pushes: [],
  shares: [],
};

/** Puts something into the outbox, which forgets what has lain there longest. */
export function post<Sent>(kept: Sent[], sent: Sent) {
  kept.unshift(sent);
  kept.length = Math.min(kept.length, MOST_KEPT);
}

export function clearOutbox() {
  outbox.sms = [];
  outbox.pushes = [];
  outbox.shares = [];
}

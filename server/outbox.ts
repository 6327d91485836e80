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

/** What would have left for the phone network and the push service, newest first. */
export const outbox: { sms: SentSms[]; pushes: SentPush[] } = { sms: [], pushes: [] };

export function clearOutbox() {
  outbox.sms = [];
  outbox.pushes = [];
}

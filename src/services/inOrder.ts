import { delay } from 'es-toolkit/promise';

/** A request that hangs holds up those after it no longer than this. */
const MOST_WAIT_MS = 3000;

/** What was last sent about each subject. */
const latest = new Map<string, Promise<unknown>>();

/** Sends a request after those that were made before it about the same subject, so that the server gets them in their order. */
export async function inOrder<Reply>(subject: string, call: () => Promise<Reply>): Promise<Reply> {
  const before = latest.get(subject);
  const sending = before ? Promise.race([before, delay(MOST_WAIT_MS)]).then(call) : call();
  latest.set(subject, sending);
  const reply = await sending;
  if (latest.get(subject) === sending) latest.delete(subject);
  return reply;
}

/** Whether a request about a subject still waits for its answer. */
export const isUnderway = (subject: string) => latest.has(subject);

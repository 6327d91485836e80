import { delay } from 'es-toolkit/promise';
import { apiCatalogue } from '@/services/api';
import type { SendMessageBody } from '@/services/api/types';

/** A request that hangs holds up the messages after it no longer than this. */
const MOST_WAIT_MS = 3000;

/** What was last sent to each room. */
const latest = new Map<string, Promise<unknown>>();

/** Sends a message after those that were written before it, so that the other side reads them in the same order. */
export async function sendInOrder(body: SendMessageBody) {
  const { roomId } = body;
  const before = latest.get(roomId);
  const sending = (before ? Promise.race([before, delay(MOST_WAIT_MS)]) : Promise.resolve()).then(() =>
    apiCatalogue.sendChatMeessage(body),
  );
  latest.set(roomId, sending);
  const reply = await sending;
  if (latest.get(roomId) === sending) latest.delete(roomId);
  return reply;
}

import { createHash } from 'node:crypto';
import { tables } from './store';
import { MINUTE_MS } from './times';

/**
 * A reply can get lost. The same call again gets it too, although the code that it brings is used up, or what it makes
 * is there already.
 */
export function repeatable<Data, Reply>(
  name: string,
  callerId: number,
  data: Data,
  handle: () => Reply,
  untilMs = 5 * MINUTE_MS,
): Reply {
  const call = createHash('sha256')
    .update(JSON.stringify([name, callerId, data]))
    .digest('hex');
  const known = tables.givenReplies.find({ call });
  if (known && known.givenAt > Date.now() - untilMs) return known.reply as Reply;
  const reply = handle();
  tables.givenReplies.removeWhere({ call });
  tables.givenReplies.insert({ call, reply, givenAt: Date.now() });
  return reply;
}

import { guid } from './guid';

/** The names of what was sent and got no answer, by its content. */
const unanswered = new Map<string, string>();

/**
 * Sends what somebody wrote under a name of its own. Sent again, unchanged, after its answer got lost, it keeps that name:
 * the server then knows it, and has it once. The same words written anew are something else.
 */
export async function sendOnce<Body extends object, Reply>(
  call: (body: Body & { uuid: string }) => Promise<Reply | undefined>,
  body: Body,
): Promise<Reply | undefined> {
  const content = JSON.stringify(body);
  const uuid = unanswered.get(content) ?? guid();
  unanswered.delete(content);
  const reply = await call({ ...body, uuid });
  if (!reply) unanswered.set(content, uuid);
  return reply;
}

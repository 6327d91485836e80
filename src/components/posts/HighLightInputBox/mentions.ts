import { cutText } from '@/components/posts/cutText';

export enum MENTION_TYPE {
  /** A user. */
  A = 0,
  /** A topic. */
  T = 1,
}

export interface MentionItem {
  id: number | string;
  /** What stands in the text for it. */
  content: string;
  type: MENTION_TYPE;
  /** Its place in the text. */
  index?: number;
}

export interface Selection {
  start: number;
  end: number;
}

export const insert = (text: string, at: number, value: string) => text.slice(0, at) + value + text.slice(at);

const isListed = (list: readonly MentionItem[], id: MentionItem['id']) =>
  list.some((mention) => String(mention.id) === String(id));

/** Those that aren't mentioned yet, each with its place in the text. */
export function newMentions(
  list: readonly MentionItem[],
  added: readonly MentionItem[],
  { start }: Selection,
): MentionItem[] {
  let index = start;
  return added.filter((mention) => {
    if (isListed(list, mention.id)) return false;
    mention.index = index;
    index += mention.content.length;
    return true;
  });
}

/** Whether the mention still stands in the text, and not only as the beginning of a longer one. */
export function isMentioned(text: string, { content }: MentionItem, list: readonly MentionItem[]): boolean {
  const longer = list.filter(
    (other) => other.content.length > content.length && other.content.startsWith(content),
  );
  const names = [content, ...longer.map((other) => other.content)];
  return cutText(text, names).some((piece) => piece.name === 0);
}

export const inOrder = (list: readonly MentionItem[]) =>
  [...list].sort((a, b) => (a.index ?? 0) - (b.index ?? 0));

import { type ChatMessageInfo, MessageContentType } from '@/shared/api/types';

interface MessageRow {
  type: 'ITEM';
  message: ChatMessageInfo;
  __itemHeight: number;
}

const { TEXT, PICTURE, VIDEO, POST, COMMUNITY, ACTIVITY, ARTICLE } = MessageContentType;

const cardHeights: Record<number, number> = {
  [POST]: 200,
  [COMMUNITY]: 112,
  [ACTIVITY]: 190,
  [ARTICLE]: 122,
};
const TIP_HEIGHT = 35;
const BUBBLE_MARGIN = 15;
const LINE_HEIGHT = 18;
const LINE_CHARACTERS = 15;

/** About how high a row will be; the list measures it once it is drawn. */
function estimate({ messageContentType: kind, messageContent, media }: ChatMessageInfo) {
  if (kind === TEXT)
    return BUBBLE_MARGIN + 16 + LINE_HEIGHT * Math.ceil(messageContent.length / LINE_CHARACTERS);
  if (kind === PICTURE || kind === VIDEO) return BUBBLE_MARGIN + (media[0]?.fileHeight ?? 0);
  return BUBBLE_MARGIN + (cardHeights[kind] ?? TIP_HEIGHT - BUBBLE_MARGIN);
}

const known = new WeakMap<ChatMessageInfo, MessageRow>();

/** The messages as rows of the list. One that hasn't changed keeps its row, and isn't drawn anew. */
export const messageRows = (messages: readonly ChatMessageInfo[]): MessageRow[] =>
  messages.map((message) => {
    const row = known.get(message) ?? { type: 'ITEM', message, __itemHeight: estimate(message) };
    known.set(message, row);
    return row;
  });

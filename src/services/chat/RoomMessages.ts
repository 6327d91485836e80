import { messageStore } from '@/platform/store';
import { pageKey, setInPlaceOfMessages, startsOfPages } from '@/services/storage/messagePages';
import type { ChatMessageInfo } from '@/shared/api/types';
import { ChatFileStatus, MessageStatus } from '@/shared/api/types/chat';

const PAGE_LENGTH = 50;

interface Page {
  /** When it was begun. Every message of an older page was made before. */
  start: number;
  /** The stored text; nothing before the page was read or written. */
  text?: string;
  /** Newest first. */
  messages: ChatMessageInfo[];
}

const isDatedByServer = ({ messageId }: ChatMessageInfo) => messageId !== -1;

/** A new message goes on top. One that comes late goes below those that the server has dated later. */
const placeFor = (message: ChatMessageInfo, messages: ChatMessageInfo[]) =>
  isDatedByServer(message)
    ? messages.findLastIndex((item) => isDatedByServer(item) && item.createTime > message.createTime) + 1
    : 0;

/** How far a message has come. No way leads back, so of two records the one that is further is the newer. */
function progress({ messageStatus, media }: ChatMessageInfo) {
  if (messageStatus === MessageStatus.RECALLED) return 3;
  if (messageStatus === MessageStatus.SENT) return 2;
  return media?.some(({ fileStatus }) => fileStatus === ChatFileStatus.UPLOADED) ? 1 : 0;
}

function parsePage(text: string): ChatMessageInfo[] {
  try {
    return JSON.parse(text) as ChatMessageInfo[];
  } catch {
    return [];
  }
}

/**
 * The stored messages of one room. They lie in pages: a new message rewrites only the newest page, and a room opens
 * with its newest pages, however long it is. A message is never changed in place: a new record takes its place.
 */
export class RoomMessages {
  private readonly pages: Page[];
  private readonly pageOf = new Map<string, Page>();
  /** Every record that was ever stored. One that comes back with an older copy of the room changes nothing. */
  private readonly known = new WeakSet<ChatMessageInfo>();
  private shownPages = 0;

  /** `room` is the room's name in the store. */
  constructor(private readonly room: string) {
    this.pages = startsOfPages(room).map((start) => ({ start, messages: [] }));
    this.showNewest();
  }

  /** Goes back to the newest messages. */
  showNewest() {
    this.shownPages = 0;
    while (this.shown.length < PAGE_LENGTH && this.showOlder());
  }

  /** What a chat page shows: the newest messages, and the older ones that were asked for. */
  get shown(): ChatMessageInfo[] {
    return this.pages.slice(0, this.shownPages).flatMap(({ messages }) => messages);
  }

  /** False when there are no older ones. */
  showOlder(): boolean {
    const page = this.pages[this.shownPages];
    if (!page) return false;
    this.open(page);
    this.shownPages++;
    return true;
  }

  get all(): ChatMessageInfo[] {
    for (const page of this.pages) this.open(page);
    return this.pages.flatMap(({ messages }) => messages);
  }

  /** The stored message with this `uuid`; whoever knows its time spares the search through older pages. */
  find(uuid: string, createTime = 0): ChatMessageInfo | undefined {
    return this.pageWith(uuid, createTime)?.messages.find((item) => item.uuid === uuid);
  }

  /** Stores new messages, given newest first, and new versions of known ones. False when there was no room for them. */
  put(messages: ChatMessageInfo[]): boolean {
    if (this.pages[0]) this.read(this.pages[0]);
    const changed = new Set<Page>();
    for (const message of [...messages].reverse())
      if (!this.known.has(message)) changed.add(this.place(message));
    return [...changed].map((page) => this.write(page)).every(Boolean);
  }

  /** Another tab has written or removed this page. */
  readAnew(start: number) {
    const own = this.pages.find((page) => page.start === start);
    if (own?.text !== undefined) this.read(own);
    if (own || !messageStore.has(pageKey(this.room, start))) return;
    const page = { start, messages: [] };
    const older = this.pages.findIndex((item) => item.start < start);
    const place = older === -1 ? this.pages.length : older;
    this.pages.splice(place, 0, page);
    if (place > 0 && place >= this.shownPages) return;
    this.shownPages++;
    this.read(page);
  }

  remove() {
    for (const start of startsOfPages(this.room)) messageStore.remove(pageKey(this.room, start));
  }

  private place(message: ChatMessageInfo): Page {
    const { uuid } = message;
    this.known.add(message);
    const former = this.pageWith(uuid, message.createTime);
    if (former) {
      former.messages = former.messages.map((item) => (item.uuid === uuid ? message : item));
      return former;
    }
    const page = this.pageFor(message);
    const place = placeFor(message, page.messages);
    page.messages = [...page.messages.slice(0, place), message, ...page.messages.slice(place)];
    this.pageOf.set(uuid, page);
    return page;
  }

  private pageFor(message: ChatMessageInfo): Page {
    const newest = this.pages[0];
    if (newest && (newest.messages.length < PAGE_LENGTH || placeFor(message, newest.messages) > 0))
      return newest;
    const latest = Math.max(newest?.start ?? 0, ...(newest?.messages ?? []).map((item) => item.createTime));
    const page = { start: Math.max(message.createTime, latest + 1), messages: [] };
    this.pages.unshift(page);
    this.shownPages++;
    return page;
  }

  private pageWith(uuid: string, createTime: number): Page | undefined {
    for (const page of this.pages) {
      if (this.pageOf.has(uuid)) break;
      this.open(page);
      if (page.start <= createTime) break;
    }
    return this.pageOf.get(uuid);
  }

  private open(page: Page) {
    if (page.text === undefined) this.read(page);
  }

  /** Takes in what is stored. What only this tab knows, because two have written at once, is added to it. */
  private read(page: Page) {
    const text = messageStore.getString(pageKey(this.room, page.start));
    if (text === undefined || text === page.text) return;
    const own = new Map(page.messages.map((message) => [message.uuid, message]));
    page.text = text;
    // Two tabs that begin a page at once can both have stored a message.
    const stored = parsePage(text).filter(({ uuid }) => (this.pageOf.get(uuid) ?? page) === page);
    const merged = stored.map((message) => {
      const former = own.get(message.uuid);
      own.delete(message.uuid);
      return former && progress(former) > progress(message) ? former : message;
    });
    page.messages = [...own.values(), ...merged];
    for (const message of merged) {
      this.pageOf.set(message.uuid, page);
      this.known.add(message);
    }
    if (own.size > 0 || merged.some((message, i) => message !== stored[i])) this.write(page);
  }

  private write(page: Page): boolean {
    const text = JSON.stringify(page.messages);
    const isStored = setInPlaceOfMessages(messageStore, pageKey(this.room, page.start), text);
    if (isStored) page.text = text;
    return isStored;
  }
}

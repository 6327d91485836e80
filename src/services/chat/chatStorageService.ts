import { type Atom, atom, type PrimitiveAtom } from 'jotai';
import { appStore } from '@/services/appStore';
import { parsePageKey } from '@/services/storage/messagePages';
import { Storage, stored } from '@/services/storage/Storage';
import { signInState, UserType } from '@/services/storage/signInState';
import type { ChatMessageInfo } from '@/shared/api/types';
import { MessageContentType } from '@/shared/api/types/chat';
import { RoomMessages } from './RoomMessages';
import type { ChatListItem, ChatRoomData } from './records';

export const ChatStorage = { ChatLists: 'ChatLists' } as const;

type RoomHead = Omit<ChatRoomData, 'messages'>;

/** Chat rooms and chat lists, kept for each user, side and community. */
class ChatStorageService extends Storage {
  /** The rooms read so far, by their keys in the store. */
  private readonly chatRoomMap = new Map<string, { head: RoomHead; messages: RoomMessages }>();
  /** What chat pages show of them. */
  private readonly shownRooms = new Map<string, PrimitiveAtom<Partial<ChatRoomData>>>();
  /** Those that a page follows right now. */
  private readonly openRooms = new Set<string>();

  get currentCommunityIdToB(): string {
    const { userType, communityId } = signInState.shownSide;
    return userType === UserType.MANAGE && communityId !== undefined ? `_${communityId}` : '';
  }

  get getUserType(): 'B' | 'C' {
    return signInState.shownSide.userType === UserType.MANAGE ? 'B' : 'C';
  }

  private get listKey() {
    return `${signInState.userId}_${ChatStorage.ChatLists}${this.currentCommunityIdToB}_${this.getUserType}`;
  }

  private roomKey(roomId: string) {
    return `${signInState.userId}_${roomId}_${this.getUserType}`;
  }

  private unsentKey(roomId: string) {
    return `${this.roomKey(roomId)}_unsent`;
  }

  /** What the user has written in this room without sending it. */
  unsentText(roomId: string): string {
    return this.getString(this.unsentKey(roomId));
  }

  keepUnsentText(roomId: string, text: string) {
    if (text) this.set(this.unsentKey(roomId), text);
    else this.deleteStorage(this.unsentKey(roomId));
  }

  get getChatLists(): ChatListItem[] {
    const list = this.getJson<ChatListItem[]>(this.listKey);
    if (!Array.isArray(list)) return [];
    // An app that ended while a chat was open, and so was read, left its entry without a message.
    return list.map((entry) => {
      if (entry.message && 'uuid' in entry.message) return entry;
      const newest = this.roomAt(this.roomKey(entry.roomId))?.messages.shown.find(
        ({ messageContentType }) => messageContentType !== MessageContentType.TIME_DIVIDER,
      );
      return newest ? { ...entry, message: newest, readNum: 0 } : { ...entry, message: {} };
    });
  }

  setChatLists(list: ChatListItem[]) {
    if (signInState.userId !== -1) this.set(this.listKey, JSON.stringify(list));
  }

  checkExistChatRoom(list: ChatListItem[]) {
    for (const { roomId, chatType, userInfo = null, communityInfo = null } of list)
      if (roomId) this.creatChatRoom({ roomId, chatType, userInfo, communityInfo });
  }

  checkChatRoom(roomId: string): boolean {
    return this.includes(this.roomKey(roomId));
  }

  /**
   * The room as it stands now, with its newest messages; without a room an empty record. The atom follows every
   * change, whoever makes it, so a chat page needs no copy of its own.
   */
  shownRoom(roomId: string): Atom<Partial<ChatRoomData>> {
    const key = this.roomKey(roomId);
    const known = this.shownRooms.get(key);
    if (known) return known;
    const shown = atom(this.lookAt(key));
    shown.onMount = () => {
      this.openRooms.add(key);
      return () => {
        this.openRooms.delete(key);
        this.roomAt(key)?.messages.showNewest();
        this.refresh(key);
      };
    };
    this.shownRooms.set(key, shown);
    return shown;
  }

  /** Adds older messages to what is shown; false when there are none. */
  showOlderMessages(roomId: string): boolean {
    const key = this.roomKey(roomId);
    const hasOlder = this.roomAt(key)?.messages.showOlder() ?? false;
    if (hasOlder) this.refresh(key);
    return hasOlder;
  }

  /** The whole room. Its records are never changed in place: a new record of the same `uuid` takes their place. */
  getChatRoom(roomId: string): Partial<ChatRoomData> {
    const room = this.roomAt(this.roomKey(roomId));
    return room ? { ...room.head, messages: room.messages.all } : {};
  }

  getChatRoomSort(roomId: string): Partial<ChatRoomData> {
    const room = this.getChatRoom(roomId);
    if (!room.messages) return {};
    return { ...room, messages: [...room.messages].sort((a, b) => b.createTime - a.createTime) };
  }

  getChatRoomPagingMessages(_roomId: string, _page: number): ChatMessageInfo[] {
    return [];
  }

  /**
   * Stores the room's cards, and those of the given messages that are new or changed. A message that isn't given
   * stays, so an older copy of the room takes nothing away. Tells whether there was room for everything.
   */
  setChatRoom({ messages = [], ...head }: Partial<ChatRoomData>): boolean {
    if (!head.roomId) return false;
    const key = this.roomKey(head.roomId);
    const room = { messages: new RoomMessages(stored(key)), ...this.roomAt(key), head: head as RoomHead };
    const text = JSON.stringify(head);
    if (this.getString(key) !== text && !this.set(key, text)) return false;
    this.chatRoomMap.set(key, room);
    return this.putMessages(head.roomId, messages);
  }

  /** A message of the room. Who knows its time spares the search through older pages. */
  findMessage(roomId: string, uuid: string, createTime?: number): ChatMessageInfo | undefined {
    return this.roomAt(this.roomKey(roomId))?.messages.find(uuid, createTime);
  }

  /**
   * Stores messages, given newest first: new ones go on top, known ones are replaced where they stand.
   * False without such a room, or without room in the store.
   */
  putMessages(roomId: string, messages: ChatMessageInfo[]): boolean {
    return this.putAt(this.roomKey(roomId), messages);
  }

  private putAt(key: string, messages: ChatMessageInfo[]): boolean {
    const room = this.roomAt(key);
    const isStored = room?.messages.put(messages) ?? false;
    // Only an open page keeps the messages in sight that new ones push back.
    if (!this.openRooms.has(key)) room?.messages.showNewest();
    this.refresh(key);
    return isStored;
  }

  /** Changes fields of a message, if the room has it. */
  changeMessage(roomId: string, uuid: string, fields: Partial<ChatMessageInfo>) {
    this.follow(roomId, uuid)(() => fields);
  }

  /**
   * For a message that is on its way: gives what changes its fields, if the room still has it. That works also when
   * the user has gone to the other side of the app meanwhile, where the same name belongs to another room.
   */
  follow(roomId: string, uuid: string) {
    const key = this.roomKey(roomId);
    return (change: (message: ChatMessageInfo) => Partial<ChatMessageInfo>) => {
      const message = this.roomAt(key)?.messages.find(uuid);
      if (message) this.putAt(key, [{ ...message, ...change(message) }]);
    };
  }

  addChatRoomMessage(roomId: string, message: ChatMessageInfo) {
    this.putMessages(roomId, [message]);
  }

  creatChatRoom({ roomId, chatType, userInfo, communityInfo }: RoomHead): ChatRoomData | undefined {
    if (!roomId) return undefined;
    if (this.checkChatRoom(roomId)) return undefined;
    const room: ChatRoomData = { roomId, chatType, userInfo, communityInfo, messages: [] };
    this.setChatRoom(room);
    const list = this.getChatLists;
    if (!list.some((entry) => entry.roomId === roomId))
      this.setChatLists([{ roomId, chatType, userInfo, communityInfo, readNum: 1, message: {} }, ...list]);
    return room;
  }

  deleteChatRoom(roomId: string) {
    const key = this.roomKey(roomId);
    this.roomAt(key)?.messages.remove();
    this.deleteStorage(key);
    this.keepUnsentText(roomId, '');
    this.refresh(key);
  }

  /** Takes in what another tab of the browser has stored under this name. */
  readAnew(name: string) {
    const page = parsePageKey(name);
    const key = [...this.chatRoomMap.keys()].find((known) => stored(known) === (page?.room ?? name));
    if (key === undefined) return;
    if (page) this.chatRoomMap.get(key)?.messages.readAnew(page.start);
    else this.chatRoomMap.delete(key);
    this.refresh(key);
  }

  private roomAt(key: string) {
    if (!this.includes(key)) {
      this.chatRoomMap.delete(key);
      return undefined;
    }
    const known = this.chatRoomMap.get(key);
    if (known) return known;
    const record = this.getJson<ChatRoomData>(key);
    if (!record) return undefined;
    const { messages = [], ...head } = record;
    const room = { head, messages: new RoomMessages(stored(key)) };
    this.chatRoomMap.set(key, room);
    if (messages.length > 0) {
      // A record can still hold its messages itself. They leave it first: a full store has no room for both.
      this.set(key, JSON.stringify(head));
      room.messages.put(messages);
    }
    return room;
  }

  private lookAt(key: string): Partial<ChatRoomData> {
    const room = this.roomAt(key);
    return room ? { ...room.head, messages: room.messages.shown } : {};
  }

  private refresh(key: string) {
    const shown = this.shownRooms.get(key);
    if (shown) appStore.set(shown, this.lookAt(key));
  }
}

export const chatStorageService = new ChatStorageService();

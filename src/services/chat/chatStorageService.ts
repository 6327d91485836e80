import { type ChatMessageInfo, MessageContentType } from '@/services/api/types';
import { Storage } from '@/services/storage/Storage';
import { signInState, UserType } from '@/services/storage/signInState';
import type { ChatListItem, ChatRoomData } from './records';

export const ChatStorage = { ChatLists: 'ChatLists' } as const;

const DELETE_DELAY_MS = 1000;

type RoomHead = Pick<ChatRoomData, 'roomId' | 'chatType' | 'userInfo' | 'communityInfo'>;

/** Chat rooms and chat lists, kept for each user, side and community. */
class ChatStorageService extends Storage {
  /** Each room is parsed once. */
  private readonly chatRoomMap = new Map<string, ChatRoomData>();
  private readonly deletions = new Map<string, ReturnType<typeof setTimeout>>();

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

  get getChatLists(): ChatListItem[] {
    const list = this.getJson<ChatListItem[]>(this.listKey);
    if (!Array.isArray(list)) return [];
    // An app that ended while a chat was open left its entry without a message.
    return list.map((entry) => {
      if (entry.message && 'uuid' in entry.message) return entry;
      const newest = this.getChatRoom(entry.roomId).messages?.find(
        ({ messageContentType }) => messageContentType !== MessageContentType.TIME_DIVIDER,
      );
      return newest ? { ...entry, message: newest } : entry;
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

  /** The record itself, not a copy: change and save it in one step. */
  getChatRoom(roomId: string): Partial<ChatRoomData> {
    const key = this.roomKey(roomId);
    if (!this.includes(key)) return {};
    const known = this.chatRoomMap.get(key);
    if (known) return known;
    const room = this.getJson<ChatRoomData>(key);
    if (!room) return {};
    this.chatRoomMap.set(key, room);
    return room;
  }

  getChatRoomSort(roomId: string): Partial<ChatRoomData> {
    const room = this.getChatRoom(roomId);
    if (!room.messages) return {};
    return { ...room, messages: [...room.messages].sort((a, b) => b.createTime - a.createTime) };
  }

  getChatRoomPagingMessages(_roomId: string, _page: number): ChatMessageInfo[] {
    return [];
  }

  /** Tells whether the room is stored. */
  setChatRoom(room: Partial<ChatRoomData>): boolean {
    if (!room.roomId) return false;
    const key = this.roomKey(room.roomId);
    this.chatRoomMap.set(key, room as ChatRoomData);
    return this.set(key, JSON.stringify(room));
  }

  addChatRoomMessage(roomId: string, message: ChatMessageInfo) {
    if (!roomId || !this.checkChatRoom(roomId)) return;
    const room = this.getChatRoom(roomId);
    this.setChatRoom({ ...room, messages: [message, ...(room.messages ?? [])] });
  }

  creatChatRoom({ roomId, chatType, userInfo, communityInfo }: RoomHead): ChatRoomData | undefined {
    if (!roomId) return undefined;
    // A chat that begins anew while its former messages wait for their deletion.
    if (this.deletions.has(this.roomKey(roomId))) this.deleteNow(this.roomKey(roomId));
    if (this.checkChatRoom(roomId)) return undefined;
    const room: ChatRoomData = { roomId, chatType, userInfo, communityInfo, messages: [] };
    this.setChatRoom(room);
    const list = this.getChatLists;
    if (!list.some((entry) => entry.roomId === roomId))
      this.setChatLists([{ roomId, chatType, userInfo, communityInfo, readNum: 1, message: {} }, ...list]);
    return room;
  }

  deleteChatRoom(roomId: string) {
    // Built now: the side can change during the wait.
    const key = this.roomKey(roomId);
    clearTimeout(this.deletions.get(key));
    this.deletions.set(
      key,
      setTimeout(() => this.deleteNow(key), DELETE_DELAY_MS),
    );
  }

  private deleteNow(key: string) {
    clearTimeout(this.deletions.get(key));
    this.deletions.delete(key);
    this.deleteStorage(key);
  }
}

export const chatStorageService = new ChatStorageService();

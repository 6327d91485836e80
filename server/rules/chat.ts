import {
  type ChatMessageInfo,
  ChatType,
  type DynamicInfo,
  MembershipStatus,
  MessageContentType,
  MessageStatus,
  type UserCard,
} from '../../src/shared/api/types';
import type { Caller } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { isStaff } from '../base/roles';
import { type Frame, onFrame, onMissed, push, pushToAll, type Reader } from '../base/socket';
import { activityOf, communityOf, roleOf, tables, userOf } from '../base/store';
import type { Community, StoredMessage, Undelivered } from '../base/tables';
import { absolute } from '../base/urls';
import { changeFrame, ringForChat, staffOf } from './notify';
import { isShownTo, postOf, postRow, stillOf } from './posts';
import { activityRow, avatarOf, communityCard, communityRow, userCard } from './rows';
import { isHiddenFrom, isVisibleTo } from './visibility';

/** One conversation: two users, or a user and a community. */
interface Room {
  key: string;
  userIds: number[];
  community?: Community;
}

const [UPLOADED, FAILED] = [1, 2];

const roomOfUsers = (one: number, other: number): Room => ({
  key: `users_${Math.min(one, other)}_${Math.max(one, other)}`,
  userIds: [one, other],
});

const roomOfCommunity = (community: Community, userId: number): Room => ({
  key: `community_${community.communityId}_${userId}`,
  userIds: [userId],
  community,
});

export const roomOfKey = (key: string): Room => {
  const [kind, one, other] = key.split('_');
  const community = kind === 'users' ? undefined : communityOf(Number(one));
  return !community ? roomOfUsers(Number(one), Number(other)) : roomOfCommunity(community, Number(other));
};

/** In whose name the caller writes: a message to a person is always personal. */
export function writerIn({ community }: Room, { user: { userId }, token }: Caller): Reader {
  const { communityId } = community ?? {};
  // A token outlives the role for which it was made.
  const isForCommunity =
    communityId !== undefined && token.communityId === communityId && isStaff(roleOf(userId, communityId));
  return { userId, communityId: isForCommunity ? communityId : undefined };
}

/** The room that a writer names; only who belongs to it may write there. */
export function roomFor(caller: Caller, roomId: string): Room {
  const { user } = caller;
  const [, communityId, userId, side] = /^room_\d+_(\d+)_(\d+)_([BC])$/.exec(roomId) ?? [];
  refuseIf(!side, '会话不存在');
  const other = userOf(Number(userId));
  if (!other || other.isDelete) throw new Refusal('对方账号已注销');
  if (side !== 'B') return roomOfUsers(user.userId, other.userId);
  const community = communityOf(Number(communityId));
  if (!community || community.isDismissed) throw new Refusal('圈子不存在或已解散');
  const room = roomOfCommunity(community, other.userId);
  refuseIf(other !== user && writerIn(room, caller).communityId === undefined, '您不能在该会话中发言');
  return room;
}

/** What the reader's app calls the room. */
function roomIdFor({ userIds, community }: Room, reader: Reader): string {
  if (community) return `room_0_${community.communityId}_${userIds[0]}_B`;
  return `room_0_0_${userIds.find((id) => id !== reader.userId) ?? reader.userId}_C`;
}

const readersOf = ({ userIds, community }: Room): Reader[] => [
  ...userIds.map((userId) => ({ userId })),
  ...(community ? staffOf(community.communityId) : []),
];

const isSame = (one: Reader, other: Reader) =>
  one.userId === other.userId && one.communityId === other.communityId;
/** The fields by which a reader's rows are found. */
const keyOf = ({ userId, communityId }: Reader) => ({ userId, communityId });

/** A post as a card draws it, with its first picture or its video's cover. */
function postCard({ postId, userNick, userAvatarUrl, postContent, postContentType, postFiles }: DynamicInfo) {
  const [file] = postFiles;
  const fileUrl = file ? stillOf(file) : '';
  return { postId, userNick, userAvatarUrl, postContent, postContentType, fileUrl };
}

/** The thing on a shared card, with the fields that the card draws; nothing that the viewer may not see. */
export function shareFor(
  { messageContentType, shareId }: Pick<StoredMessage, 'messageContentType' | 'shareId'>,
  viewerId: number,
) {
  const activity = messageContentType === MessageContentType.ACTIVITY && activityOf(shareId);
  if (activity) return isVisibleTo(activity, viewerId) ? { ...activityRow(activity, viewerId) } : null;
  const community = messageContentType === MessageContentType.COMMUNITY && communityOf(shareId);
  if (community)
    return isHiddenFrom(viewerId, community.communityId) ? null : { ...communityRow(community, viewerId) };
  const post = messageContentType === MessageContentType.POST && postOf(shareId);
  if (post) return isShownTo(post, viewerId) ? postCard(postRow(post, viewerId)) : null;
  const article =
    messageContentType === MessageContentType.ARTICLE && tables.articles.find({ tweetsId: shareId ?? 0 });
  if (!article) return null;
  const { tweetsId, tweetsTitle, tweetsCover, tweetsContent } = article;
  // Its first paragraph; addresses begin with a slash.
  const opening = tweetsContent.find((part) => typeof part === 'string' && !part.startsWith('/')) ?? '';
  return { id: tweetsId, tweetsTitle, tweetsContent: opening, tweetsCoverUrl: absolute(tweetsCover) };
}

/** Who wrote a message, as one reader sees them. */
function writerFor({ roomKey, userId, communityId }: StoredMessage, reader: Reader) {
  const writer = tables.users.get({ userId });
  const { community } = roomOfKey(roomKey);
  if (!community || communityId !== community.communityId)
    return {
      isMe: reader.communityId === undefined && reader.userId === userId,
      userAvatarUrl: avatarOf(writer),
      userNick: writer.userNick,
    };
  const { communityName, communityProfilePictureUrl } = communityCard(community);
  const isColleague = reader.communityId === communityId;
  const isOwner = roleOf(userId, communityId) === MembershipStatus.OWNER;
  return {
    isMe: isColleague,
    userAvatarUrl: communityProfilePictureUrl,
    userNick: isColleague ? `${writer.userNick}｜${isOwner ? '圈子主' : '管理员'}` : communityName,
  };
}

/** A message as one reader sees it. */
function messageFor(stored: StoredMessage, reader: Reader): ChatMessageInfo {
  const { roomKey, shareId, ...message } = stored;
  return {
    ...message,
    createTimeStr: '',
    media: message.media.map((file) => ({
      ...file,
      fileUrl: absolute(file.fileUrl),
      videoCoverUrl: absolute(file.videoCoverUrl),
    })),
    share: shareFor(stored, reader.userId),
    ...writerFor(stored, reader),
  };
}

/** The other side's cards, as the frames of a room carry them. */
function cardsFor({ userIds, community }: Room, reader: Reader) {
  if (community && reader.communityId === undefined) return { communityInfo: communityCard(community) };
  const other = tables.users.get({
    userId: userIds.find((id) => community || id !== reader.userId) ?? reader.userId,
  });
  return { userInfo: userCard(other, reader.userId) satisfies UserCard };
}

const frameOf = (msgSubType: string, msgId: string, msgData: object): Frame => ({
  msgType: 'TYPE_CONTENT',
  msgSubType,
  msgId,
  msgData,
});

function deliverTo(message: StoredMessage, readers: Reader[]) {
  const room = roomOfKey(message.roomKey);
  for (const reader of readers) {
    const roomId = roomIdFor(room, reader);
    tables.undelivered.insert({ ...reader, roomId, messageId: message.messageId });
    push(reader, () =>
      frameOf('TYPE_CHAT', roomId, { message: messageFor(message, reader), ...cardsFor(room, reader) }),
    );
    if (message.messageContentType !== MessageContentType.STRANGER_NOTE)
      ringForChat(reader, writerFor(message, reader).userNick, message.messageContent || '[新消息]');
  }
}

/** Hands a stored message to everybody in its room but its writer. */
export const deliver = (message: StoredMessage, writer: Reader) =>
  deliverTo(
    message,
    readersOf(roomOfKey(message.roomKey)).filter((reader) => !isSame(reader, writer)),
  );

/** Hands a stored message to one reader alone. */
export const deliverOnlyTo = (message: StoredMessage, reader: Reader) => deliverTo(message, [reader]);

/** Takes a message back from everybody who has it. */
export function recall(message: StoredMessage, writer: Reader) {
  tables.messages.change(message, { messageStatus: MessageStatus.RECALLED });
  const room = roomOfKey(message.roomKey);
  for (const reader of readersOf(room)) {
    if (isSame(reader, writer)) continue;
    const roomId = roomIdFor(room, reader);
    const { messageId } = message;
    if (!tables.undelivered.has({ ...keyOf(reader), messageId }))
      tables.undelivered.insert({ ...keyOf(reader), roomId, messageId, isRecalled: true });
    push(reader, () => frameOf('TYPE_WITHDRAW', roomId, { uuid: message.uuid }));
  }
}

/** A community has another name or picture: whoever chats with it finds that in the open chat. */
export const showRenamed = (community: Community) =>
  pushToAll(
    ({ userId, communityId }) =>
      communityId === undefined && tables.messages.has({ roomKey: roomOfCommunity(community, userId).key }),
    changeFrame,
  );

/** Ends the review of a video; everybody in the room gets the message anew, its writer too. */
export function decideVideo(messageId: number, isPassed: boolean) {
  const message = messageOf(messageId);
  if (!message) throw new Refusal('消息不存在');
  const media = message.media.map((file) => ({ ...file, fileStatus: isPassed ? UPLOADED : FAILED }));
  tables.messages.change(message, { media });
  const room = roomOfKey(message.roomKey);
  for (const reader of readersOf(room))
    push(reader, () =>
      frameOf('TYPE_VIDEO_AUDIT', roomIdFor(room, reader), {
        message: messageFor(message, reader),
        ...cardsFor(room, reader),
      }),
    );
}

/** Keeps a message, and with whom its two people last wrote. */
export function store(message: StoredMessage, into = tables) {
  into.messages.insert(message);
  const [kind, ...ids] = message.roomKey.split('_');
  if (kind !== 'users') return;
  const [userIds, lastAt] = [ids.map(Number), message.createTime];
  for (const [userId = 0, otherId = 0] of [userIds, userIds.toReversed()]) {
    const known = into.contacts.find({ userId, otherId });
    if (known) into.contacts.change(known, { lastAt: Math.max(lastAt, known.lastAt) });
    else into.contacts.insert({ userId, otherId, lastAt });
  }
}

export const messageOf = (messageId: number) => tables.messages.find({ messageId });

onMissed((reader, send) => {
  const byRoom = new Map<string, Undelivered[]>();
  for (const row of tables.undelivered.where(keyOf(reader))) {
    const known = byRoom.get(row.roomId);
    if (known) known.push(row);
    else byRoom.set(row.roomId, [row]);
  }
  const rooms = [...byRoom].map(([roomId, rows]) => {
    const messages = rows
      .filter((row) => !row.isRecalled)
      .map((row) => messageOf(row.messageId))
      .filter((message) => !!message)
      .sort((a, b) => b.createTime - a.createTime || b.messageId - a.messageId);
    return { roomId, rows, messages, lastAt: messages[0]?.createTime ?? 0 };
  });
  // Each room goes to the head of the reader's list as it arrives: the latest has to be the last.
  for (const { roomId, rows, messages } of rooms.sort((a, b) => a.lastAt - b.lastAt)) {
    const [newest] = messages;
    if (newest) {
      const message = messages.map((row) => messageFor(row, reader));
      send(
        frameOf('TYPE_HISTORY_CHAT', roomId, {
          message,
          chatType: ChatType.SINGLE,
          ...cardsFor(roomOfKey(newest.roomKey), reader),
        }),
      );
    }
    for (const { isRecalled, messageId } of rows)
      if (isRecalled) send(frameOf('TYPE_WITHDRAW', roomId, { uuid: messageOf(messageId)?.uuid }));
  }
});

// A receipt settles its message and all older ones of the room, for this reader alone.
onFrame('TYPE_CHAT', (reader, { msgId, msgData }) => {
  const until = Number(msgData?.messageId);
  const waiting = tables.undelivered.where({ ...keyOf(reader), roomId: String(msgId) });
  tables.undelivered.remove(...waiting.filter(({ messageId }) => messageId <= until));
});

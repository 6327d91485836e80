import { randomUUID } from 'node:crypto';
import {
  ChatType,
  MessageContentType,
  MessageStatus,
  type SendMessageBody,
} from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import type { Reader } from '../base/socket';
import { areFriends, newId, paged, tables, userOf } from '../base/store';
import type { StoredMessage, User } from '../base/tables';
import { withoutHost } from '../base/urls';
import {
  deliver,
  deliverOnlyTo,
  messageOf,
  recall,
  roomFor,
  roomOfKey,
  shareFor,
  store,
  writerIn,
} from '../rules/chat';
import { peopleFound } from '../rules/people';
import { userRow } from '../rules/rows';

const MOST_BEFORE_ANSWER = 3;
const STRANGER_RULE = '由于你们不是好友,在收到回复前你只能发送3条信息';

const mediaOf = ({ fileUrl, fileWidth = 0, fileHeight = 0, videoCoverUrl = '', ...body }: SendMessageBody) =>
  fileUrl
    ? [
        {
          fileUrl: withoutHost(fileUrl),
          fileWidth,
          fileHeight,
          videoCoverUrl: withoutHost(videoCoverUrl),
          type: body.messageContentType === MessageContentType.VIDEO ? 'video' : 'png',
          fileStatus: 1,
        },
      ]
    : [];

const answerOf = ({ uuid, messageId, createTime }: StoredMessage) => ({ uuid, messageId, createTime });

/** What the two have written, without the notes that the server adds. */
const writtenIn = (roomKey: string) =>
  tables.messages
    .where({ roomKey })
    .filter((row) => row.messageContentType !== MessageContentType.STRANGER_NOTE);

/** Whoever writes to a stranger for the first time reads below their message how much they may say. */
function tellStrangerRule(writer: Reader, strangerId: number, message: StoredMessage) {
  const note: StoredMessage = {
    ...message,
    uuid: randomUUID(),
    messageId: newId(),
    // The card in the frame is the stranger's; as the writer's own the note would carry the writer's marks.
    userId: strangerId,
    // For the list of chats; in the chat itself the note has its own words.
    messageContent: STRANGER_RULE,
    messageContentType: MessageContentType.STRANGER_NOTE,
    media: [],
    shareId: undefined,
  };
  store(note);
  deliverOnlyTo(note, writer);
}

export const chat: Handlers<
  | 'sendChatMeessage'
  | 'checkSendStatus'
  | 'updateMessageStatus'
  | 'getRecentContactList'
  | 'searchChat'
  | 'getShareInfo'
  | 'getUnReadMessages'
  | 'getPullMessage'
> = {
  sendChatMeessage(caller, body) {
    const { userId } = caller.user;
    refuseIf(!body.uuid || body.messageContentType === MessageContentType.STRANGER_NOTE, '消息发送失败');
    // The phone may not have heard the first answer.
    const known = tables.messages.find({ uuid: body.uuid, userId });
    if (known) return answerOf(known);
    const room = roomFor(caller, body.roomId);
    const writer = writerIn(room, caller);
    const otherId = room.userIds.find((id) => id !== userId);
    const isStranger = !room.community && otherId !== undefined && !areFriends(userId, otherId);
    const former = isStranger ? writtenIn(room.key) : [];
    const isAnswered = former.some((row) => row.userId === otherId);
    refuseIf(!isAnswered && former.length >= MOST_BEFORE_ANSWER, STRANGER_RULE);
    const message: StoredMessage = {
      uuid: body.uuid,
      roomKey: room.key,
      isCommunityMsg: writer.communityId === undefined ? 1 : 0,
      communityId: writer.communityId ?? null,
      messageStatus: MessageStatus.SENT,
      readStatus: 0,
      createTime: Date.now(),
      userId,
      messageContent: body.messageContent,
      messageContentType: body.messageContentType,
      messageId: newId(),
      media: mediaOf(body),
      shareId: body.shareId,
      receiverShow: 1,
      senderShown: 1,
      strangerMessage: isStranger ? 1 : 0,
      chatType: ChatType.SINGLE,
    };
    store(message);
    deliver(message, writer);
    if (isStranger && former.length === 0) tellStrangerRule(writer, otherId, message);
    return answerOf(message);
  },
  checkSendStatus: ({ user }, { uuids }) =>
    (uuids ?? []).flatMap((uuid) => tables.messages.where({ uuid, userId: user.userId })).map(answerOf),
  updateMessageStatus(caller, { messageId, messageStatus }) {
    const message = messageOf(messageId ?? 0);
    if (!message || message.userId !== caller.user.userId) throw new Refusal('消息不存在');
    if (messageStatus === MessageStatus.RECALLED)
      recall(message, writerIn(roomOfKey(message.roomKey), caller));
  },
  getRecentContactList({ user: { userId } }, data) {
    const others = tables.contacts
      .where({ userId })
      .sort((a, b) => b.lastAt - a.lastAt)
      .map((row) => userOf(row.otherId))
      .filter((known): known is User => !!known && !known.isDelete);
    return paged(others, data).map((known) => userRow(known, userId));
  },
  searchChat: ({ user }, data) =>
    paged(
      peopleFound(user, data.searchKey?.trim() ?? '').filter(({ userId }) => userId !== user.userId),
      data,
    ).map((known) => userRow(known, user.userId)),
  getShareInfo({ user }, { messageContentType, shareId }) {
    const card = shareFor(
      { messageContentType: messageContentType ?? 0, shareId: shareId ?? 0 },
      user.userId,
    );
    if (!card) throw new Refusal('内容已不存在');
    return card;
  },
  getUnReadMessages: () => [],
  getPullMessage: () => [],
};

import { MessageContentType, MessageStatus, type SendMessageBody } from '../../src/services/api/types';
import type { Caller, Handlers } from '../caller';
import { deliver, messageOf, recall, roomFor } from '../chat';
import { Refusal, refuseIf } from '../refusal';
import { activityRow, communityRow, userRow } from '../rows';
import type { Reader } from '../socket';
import { activityOf, areFriends, communityOf, newId, paged, tables, userOf } from '../store';
import type { StoredMessage, User } from '../tables';

const MOST_BEFORE_ANSWER = 3;

/** In whose name the caller writes: a message to a person is always personal. */
const writerOf = ({ user, token }: Caller, roomKey: string): Reader => ({
  userId: user.userId,
  communityId: roomKey.startsWith('community_') ? token.communityId : undefined,
});

function shareOf({ messageContentType, shareId }: SendMessageBody, userId: number) {
  if (messageContentType === MessageContentType.ACTIVITY) {
    const activity = activityOf(shareId);
    return activity ? { ...activityRow(activity, userId) } : null;
  }
  if (messageContentType === MessageContentType.COMMUNITY) {
    const community = communityOf(shareId);
    return community ? { ...communityRow(community, userId) } : null;
  }
  if (messageContentType === MessageContentType.ARTICLE) {
    const article = tables.articles.find(({ tweetsId }) => tweetsId === shareId);
    return article ? { ...article, id: article.tweetsId } : null;
  }
  return null;
}

const mediaOf = ({ fileUrl, fileWidth = 0, fileHeight = 0, videoCoverUrl = '', ...body }: SendMessageBody) =>
  fileUrl
    ? [
        {
          fileUrl,
          fileWidth,
          fileHeight,
          videoCoverUrl,
          type: body.messageContentType === MessageContentType.VIDEO ? 'video' : 'png',
          fileStatus: 1,
        },
      ]
    : [];

const answerOf = ({ uuid, messageId, createTime }: StoredMessage) => ({ uuid, messageId, createTime });

export const chat: Handlers<
  | 'sendChatMeessage'
  | 'checkSendStatus'
  | 'updateMessageStatus'
  | 'getRecentContactList'
  | 'searchChat'
  | 'getUnReadMessages'
  | 'getPullMessage'
> = {
  sendChatMeessage(caller, body) {
    const { userId } = caller.user;
    // The phone may not have heard the first answer.
    const known = tables.messages.find((row) => row.uuid === body.uuid && row.userId === userId);
    if (known) return answerOf(known);
    const room = roomFor(caller, body.roomId);
    const writer = writerOf(caller, room.key);
    const otherId = room.userIds.find((id) => id !== userId);
    const isStranger = !room.community && otherId !== undefined && !areFriends(userId, otherId);
    if (isStranger) {
      const former = tables.messages.filter((row) => row.roomKey === room.key);
      const isAnswered = former.some((row) => row.userId === otherId);
      refuseIf(!isAnswered && former.length >= MOST_BEFORE_ANSWER, '对方回复前最多发送3条消息');
    }
    const message: StoredMessage = {
      uuid: body.uuid,
      roomKey: room.key,
      isCommunityMsg: writer.communityId === undefined ? 1 : 0,
      communityId: writer.communityId ?? null,
      messageStatus: MessageStatus.SENT,
      readStatus: 0,
      createTime: Date.now(),
      createTimeStr: '',
      userId,
      messageContent: body.messageContent,
      messageContentType: body.messageContentType,
      messageId: newId(),
      media: mediaOf(body),
      share: shareOf(body, userId),
      receiverShow: 1,
      senderShown: 1,
      strangerMessage: isStranger ? 1 : 0,
      chatType: 0,
    };
    tables.messages.push(message);
    deliver(message, writer);
    return answerOf(message);
  },
  checkSendStatus: ({ user }, { uuids }) =>
    tables.messages.filter((row) => row.userId === user.userId && uuids?.includes(row.uuid)).map(answerOf),
  updateMessageStatus(caller, { messageId, messageStatus }) {
    const message = messageOf(messageId ?? 0);
    if (!message || message.userId !== caller.user.userId) throw new Refusal('消息不存在');
    if (messageStatus === MessageStatus.RECALLED) recall(message, writerOf(caller, message.roomKey));
  },
  getRecentContactList({ user: { userId } }, data) {
    const newestFirst = tables.messages.toReversed();
    const otherIds = newestFirst
      .map(({ roomKey }) => roomKey.split('_'))
      .filter(([kind, ...ids]) => kind === 'users' && ids.includes(String(userId)))
      .map(([, one, other]) => Number(Number(one) === userId ? other : one));
    const others = [...new Set(otherIds)]
      .map(userOf)
      .filter((known): known is User => !!known && !known.isDelete);
    return paged(others, data).map((known) => userRow(known, userId));
  },
  searchChat: ({ user: { userId } }, data) =>
    paged(
      tables.users.filter(
        (known) => !known.isDelete && !!data.searchKey && known.userNick.includes(data.searchKey),
      ),
      data,
    ).map((known) => userRow(known, userId)),
  getUnReadMessages: () => [],
  getPullMessage: () => [],
};

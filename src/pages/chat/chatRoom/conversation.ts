import { pick } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import type { MediaPickResult, PickedMedia } from '@/components/media/MediaPicker/types';
import { apiCatalogue, isOk } from '@/services/api';
import { changeCards } from '@/services/chat/changeCards';
import { assembleSendMessage, isAfterPause, timeDivider, writer } from '@/services/chat/chatMessages';
import { parsingRoomId } from '@/services/chat/chatRooms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { ownSide, postMessage } from '@/services/chat/postMessage';
import type { ChatRoomData } from '@/services/chat/records';
import { sendInOrder } from '@/services/chat/sendInOrder';
import { signInState } from '@/services/storage/signInState';
import { uploadFiles } from '@/services/upload';
import {
  type ChatCommunityCard,
  ChatFileStatus,
  type ChatMedia,
  type ChatMessageInfo,
  MessageContentType,
  MessageStatus,
  type SendMessageBody,
} from '@/shared/api/types';
import { resendBody, shareIdOf } from './resendBody';

// What is on its way goes on without the page: nothing here belongs to one.

const { PICTURE, VIDEO, TIME_DIVIDER, COMMUNITY } = MessageContentType;

/** Messages whose answer is still to come, and will mark them. */
const underway = new Set<string>();

const changeMessage = chatStorageService.changeMessage.bind(chatStorageService);

type Change = ReturnType<typeof chatStorageService.follow>;

/** Puts a message into its room, below a time line when there was a pause; with it comes what changes it later. */
function show({ roomId, messages }: ChatRoomData, make: () => ChatMessageInfo) {
  const line = isAfterPause(messages) ? [timeDivider()] : [];
  const message = make();
  underway.add(message.uuid);
  chatStorageService.putMessages(roomId, [message, ...line]);
  return { message, change: chatStorageService.follow(roomId, message.uuid) };
}

/** In a community's chat the user's other side would speak in another name, or has no say. */
function canStillSend({ roomId }: SendMessageBody, { isCommunityMsg, communityId }: ChatMessageInfo) {
  if (parsingRoomId(roomId).communityId === '0') return true;
  const side = ownSide();
  return side.isCommunityMsg === isCommunityMsg && (side.communityId ?? null) === communityId;
}

async function deliver(message: ChatMessageInfo, body: SendMessageBody, change: Change) {
  await postMessage(message, canStillSend(body, message) ? body : undefined, change);
  underway.delete(message.uuid);
}

const bodyOf = ({ roomId, chatType, userInfo }: ChatRoomData, message: ChatMessageInfo) => ({
  uuid: message.uuid,
  roomId,
  chatType,
  isCommunityMsg: 0,
  messageContentType: message.messageContentType,
  messageContent: message.messageContent,
  strangerMessage: userInfo?.strangerMessage || 0,
});

export function sendText(room: ChatRoomData, messageContent: string) {
  const { message, change } = show(room, () => assembleSendMessage({ messageContent, ...ownSide() }));
  const body = { ...bodyOf(room, message), isCommunityMsg: signInState.userType };
  // The message is on the screen before the request takes its time.
  setTimeout(() => void deliver(message, body, change));
}

const mediaOf =
  (type: 'png' | 'video') =>
  ({ uri, width, height }: PickedMedia) => ({
    fileUrl: uri,
    fileWidth: width,
    fileHeight: height,
    // Drawn from the video itself.
    videoCoverUrl: '',
    type,
  });

/** Sends a picture or a video once it is stored. */
export function sendMedia(room: ChatRoomData, messageContentType: number, { data }: MediaPickResult) {
  const isVideo = messageContentType === VIDEO;
  const { message, change } = show(room, () => ({
    ...assembleSendMessage({
      messageContentType,
      media: data.map(mediaOf(isVideo ? 'video' : 'png')),
      ...ownSide(),
    }),
    // The chat list shows it from now on.
    messageContent: isVideo ? '[视频]' : '[图片]',
  }));
  const { uuid, media } = message;
  const files = data.map(({ uri, filename }) => ({
    uri,
    type: isVideo ? 'video' : 'image',
    fileName: filename,
  }));
  const changeFile = (index: number, fields: Partial<ChatMedia>) =>
    change((latest) => ({
      media: latest.media.map((file, i) => (i === index ? { ...file, ...fields } : file)),
    }));
  setTimeout(
    () =>
      new uploadFiles(
        files,
        ({ index, url }, isAllDone) => {
          changeFile(index, { fileUrl: url, fileStatus: ChatFileStatus.UPLOADED });
          if (!isAllDone) return;
          const { fileWidth, fileHeight } = media[0] ?? {};
          const body = {
            ...bodyOf(room, message),
            fileType: messageContentType,
            fileWidth,
            fileHeight,
            fileStatus: ChatFileStatus.UPLOADED,
            fileUrl: url,
          };
          void deliver(message, body, change);
        },
        (index) => {
          underway.delete(uuid);
          changeFile(index, { fileStatus: ChatFileStatus.FAILED });
        },
      ),
  );
}

/** Sends a failed message again; false when the server refused it, nothing when it couldn't be sent or no answer came. */
export async function sendAgain(room: ChatRoomData, uuid: string): Promise<boolean | undefined> {
  const { roomId } = room;
  const message = chatStorageService.findMessage(roomId, uuid);
  const body = message && resendBody(room, message);
  if (!body || underway.has(uuid)) return undefined;
  underway.add(uuid);
  const change = chatStorageService.follow(roomId, uuid);
  change(() => ({ messageStatus: MessageStatus.SENDING }));
  const reply = await sendInOrder(body);
  underway.delete(uuid);
  const messageId = (reply && message.messageId) || -1;
  const messageStatus = isOk(reply) ? MessageStatus.SENT : MessageStatus.FAILED;
  change(() => ({ messageId, messageStatus }));
  return reply && isOk(reply);
}

/** Takes a message back; false when the server refused. */
export async function recall(roomId: string, { uuid, messageId }: ChatMessageInfo) {
  const messageStatus = MessageStatus.RECALLED;
  const change = chatStorageService.follow(roomId, uuid);
  const reply = await apiCatalogue.updateMessageStatus({ messageId, messageStatus });
  if (isOk(reply)) change(() => ({ messageStatus }));
  return reply && isOk(reply);
}

/** The app ended before this message had left the phone. */
function markLost(roomId: string, { uuid, media, messageStatus }: ChatMessageInfo) {
  if (messageStatus !== MessageStatus.SENDING) return;
  const isStored = media.every(({ fileStatus }) => fileStatus === ChatFileStatus.UPLOADED);
  if (isStored) changeMessage(roomId, uuid, { messageStatus: MessageStatus.FAILED });
  else
    changeMessage(roomId, uuid, {
      media: media.map((file) => ({ ...file, fileStatus: ChatFileStatus.FAILED })),
    });
}

/** Asks what became of messages that never had their answer. */
export async function confirmSent({ roomId, messages }: ChatRoomData) {
  const isOpen = ({ uuid, messageId, messageStatus, messageContentType }: ChatMessageInfo) =>
    messageContentType !== TIME_DIVIDER &&
    (messageId === -1 || messageStatus === MessageStatus.SENDING) &&
    !underway.has(uuid);
  const uuids = messages.filter(isOpen).map(({ uuid }) => uuid);
  if (uuids.length === 0) return;
  const reply = await apiCatalogue.checkSendStatus({ uuids });
  if (!isOk(reply)) return;
  for (const uuid of uuids) {
    const message = chatStorageService.findMessage(roomId, uuid);
    // It was sent again meanwhile.
    if (!message || underway.has(uuid)) continue;
    const stored = reply.data.find((item) => item.uuid === uuid);
    if (!stored) markLost(roomId, message);
    else changeMessage(roomId, uuid, { ...stored, messageStatus: MessageStatus.SENT });
  }
}

/** Shows everybody's messages under the name and the picture that they have now. */
export function renewWriters({ roomId, userInfo, communityInfo, messages }: ChatRoomData) {
  const { userId, userInfo: self } = signInState;
  const own = self.userNick ? writer() : undefined;
  const other = {
    userNick: userInfo?.userNick || communityInfo?.communityName,
    userAvatarUrl: userInfo?.userAvatarUrl || communityInfo?.communityProfilePictureUrl,
  };
  const changed = messages.flatMap((message) => {
    // What colleagues wrote for the community stands on this side, too, under their own names.
    const ours = message.userId === userId ? own : undefined;
    const now = message.isMe ? ours : other;
    const { userNick, userAvatarUrl } = message;
    const next = {
      userNick: now?.userNick || userNick,
      userAvatarUrl: now?.userAvatarUrl || userAvatarUrl,
    };
    const isOutdated = next.userNick !== userNick || next.userAvatarUrl !== userAvatarUrl;
    return isOutdated ? [{ ...message, ...next }] : [];
  });
  if (changed.length > 0) chatStorageService.putMessages(roomId, changed);
}

async function shareNow(messageContentType: number, shareId: number) {
  const reply = await apiCatalogue.getShareInfo({ messageContentType, shareId });
  return isOk(reply) ? reply.data : undefined;
}

/** Shows whatever was shared as it is now: an activity may have moved, an author have another name. */
export const renewShares = ({ roomId, messages }: ChatRoomData) =>
  Promise.all(
    messages.map(async (message) => {
      const { uuid, messageContentType: kind, share: known } = message;
      const shareId = shareIdOf(message);
      if (!shareId) return;
      const share = await shareNow(kind, shareId);
      if (share && !isEqual(share, known)) changeMessage(roomId, uuid, { share });
    }),
  );

const communityFields = [
  'communityId',
  'communityName',
  'communityProfilePictureUrl',
  'officalCommunityFlag',
] as const satisfies (keyof ChatCommunityCard)[];

/** Shows the community with which the user chats under the name and the picture that it has now. */
export async function renewCommunity({ roomId, communityInfo }: ChatRoomData) {
  const now = communityInfo && (await shareNow(COMMUNITY, communityInfo.communityId));
  if (!now) return;
  const card = pick(now, communityFields) as unknown as ChatCommunityCard;
  if (!isEqual(card, communityInfo)) changeCards(roomId, () => ({ communityInfo: card }));
}

/** The addresses of all pictures of the room, the oldest first. */
export const picturesOf = (roomId: string) =>
  (chatStorageService.getChatRoom(roomId).messages ?? [])
    .filter(({ messageContentType }) => messageContentType === PICTURE)
    .flatMap(({ media }) => media[0]?.fileUrl || [])
    .reverse();

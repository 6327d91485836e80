import { isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { signInState, UserType } from '@/services/storage/signInState';
import type { ChatMessageInfo, SendMessageBody } from '@/shared/api/types';
import { upsateChatRoomMessageByUUID } from './chatMessages';
import type { chatStorageService } from './chatStorageService';
import { sendInOrder } from './sendInOrder';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The server refused a chat message; the text tells the user why. */
    messageRefused: string;
  }
}

/** In whose name a message is written: the signed-in side, and its community. */
export const ownSide = () => {
  const { userType, currentCommunityInfoToB: community } = signInState;
  return {
    isCommunityMsg: userType,
    communityId: userType === UserType.MANAGE ? community?.communityId : undefined,
  };
};

/**
 * Sends a message that its room already holds, and has it marked there by the answer. It never fails. Without a body it
 * counts as failed.
 */
export async function postMessage(
  { uuid }: ChatMessageInfo,
  body: SendMessageBody | undefined,
  change: ReturnType<typeof chatStorageService.follow>,
) {
  const reply = body && (await sendInOrder(body));
  if (reply && !isOk(reply)) eventBus.emit('messageRefused', reply.msg);
  const sent = isOk(reply) ? reply.data : undefined;
  change((latest) => upsateChatRoomMessageByUUID([latest], uuid, sent)[0] ?? latest);
}

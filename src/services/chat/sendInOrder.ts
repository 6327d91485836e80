import { apiCatalogue } from '@/services/api';
import { inOrder } from '@/services/inOrder';
import type { SendMessageBody } from '@/shared/api/types';

/** Sends a message after those that were written before it, so that the other side reads them in the same order. */
export const sendInOrder = (body: SendMessageBody) =>
  inOrder(`room ${body.roomId}`, () => apiCatalogue.sendChatMeessage(body));

import { apiCatalogue } from '@/services/api';
import type { SendMessageBody } from '@/services/api/types';
import { inOrder } from '@/services/inOrder';

/** Sends a message after those that were written before it, so that the other side reads them in the same order. */
export const sendInOrder = (body: SendMessageBody) =>
  inOrder(`room ${body.roomId}`, () => apiCatalogue.sendChatMeessage(body));

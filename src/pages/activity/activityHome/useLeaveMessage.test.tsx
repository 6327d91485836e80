import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { LeaveMessage } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useLeaveMessage } from './useLeaveMessage';

const SHOWN = 5;
const message = (messageId: number) => ({ messageId, messageType: 0, userId: 9 }) as LeaveMessage;
/** The newest first, as the server sends them. */
const messages = (from: number, to: number) =>
  Array.from({ length: from - to + 1 }, (_, i) => message(from - i));
const reply = <Data,>(data: Data) => ({ errorCode: 10000, msg: '', data });

const frame = (msgSubType: string, msgData: object, msgId = SHOWN) =>
  act(async () => eventBus.emit('scoketMessage', { msgType: 'TYPE_CONTENT', msgSubType, msgId, msgData }));
const begin = (historyMsg: LeaveMessage[], activityId?: number) =>
  frame('TYPE_HISTORY_LEAVING_MESSAGE', { historyMsg, chatNum: historyMsg.length }, activityId);

async function open() {
  vi.spyOn(apiCatalogue, 'getActivityParticipantList').mockResolvedValue(
    reply({ userInfo: [], friendCount: 0 }),
  );
  const discussion = await mount(() => useLeaveMessage(SHOWN));
  return {
    discussion,
    ids: () => discussion.current.leaveMessages.map(({ messageId }) => messageId),
  };
}

it('keeps its own discussion while another activity is open above it', async () => {
  const { discussion, ids } = await open();
  await begin(messages(3, 1));
  await begin(messages(80, 61), 6);
  await frame('TYPE_LEAVING_MESSAGE', message(81), 6);
  expect(ids()).toEqual([3, 2, 1]);
  expect(discussion.current.chatNum).toBe(3);
});

it('shows an own message once that the history has brought before the answer came', async () => {
  const { discussion, ids } = await open();
  await begin([]);
  let answer = (_: unknown) => {};
  vi.spyOn(apiCatalogue, 'sendActivityChatMessage').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve as typeof answer;
    }),
  );
  const sending = discussion.current.sendActivityChatMessage('在吗', 2);
  await begin([message(1)]);
  await act(async () => {
    answer(reply(1));
    await sending;
  });
  expect(ids()).toEqual([1]);
  expect(discussion.current.chatNum).toBe(1);
});

it('names a message as before only when it is sent again without an answer', async () => {
  const { discussion } = await open();
  const call = vi.spyOn(apiCatalogue, 'sendActivityChatMessage').mockReset();
  call.mockResolvedValueOnce(undefined).mockResolvedValueOnce(reply(1)).mockResolvedValueOnce(reply(2));
  for (let i = 0; i < 3; i++)
    await act(async () => void (await discussion.current.sendActivityChatMessage('在吗', 2)));
  const [lost, again, another] = call.mock.calls.map(([data]) => data?.uuid);
  expect(again).toBe(lost);
  expect(another).not.toBe(lost);
});

it('keeps the order when the answer to an own message overtakes what was written before', async () => {
  const { discussion, ids } = await open();
  await begin(messages(3, 1));
  vi.spyOn(apiCatalogue, 'sendActivityChatMessage').mockResolvedValue(reply(5));
  await act(async () => void (await discussion.current.sendActivityChatMessage('在吗', 2)));
  await frame('TYPE_LEAVING_MESSAGE', message(4));
  expect(ids()).toEqual([5, 4, 3, 2, 1]);
});

it('leaves no gap when it begins anew while older messages are on their way', async () => {
  const { discussion, ids } = await open();
  await begin(messages(100, 71));
  let answer = (_: unknown) => {};
  const ask = vi.spyOn(apiCatalogue, 'getActivityChatMessageList').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve as typeof answer;
    }),
  );
  const asking = discussion.current.getLeaveMessages();
  await begin(messages(140, 111));
  await act(async () => {
    answer(reply(messages(70, 41)));
    await asking;
  });
  expect(ids()).toEqual(messages(140, 111).map(({ messageId }) => messageId));
  ask.mockResolvedValue(reply(messages(110, 81)));
  await act(async () => void (await discussion.current.getLeaveMessages()));
  expect(ids()).toEqual(messages(140, 81).map(({ messageId }) => messageId));
});

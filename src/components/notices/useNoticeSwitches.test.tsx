import { act } from 'react';
import { expect, it } from 'vitest';
import type { ApiResult } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useNoticeSwitches } from './useNoticeSwitches';

interface Setting {
  rowId: number;
  chat: boolean;
}

it('leaves a switch as it was flipped last, though the line is slow and loses an answer', async () => {
  const sent: { chat?: boolean; answer(reply?: ApiResult): void }[] = [];
  const save = (change: Partial<Setting>) =>
    new Promise<ApiResult | undefined>((answer) => sent.push({ ...change, answer }));
  const service = { load: async () => undefined, save, defaults: { chat: true } };
  const page = await mount(() => useNoticeSwitches<Setting>(service));
  for (const isOn of [false, true, false])
    await act(async () => void page.current.handleSetNotice('chat', isOn));
  expect(sent).toHaveLength(1);
  await act(async () => sent[0]?.answer());
  expect(page.current.notices.chat).toBe(false);
  await act(async () => sent[1]?.answer({ errorCode: 10000, msg: '' }));
  await act(async () => sent[2]?.answer({ errorCode: 10000, msg: '' }));
  expect([sent.at(-1)?.chat, page.current.notices.chat]).toEqual([false, false]);
  await page.unmount();
});

it('tells of a lost answer only whoever has flipped a switch', async () => {
  const service = { load: async () => undefined, save: async () => undefined, defaults: { chat: true } };
  const page = await mount(() => useNoticeSwitches<Setting>(service));
  const flip = (isQuiet: boolean) => act(async () => page.current.handleSetNotice('chat', false, isQuiet));
  await flip(true);
  expect(document.body.textContent).not.toContain('网络异常');
  await flip(false);
  expect(document.body.textContent).toContain('网络异常');
  await page.unmount();
});

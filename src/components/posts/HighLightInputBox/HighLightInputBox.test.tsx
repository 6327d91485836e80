import { act, createRef } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { enter, render } from '@/testing/render';
import { HighLightInputBox, type HighLightInputHandle, MENTION_TYPE } from '.';

const user = (id: number, content: string) => ({ id, content, type: MENTION_TYPE.A });
const onDeleteMention = vi.fn();
const onChangeText = vi.fn();
beforeEach(() => vi.clearAllMocks());

async function open(enableHighLight = true) {
  const input = createRef<HighLightInputHandle>();
  const page = await render(
    <HighLightInputBox ref={input} {...{ enableHighLight, onDeleteMention, onChangeText }} />,
  );
  const field = page.host.querySelector('textarea')!;
  const run = (action: (handle: HighLightInputHandle) => void) => act(async () => action(input.current!));
  return { ...page, field, run };
}

it('mentions everybody once, and tells ids apart as a whole', async () => {
  const { field, run, unmount } = await open();
  const [first, second, third] = [user(12, '@小明 '), user(3, '@小芬 '), user(23, '@小洛 ')];
  await run((input) => input.addMentions([first, second]));
  await run((input) => input.addMention({ ...first, content: '@又是小明 ' }));
  await run((input) => input.addMention(third));
  expect(field.value).toBe('@小明 @小芬 @小洛 ');
  expect([first, second]).toMatchObject([{ index: 0 }, { index: 4 }]);
  expect(onChangeText).not.toHaveBeenCalled();
  await unmount();
});

it('gives up the mentions that were edited away, and shows the rest of them as plain text', async () => {
  const { host, field, run, unmount } = await open();
  const [short, long] = [user(1, '@小明'), user(2, '@小明明')];
  await run((input) => input.addMentions([long, short]));
  await enter(field, '@小明明 去吗');
  expect(onDeleteMention).toHaveBeenLastCalledWith([short]);
  await enter(field, '@小明 去吗');
  expect(onDeleteMention).toHaveBeenLastCalledWith([long]);
  expect(onChangeText).toHaveBeenLastCalledWith('@小明 去吗');
  expect(host.querySelector('[aria-hidden]')?.textContent).toBe('@小明 去吗');
  await unmount();
});

it('takes less text the more bytes it weighs, but always what is inserted', async () => {
  const { field, run, unmount } = await open(false);
  await enter(field, '字'.repeat(50));
  expect(field.maxLength).toBe(50);
  await run((input) => input.insertValue('👍'));
  expect(onChangeText).toHaveBeenLastCalledWith(`👍${'字'.repeat(50)}`);
  await run((input) => input.clear());
  expect(field.value).toBe('');
  expect(onChangeText).toHaveBeenCalledTimes(2);
  await unmount();
});

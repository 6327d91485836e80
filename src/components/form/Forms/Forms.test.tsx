import { act, createRef, useState } from 'react';
import { expect, it, vi } from 'vitest';
import { enter, render } from '@/testing/render';
import { CallbackInput, FormBox, type FormBoxHandle, InputFiled, NumberSelector } from './index';

const pick = { pageName: '' };

it('asks every required field, and shows each empty one its hint', async () => {
  const form = createRef<FormBoxHandle>();
  const { host, unmount } = await render(
    <FormBox ref={form}>
      <InputFiled label="名称" isRequired />
      <CallbackInput label="场次" isRequired behavior={pick} onCallback={() => 0} keyName="sessions" />
      {null}
    </FormBox>,
  );
  const name = host.querySelector('input');
  const submit = async () => {
    let failed: boolean | undefined;
    await act(async () => {
      failed = form.current?.submit();
    });
    return failed;
  };
  expect(await submit()).toBe(true);
  expect(name?.placeholder).toBe('请填写');
  expect(host.textContent).toContain('请填写');

  await enter(name, '周末徒步');
  expect(name?.placeholder).toBe('请输入');
  await act(async () => form.current?.updateChildren('sessions', []));
  expect(await submit()).toBe(true);
  await unmount();
});

it('reports a default as the page gave it, and a typed text with its validity', async () => {
  const onChange = vi.fn();
  const validation = vi.fn((value: string) => value.length > 2);
  const field = (defalutValue: unknown) => (
    <InputFiled defalutValue={defalutValue} {...{ onChange, validation }} />
  );
  const { host, draw, unmount } = await render(field(35));
  expect(onChange.mock.calls).toEqual([[true, 35]]);
  expect(validation).not.toHaveBeenCalled();
  await enter(host.querySelector('input'), '3');
  expect(onChange).toHaveBeenLastCalledWith(false, '3');
  await draw(field('3'));
  expect(onChange).toHaveBeenCalledTimes(2);
  await unmount();
});

function TrimmedName() {
  const [name, setName] = useState('');
  return <InputFiled defalutValue={name} onChange={(_valid, text) => setName(text.trim())} />;
}

it('lets blanks be typed where the page keeps none around a text', async () => {
  const { host, unmount } = await render(<TrimmedName />);
  const input = host.querySelector('input')!;
  await act(async () => input.focus());
  await enter(input, ' hello ');
  expect(input.value).toBe(' hello ');
  await act(async () => input.blur());
  expect(input.value).toBe('hello');
  await unmount();
});

it('takes a number in the place of a 0, which comes back when nothing is written', async () => {
  const onChange = vi.fn();
  const { host, unmount } = await render(
    <InputFiled keyboardType="decimal-pad" defalutValue={0} onChange={onChange} />,
  );
  const input = host.querySelector('input')!;
  await act(async () => input.focus());
  expect(input.value).toBe('');
  await act(async () => input.blur());
  expect([input.value, onChange.mock.calls]).toEqual(['0', [[true, 0]]]);
  await unmount();
});

it('steps within the range, but takes any typed number', async () => {
  const onChange = vi.fn();
  const { host, unmount } = await render(
    <NumberSelector minNum={1} maxNum={3} defalutValue={3} onChange={onChange} />,
  );
  const press = (name: string) =>
    act(async () => host.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click());
  await press('增加');
  await press('减少');
  await enter(host.querySelector('input'), '12345');
  expect(onChange.mock.calls).toEqual([
    [true, 3],
    [true, 2],
    [true, 12345],
  ]);
  await unmount();
});

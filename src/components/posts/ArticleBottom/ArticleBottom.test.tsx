import { act, createRef, useEffect } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { storageService } from '@/services/storage/storageService';
import { unsent } from '@/services/storage/unsent';
import { enter, press, render } from '@/testing/render';
import { ArticleBottom, type ArticleBottomHandle } from '.';

const navigate = vi.fn();
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<typeof import('@react-navigation/native')>()),
  useNavigation: () => ({ navigate }),
  useFocusEffect: (onFocus: () => void) => useEffect(onFocus, [onFocus]),
}));

const onBlur = vi.fn();
const friend = { userId: 5, userNick: '苏晴' };
const pressLabel = (label: string) =>
  act(async () => document.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click());
const fieldOf = (host: HTMLElement) => host.querySelector('textarea');
const settle = () => act(() => new Promise((done) => setTimeout(done, 250)));
beforeEach(() => vi.clearAllMocks());

it('keeps the text while an emoji or a friend is picked, and hands both over when it is sent', async () => {
  const sent = vi.fn();
  let text = '';
  const draw = (label: string) => (
    <ArticleBottom
      onChangeText={(next) => {
        text = next;
      }}
      onConfirm={(users) => sent(label, text, users)}
      onBlur={onBlur}
    />
  );
  const { host, draw: redraw, unmount } = await render(draw('first'));
  await act(async () => fieldOf(host)!.focus());
  await enter(fieldOf(host), '同去');

  await pressLabel('表情');
  await settle();
  expect(onBlur).not.toHaveBeenCalled();
  await press('👍');
  expect(text).toContain('👍');

  await act(async () => fieldOf(host)!.focus());
  await pressLabel('提到好友');
  await settle();
  expect(onBlur).toHaveBeenLastCalledWith(false);
  expect(navigate).toHaveBeenCalledWith('FriendSearch', { atUser: [] });
  await act(async () => eventBus.emit('addUser', [friend]));

  // The page has drawn meanwhile: its newest callback counts.
  await redraw(draw('second'));
  await act(async () => fieldOf(host)!.focus());
  await press('发送');
  expect(sent.mock.calls).toEqual([['second', text, [friend]]]);
  expect(fieldOf(host)?.value).toBe('');
  expect(host.textContent).not.toContain('苏晴');
  await unmount();
});

it.each([
  ['comes back with its target when it could not be sent', false, '', '说得对'],
  ['is gone once it was sent', true, '', ''],
  ['takes neither the place nor the target of what was begun since', false, '另外', '另外'],
])('a text %s', async (_name, isSent, begun, left) => {
  const commentObj = { userNick: '小明' };
  const onRestore = vi.fn();
  let answer = (_isSent: boolean) => {};
  const onConfirm = () =>
    new Promise<boolean>((resolve) => {
      answer = resolve;
    });
  const { host, unmount } = await render(<ArticleBottom {...{ commentObj, onConfirm, onRestore }} />);
  await act(async () => fieldOf(host)!.focus());
  await enter(fieldOf(host), '说得对');
  await press('发送');
  await enter(fieldOf(host), begun);
  await act(async () => answer(isSent));
  expect(fieldOf(host)?.value).toBe(left);
  expect(onRestore.mock.calls).toEqual(left === '说得对' ? [[commentObj]] : []);
  await unmount();
});

it('keeps a half-written comment with its mentions and its target for its post, until it is sent', async () => {
  vi.spyOn(storageService, 'userId', 'get').mockReturnValue(appStore.get(globalAtoms.UserId));
  const answered = { userNick: '小明', rowId: 3 };
  const open = (postId: number, onConfirm?: () => Promise<boolean>) =>
    render(<ArticleBottom keptAs={['postComment', postId]} commentObj={answered} onConfirm={onConfirm} />);
  const first = await open(7);
  await act(async () => fieldOf(first.host)!.focus());
  await enter(fieldOf(first.host), '同去');
  await pressLabel('提到好友');
  await act(async () => eventBus.emit('addUser', [friend]));
  await first.unmount();

  const other = await open(8);
  expect(fieldOf(other.host)?.value).toBe('');
  await other.unmount();

  let fail = (_isSent: boolean) => {};
  const again = await open(
    7,
    () =>
      new Promise((answer) => {
        fail = answer;
      }),
  );
  expect(fieldOf(again.host)?.value).toBe('同去');
  expect(again.host.textContent).toContain('苏晴');
  await act(async () => fieldOf(again.host)!.focus());
  await press('发送');
  await again.unmount();
  expect(unsent.of('postComment', 7)).toBeUndefined();
  // Its writer has left meanwhile.
  await act(async () => fail(false));
  expect(unsent.of('postComment', 7)).toEqual({ text: '同去', users: [friend], target: answered });
});

it('keeps whom a comment answers as its writer chose last, and takes nothing written since for one that failed', async () => {
  vi.spyOn(storageService, 'userId', 'get').mockReturnValue(appStore.get(globalAtoms.UserId));
  const onRestore = vi.fn();
  let fail = (_isSent: boolean) => {};
  const onConfirm = () =>
    new Promise<boolean>((answer) => {
      fail = answer;
    });
  const draw = (commentObj?: { userNick: string }) => (
    <ArticleBottom keptAs={['postComment', 9]} {...{ commentObj, onConfirm, onRestore }} />
  );
  const first = await render(draw());
  expect(onRestore).not.toHaveBeenCalled();
  await act(async () => fieldOf(first.host)!.focus());
  await enter(fieldOf(first.host), '同去');
  await first.draw(draw({ userNick: '小明' }));
  await first.unmount();

  const second = await render(draw());
  expect(onRestore.mock.calls).toEqual([[{ userNick: '小明' }]]);
  await act(async () => fieldOf(second.host)!.focus());
  await press('发送');
  await second.unmount();

  const third = await render(draw());
  await enter(fieldOf(third.host), '几点出发？');
  await act(async () => fail(false));
  expect(unsent.of('postComment', 9)?.text).toBe('几点出发？');
  await third.unmount();
});

it('comes up empty when asked, and stays while its user picks a friend', async () => {
  const bar = createRef<ArticleBottomHandle>();
  const onChangeText = vi.fn();
  const { host, unmount } = await render(
    <ArticleBottom
      ref={bar}
      alwaysShow={false}
      commentObj={{ userNick: '小明' }}
      placeholderText="回复"
      onChangeText={onChangeText}
    />,
  );
  expect(fieldOf(host)).toBeNull();
  await act(async () => bar.current!.handleFocus());
  expect(document.activeElement).toBe(fieldOf(host));
  expect(fieldOf(host)?.placeholder).toBe('回复@小明：');

  await pressLabel('提到好友');
  await settle();
  expect(fieldOf(host)).not.toBeNull();
  await enter(fieldOf(host), '只给小明');
  await act(async () => eventBus.emit('addUser', [friend]));
  await act(async () => bar.current!.handleBlurHidden());
  expect(fieldOf(host)).toBeNull();

  await act(async () => bar.current!.handleFocus());
  expect(fieldOf(host)?.value).toBe('');
  expect(onChangeText).toHaveBeenLastCalledWith('');
  expect(host.textContent).not.toContain('苏晴');
  await unmount();
});

/*
 * Runs the hook against a plain module-level `list` in place of React state: the setter handed to
 * it applies each update to that list, so a test can read the outcome at once. Chat and toast are
 * replaced by spies, and each test stubs the API calls it needs. The event bus isn't mocked, so
 * even the standalone functions reach `list` through the mounted hook, which is why a test mounts
 * a page first.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { DynamicInfo } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { onCountsGoback, useDynamic } from './useDynamic';

const jumpToChatCToC = vi.fn();
const jumpToChatCToB = vi.fn();
// `vi.mock` is hoisted above the constants, so a factory may name the spies only inside the inner
// function, which runs at render.
vi.mock('@/hooks/useChat', () => ({ useChat: () => ({ jumpToChatCToC, jumpToChatCToB }) }));
const toastError = vi.fn();
vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: vi.fn(), toastError }) }));

interface Entry {
  postId?: number;
  isLiked?: boolean;
  likedNum?: number;
  commentNum?: number;
  postInfo?: Entry & { postId: number };
}
let list: Entry[];
const post = { postId: 7, isLiked: false, likedNum: 3, commentNum: 0 } as DynamicInfo;
const other = { postId: 8, isLiked: false, likedNum: 1 };

const open = () =>
  mount(() =>
    useDynamic<Entry>((update) => {
      list = update(list);
    }),
  );

beforeEach(() => {
  vi.clearAllMocks();
  // Post 7 stands here as a row, inside an entry and as a copy, so changes must find it by its id
  // and not by identity.
  list = [post, other, { postInfo: post }, { ...post }];
});

it('shows a like wherever the post stands, and counts two quick taps once', async () => {
  const like = vi.spyOn(apiCatalogue, 'dynamicLike').mockResolvedValue({ errorCode: 50000, msg: '操作失败' });
  const page = await open();
  // Both taps pass the same old `post`, so both ask for a like; the second finds it set already
  // and leaves 4 rather than making it 5. The refusal is told, but takes nothing back.
  await act(() => Promise.all([page.current.onLike(post), page.current.onLike(post)]));

  const liked = { isLiked: true, likedNum: 4 };
  expect(list).toMatchObject([liked, other, { postInfo: liked }, liked]);
  expect(like).toHaveBeenCalledWith({ postId: 7, likeStatus: true });
  expect(toastError).toHaveBeenCalledWith('操作失败');

  page.current.onLikeGoback(post, false);
  page.current.onCommentGoback(post);
  expect(list[2]).toMatchObject({ postInfo: { isLiked: false, likedNum: 3, commentNum: 1 } });
  await page.unmount();
});

it('keeps a like that is still on its way, and sends what follows after it', async () => {
  // Holds each call open until the test answers it, in the order in which the calls were made.
  const answers: (() => void)[] = [];
  const like = vi.spyOn(apiCatalogue, 'dynamicLike').mockReset();
  like.mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve({ errorCode: 10000, msg: '' }))),
  );
  const page = await open();
  await act(async () => {
    void page.current.onLike(post);
    // The server's 3 must not overwrite the 4 on show while the like is underway; only the comment
    // count is taken over.
    onCountsGoback(post, { likedNum: 3, commentNum: 2 });
  });
  expect(list[0]).toMatchObject({ isLiked: true, likedNum: 4, commentNum: 2 });

  // Passes the row as it now looks, so this tap takes the like back. It queues behind the first
  // call, hence still one request.
  await act(async () => void page.current.onLike({ ...post, isLiked: true }));
  expect(like).toHaveBeenCalledTimes(1);
  await act(async () => answers[0]?.());
  expect(like).toHaveBeenLastCalledWith({ postId: 7, likeStatus: false });
  await act(async () => answers[1]?.());
  // With both calls answered nothing is underway, so the server's count of likes counts again.
  onCountsGoback(post, { likedNum: 5, commentNum: 2 });
  expect(list[0]).toMatchObject({ isLiked: false, likedNum: 5 });
  await page.unmount();
});

it('takes a deleted post out of the list at once', async () => {
  vi.spyOn(apiCatalogue, 'delPost').mockResolvedValue(undefined);
  const page = await open();
  await act(() => page.current.dynamicAction(post, true));
  // Deleting compares a row's own `postId`: the row and its copy go, the entry that merely holds
  // the post stays.
  expect(list).toEqual([other, { postInfo: post }]);
  await page.unmount();
});

// Only relation 2 counts as a friend. A missing reply is treated like a stranger, so the chat
// opens even then.
it.each([
  ['a friend', 2, 0],
  ['a stranger', 0, 1],
  ['somebody unknown', undefined, 1],
])('opens a chat with the author, %s', async (_case, relation, strangerMessage) => {
  vi.spyOn(apiCatalogue, 'refUserFriend').mockResolvedValue(
    relation === undefined ? undefined : { errorCode: 10000, msg: '', data: relation },
  );
  const page = await open();
  await act(() => page.current.onChat({ ...post, releaseType: 0, userId: 5 }));
  expect(jumpToChatCToC).toHaveBeenCalledWith(expect.objectContaining({ userId: 5, strangerMessage }));
  expect(jumpToChatCToB).not.toHaveBeenCalled();
  await page.unmount();
});

/*
 * Runs the comments hook against a small server made of local variables, which the mocked API
 * calls read and change. One test removes comments and checks that paging skips nobody; the other
 * sends an answer and checks that its thread is loaded and the new answer is named.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import type { ArticleComment } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useArticleComments } from './useArticleComments';

vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: vi.fn(), toastError: vi.fn() }) }));

const comment = (rowId: number, childTweetsComment?: ArticleComment[]) =>
  ({ rowId, tweetsCommentContent: '好', tweetsCommentStatus: 0, childTweetsComment }) as ArticleComment;

it("takes back one's own comments, and hides nobody's answers or comments with them", async () => {
  const [answered, alone] = [comment(1, [comment(2)]), comment(3, [])];
  const others = [4, 5, 6, 7].map((rowId) => comment(rowId, []));
  let stored = [answered, alone, ...others];
  const ok = { errorCode: 10000, msg: '' };
  // Serves pages of five: page 1 starts at row 0 and page 2 at row 5. Past the end the reply has
  // no list at all, which is what the hook takes for the end.
  vi.spyOn(apiCatalogue, 'getActivityTweetsComments').mockImplementation(async (query) => {
    const start = ((query?.page ?? 1) - 1) * 5;
    const shown = stored.slice(start, start + 5);
    return { ...ok, data: shown.length > 0 ? { tweetsCommentList: shown } : {} };
  });
  vi.spyOn(apiCatalogue, 'updateActivityTweetsComment').mockImplementation(async (body) => {
    const emptied = { ...answered, tweetsCommentStatus: 1, tweetsCommentContent: '' };
    // The first removal keeps all six rows with comment 1 emptied; the second drops comment 3 and
    // leaves 1, 4, 5, 6, 7.
    stored = body?.tweetsCommentId === 1 ? [emptied, ...stored.slice(1)] : [emptied, ...others];
    return ok;
  });
  const article = await mount(() => useArticleComments(1, () => {}));
  await act(() => article.current.remove(answered));
  const left = {
    rowId: 1,
    tweetsCommentStatus: 1,
    tweetsCommentContent: '',
    childTweetsComment: [{ rowId: 2 }],
  };
  expect(article.current.comments[0]).toMatchObject(left);
  await act(() => article.current.remove(alone));
  // Comment 7 has moved from page 2 to page 1 by now. The hook must have read page 1 again after
  // the removal, since page 2 is empty and would never bring it.
  await act(async () => article.current.loadMore());
  expect(article.current.comments.map(({ rowId }) => rowId)).toEqual([1, 4, 5, 6, 7]);
  await article.unmount();
});

it('shows an answer wherever its thread stands, and names it', async () => {
  vi.spyOn(storageService, 'userId', 'get').mockReturnValue(7);
  const own = (rowId: number) => ({ ...comment(rowId), userId: 7 });
  // One thread a page, so the answered thread 2 is found only by reading on to page 2.
  const threads = [[comment(1)], [comment(2, [own(21)])], [comment(3)]];
  const ok = { errorCode: 10000, msg: '' };
  vi.spyOn(apiCatalogue, 'getActivityTweetsComments').mockImplementation(async (query) => ({
    ...ok,
    data: { tweetsCommentList: threads[(query?.page ?? 1) - 1] },
  }));
  vi.spyOn(apiCatalogue, 'addActivityTweetsComment').mockImplementation(async () => {
    // Both answers are by user 7, so only the ids known before sending tell 22 from 21.
    threads[1] = [comment(2, [own(22), own(21)])];
    return ok;
  });
  const article = await mount(() => useArticleComments(1, () => {}));
  await act(async () => article.current.loadMore());
  await act(async () => {
    article.current.answer({
      userNick: '',
      repliedUserId: 7,
      tweetsCommentParentId: 21,
      tweetsCommentTopParentId: 2,
    });
    article.current.type('同意');
  });
  // Sent in an act of its own, because the hook reads its target from the last render.
  await act(() => article.current.send([]));
  expect(article.current).toMatchObject({
    comments: [{ rowId: 1 }, { rowId: 2, childTweetsComment: [{ rowId: 22 }, { rowId: 21 }] }],
    writtenId: 22,
  });
  await article.unmount();
});

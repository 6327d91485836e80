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

it("takes back one's own comments, and hides nobody's answers with them", async () => {
  const [answered, alone] = [comment(1, [comment(2)]), comment(3, [])];
  const ok = { errorCode: 10000, msg: '' };
  vi.spyOn(apiCatalogue, 'getActivityTweetsComments').mockResolvedValue({
    ...ok,
    data: { tweetsCommentList: [answered, alone] },
  });
  vi.spyOn(apiCatalogue, 'updateActivityTweetsComment').mockResolvedValue(ok);
  const article = await mount(() => useArticleComments(1, () => {}));
  for (const own of [answered, alone]) await act(() => article.current.remove(own));
  expect(article.current.comments).toMatchObject([
    { rowId: 1, tweetsCommentStatus: 1, tweetsCommentContent: '', childTweetsComment: [{ rowId: 2 }] },
  ]);
  await article.unmount();
});

it('shows an answer wherever its thread stands, and names it', async () => {
  vi.spyOn(storageService, 'userId', 'get').mockReturnValue(7);
  const own = (rowId: number) => ({ ...comment(rowId), userId: 7 });
  const threads = [[comment(1)], [comment(2, [own(21)])], [comment(3)]];
  const ok = { errorCode: 10000, msg: '' };
  vi.spyOn(apiCatalogue, 'getActivityTweetsComments').mockImplementation(async (query) => ({
    ...ok,
    data: { tweetsCommentList: threads[(query?.page ?? 1) - 1] },
  }));
  vi.spyOn(apiCatalogue, 'addActivityTweetsComment').mockImplementation(async () => {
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
  await act(() => article.current.send([]));
  expect(article.current).toMatchObject({
    comments: [{ rowId: 1 }, { rowId: 2, childTweetsComment: [{ rowId: 22 }, { rowId: 21 }] }],
    writtenId: 22,
  });
  await article.unmount();
});

import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { ArticleComment } from '@/services/api/types';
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

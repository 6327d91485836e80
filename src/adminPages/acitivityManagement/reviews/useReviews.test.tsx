import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { ActivityReview } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useReviews } from './useReviews';

it("shows a colleague's reply once it has kept another one out", async () => {
  const review = { commentId: 1, commentContent: '下次还来', commentPics: [], replyList: [] };
  const reply = { replyId: 2, replyType: 2, replyContent: '欢迎再来', replyUserNick: '陈果' };
  const list = (...data: object[]) => ({ errorCode: 10000, msg: '', data: data as ActivityReview[] });
  vi.spyOn(apiCatalogue, 'selectCommunityComments')
    .mockResolvedValueOnce(list(review))
    .mockResolvedValue(list({ ...review, replyList: [reply] }));
  vi.spyOn(apiCatalogue, 'commitCommunityReply').mockResolvedValue({ errorCode: 50000, msg: '' });

  const page = await mount(() => useReviews());
  await act(() => page.current.reply(1, '谢谢'));
  await vi.waitFor(() => expect(page.current.listProps.data).toMatchObject([{ replyList: [reply] }]));
  await page.unmount();
});

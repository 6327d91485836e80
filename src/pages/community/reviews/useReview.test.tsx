import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { Toast } from '@/fe-design/toast/Toast';
import { apiCatalogue } from '@/services/api';
import type { ActivityReview } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useReview } from './useReview';

it('tells of a follow-up whose answer was lost but which is there as of any other, and begins the next one anew', async () => {
  const review = { commentStatus: true, replyStatus: true } as ActivityReview;
  vi.spyOn(apiCatalogue, 'commentInfo').mockResolvedValue({ errorCode: 10000, msg: '', data: review });
  vi.spyOn(apiCatalogue, 'commitCommentReply').mockResolvedValue(undefined);
  const said = vi.spyOn(Toast, 'middle').mockResolvedValue(1);
  const page = await mount(() => useReview({ commentId: 1 }));
  await act(async () => page.current.beginReply());
  await act(async () => page.current.setReply('还想再去'));
  expect(page.current.canSubmit).toBe(true);
  await act(() => page.current.submitReply());
  expect(page.current.isReplying).toBe(false);
  expect(said.mock.calls.map(([{ content }]) => content)).toEqual(['提交成功']);
  await act(async () => page.current.beginReply());
  expect(page.current.canSubmit).toBe(false);
  await page.unmount();
});

import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { ErrorCode } from '@/shared/api/types';
import { openPage } from '@/testing/openPage';
import { press } from '@/testing/render';
import FollowDetailPage from '../FollowDetailPage';
import JointDetailsPage from '../JointDetailsPage';

vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));

it.each([
  ['follow', FollowDetailPage, 'getFollowedDetail', 'agreeFriendShipApply'],
  ['hold an activity jointly', JointDetailsPage, 'getJoinDetail', 'getJoinDetail'],
] as const)(
  'an application to %s can be decided once it is read, and only once',
  async (_what, Page, ask, decide) => {
    const read = vi.spyOn(apiCatalogue, ask).mockResolvedValue(undefined);
    const page = await openPage(Page, { msgId: 1, userId: 1, activityId: 1, senderId: 1, index: 0 });
    expect(page.host.textContent).not.toContain('同意');

    read.mockResolvedValue({ errorCode: 10000, msg: '', data: {} } as never);
    await press('点击重试');
    const late = { errorCode: ErrorCode.DECIDED_BEFORE, msg: '该申请已处理' };
    vi.spyOn(apiCatalogue, decide).mockResolvedValue(late as never);
    await press('同意');
    await act(async () => {});
    expect(page.isOpen()).toBe(false);
    await page.unmount();
  },
);

import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { ErrorCode } from '@/shared/api/types';
import { openPage } from '@/testing/openPage';
import { enter, press } from '@/testing/render';
import ApproveRefuse from './ApproveRefuse';

it.each([
  [
    'leaves once a colleague has decided',
    { errorCode: ErrorCode.DECIDED_BEFORE, msg: '该申请已处理' },
    false,
  ],
  ['keeps the reason when no answer came', undefined, true],
])('%s', async (_name, reply, isOpen) => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  vi.spyOn(apiCatalogue, 'approveRefund').mockResolvedValue(reply as never);
  const page = await openPage(ApproveRefuse, { refundType: 0, refundInfo: {} });
  await enter(page.host.querySelector('textarea'), '活动前一天才申请');
  await press('确定');
  await act(async () => {});
  expect([page.isOpen(), document.querySelector('[role=dialog]')]).toEqual([isOpen, null]);
  await page.unmount();
});

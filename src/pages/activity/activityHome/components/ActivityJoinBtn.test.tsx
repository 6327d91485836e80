import { type Ref, useImperativeHandle } from 'react';
import { expect, it, vi } from 'vitest';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { press, render } from '@/testing/render';
import { ActivityJoinBtn } from './ActivityJoinBtn';

const sheet = { open: vi.fn(), close: vi.fn() };
vi.mock('./TicketMoadl', () => ({
  TicketMoadl({ ref }: { ref: Ref<ModalSheetHandle> }) {
    useImperativeHandle(ref, () => sheet);
    return null;
  },
}));
const getTicketList = vi.fn();
vi.mock('../context', () => ({ useActivityHome: () => ({ getTicketList, activityCurrentUserInfo: {} }) }));
vi.mock('../joinButton', () => ({ joinButton: () => ({ text: '立即报名', look: 'full' }) }));

it('opens the tickets as soon as there are any, also at the first press', async () => {
  const page = await render(<ActivityJoinBtn />);
  getTicketList.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await press('立即报名');
  expect(sheet.open).not.toHaveBeenCalled();
  await press('立即报名');
  expect(sheet.open).toHaveBeenCalledOnce();
  await page.unmount();
});

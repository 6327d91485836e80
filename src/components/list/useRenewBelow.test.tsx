import { StackActions } from '@react-navigation/native';
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { tellCollected } from '@/components/cells/ActivityCell/useCollect';
import { openPage } from '@/testing/openPage';
import { useRenewBelow } from './useRenewBelow';

const renew = vi.fn(async () => {});
function List() {
  useRenewBelow('collect', renew);
  return null;
}

it('loads a list for what is added on a page above it, and leaves one in sight as it is', async () => {
  const { container, unmount } = await openPage(List);
  await act(async () => tellCollected(1, false));
  expect(renew).not.toHaveBeenCalled();
  await act(async () => container.dispatch(StackActions.push('Before')));
  await act(async () => tellCollected(2, true));
  expect(renew).toHaveBeenCalledOnce();
  await unmount();
});

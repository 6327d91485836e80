import { StackActions } from '@react-navigation/native';
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { tellCollected } from '@/components/cells/ActivityCell/useCollect';
import { apiCatalogue } from '@/services/api';
import { openPage } from '@/testing/openPage';
import CollectList from './CollectList';

it('has what is collected on a page above it, and leaves in sight what is taken out', async () => {
  const ask = vi
    .spyOn(apiCatalogue, 'userInterestList')
    .mockResolvedValue({ errorCode: 10000, msg: '', data: [] });
  const { container, unmount } = await openPage(CollectList, { otherUserId: 1 });
  ask.mockClear();
  await act(async () => tellCollected(1, false));
  expect(ask).not.toHaveBeenCalled();
  await act(async () => container.dispatch(StackActions.push('Before')));
  await act(async () => tellCollected(2, true));
  expect(ask).toHaveBeenCalledOnce();
  await unmount();
});

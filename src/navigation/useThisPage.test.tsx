import { StackActions } from '@react-navigation/native';
import { act } from 'react';
import { expect, it } from 'vitest';
import { openPage } from '@/testing/openPage';
import { useThisPage } from './useThisPage';

let change: ReturnType<typeof useThisPage>;
function Page() {
  change = useThisPage();
  return null;
}

it('closes its own page, not the one that the user has opened above it', async () => {
  const { container, unmount } = await openPage(Page);
  await act(async () => container.dispatch(StackActions.push('Before')));
  const opened = () => container.getRootState()?.routes.map(({ name }) => name);
  expect(opened()).toEqual(['Before', 'Page', 'Before']);
  await act(async () => change(StackActions.pop()));
  expect(opened()).toEqual(['Before', 'Before']);
  await unmount();
});

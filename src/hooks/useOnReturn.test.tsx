import { NavigationContext } from '@react-navigation/native';
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { eventBus } from '@/services/eventBus';
import { render } from '@/testing/render';
import { useOnReturn } from './useOnReturn';

function Page({ renew }: { renew: () => void }) {
  const noteLoad = useOnReturn(() => {
    noteLoad();
    renew();
  });
  return null;
}

/** A page in a navigator, which the user can leave and come back to. */
async function openPage(renew: () => void) {
  const page = { isFocused: true, comeBack: () => {} };
  const navigation = {
    isFocused: () => page.isFocused,
    addListener: (_event: string, listener: () => void) => {
      page.comeBack = listener;
      return () => {};
    },
  };
  const { unmount } = await render(
    <NavigationContext.Provider value={navigation as never}>
      <Page renew={renew} />
    </NavigationContext.Provider>,
  );
  return Object.assign(page, { unmount });
}

it('follows what others change: at once in sight, and otherwise when the user comes back', async () => {
  const renew = vi.fn();
  const page = await openPage(renew);
  await act(async () => eventBus.emit('changedByOthers'));
  expect(renew).toHaveBeenCalledTimes(1);
  page.comeBack();
  expect(renew).toHaveBeenCalledTimes(1);

  page.isFocused = false;
  await act(async () => eventBus.emit('changedByOthers'));
  await act(async () => eventBus.emit('changedByOthers'));
  expect(renew).toHaveBeenCalledTimes(1);
  page.comeBack();
  expect(renew).toHaveBeenCalledTimes(2);
  await page.unmount();
});

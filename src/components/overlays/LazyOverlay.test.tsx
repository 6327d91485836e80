/*
 * Checks when `LazyOverlay` gives itself up: after a failed load, at a step back during the wait,
 * and when the page below it goes. The navigation cases run real navigators through the app's
 * shared `navigationRef`, because the overlay stands outside the container and learns of pages
 * only from there. `close` is a mock that removes nothing, so each test unmounts what it rendered.
 */
import { NavigationContainer, NavigationIndependentTree, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, useState } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { navigationRef } from '@/navigation/navigationRef';
import { offerBack } from '@/platform/escapeKey/index.web';
import { render } from '@/testing/render';
import { LazyOverlay } from './LazyOverlay';

type Draw = Awaited<ReturnType<typeof render>>['draw'];

it('leaves the page standing when its code does not come, and tries again at the next opening', async () => {
  const load = vi.fn(async () => ({ default: () => <Text>图片</Text> }));
  // Only the first call fails. Both openings get the same `load`, since a new function would be
  // loaded afresh anyway and prove nothing about trying again.
  load.mockRejectedValueOnce(new Error('no network'));
  const close = vi.fn();
  const open = () =>
    render(
      <LazyOverlay load={load} close={close}>
        {(Picture) => <Picture />}
      </LazyOverlay>,
    );

  const first = await open();
  expect(close).toHaveBeenCalledOnce();
  await first.unmount();
  const second = await open();
  expect(second.host.textContent).toContain('图片');
  await second.unmount();
});

it('is given up by a step back while its code is on the way', async () => {
  const close = vi.fn();
  // The promise never settles, so the overlay stays in its waiting state for the whole test.
  const { unmount } = await render(
    <LazyOverlay load={() => new Promise<never>(() => {})} close={close}>
      {() => null}
    </LazyOverlay>,
  );
  // True means that somebody took the step back, here the waiting overlay.
  expect(offerBack()).toBe(true);
  expect(close).toHaveBeenCalledOnce();
  await unmount();
});

/** Signed in and signed out have a navigator each, as in the app. */
const Stack = createNativeStackNavigator();
const Inner = createNativeStackNavigator();
const Nothing = () => null;
/**
 * `Page` puts its own setter here at each draw, so that the test can bring up the tabs from
 * outside.
 */
let drawTabs = () => {};
function Page() {
  // Starts without tabs, so the overlay first notes the page itself as the one it stands above.
  const [hasTabs, setHasTabs] = useState(false);
  drawTabs = () => setHasTabs(true);
  return (
    hasTabs && (
      <Inner.Navigator>
        <Inner.Screen name="活动" component={Nothing} />
      </Inner.Navigator>
    )
  );
}
/**
 * Shared by all draws of `app`, so a redraw finds the loaded picture and doesn't start over.
 */
const loadPicture = async () => ({ default: () => <Text>图片</Text> });
/**
 * A new `side` changes the navigator's key, which discards the old one with all its pages. The
 * overlay keeps its place in the tree and lives through the change.
 */
const app = (side: 'Tab' | 'AuthTab', close: () => void) => (
  <>
    <NavigationIndependentTree>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator key={side}>
          <Stack.Screen name={side} component={Page} />
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
    <LazyOverlay load={loadPicture} close={close}>
      {(Picture) => <Picture />}
    </LazyOverlay>
  </>
);

it.each([
  ['another page covers the one below it', () => navigationRef.dispatch(StackActions.push('Tab'))],
  ['the sign-out replaces all pages', (draw: Draw, close: () => void) => draw(app('AuthTab', close))],
])('goes when %s, not when that one draws its tabs', async (_name, leavePage) => {
  const close = vi.fn();
  const { draw, unmount } = await render(app('Tab', close));
  await act(async () => drawTabs());
  // The current route is now the tab inside the page, yet the page is still among those shown, so
  // the overlay must not have closed.
  expect([navigationRef.getCurrentRoute()?.name, close.mock.calls.length]).toEqual(['活动', 0]);
  await act(async () => leavePage(draw, close));
  expect(close).toHaveBeenCalled();
  await unmount();
});

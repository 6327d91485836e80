/*
 * Checks that the notice counters are loaded anew when the socket reconnects. The stubbed server
 * raises its friend count after mounting, and the store has to show it after the event.
 */
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { mount } from '@/testing/render';
import { initBadge as useNoticeCounters } from './initBadge';

afterEach(() => vi.unstubAllGlobals());

it('counts also what came while the connection was down', async () => {
  // The stub reads this at each request, so changing it changes the next reply.
  let friendNum = 0;
  vi.stubGlobal('fetch', async () =>
    Response.json({
      errorCode: 10000,
      data: { SYSTEM_NOTIFY: { comMessageNum: 0, likeMessageNum: 0, sysMessageNum: 0, friendNum } },
    }),
  );
  const page = await mount(useNoticeCounters);
  friendNum = 1;
  await act(async () => eventBus.emit('scoketReconnection'));
  await vi.waitFor(() => expect(appStore.get(globalAtoms.friendNoticeAtom)).toBe(1));
  await page.unmount();
});

/*
 * Checks that `useExport` takes a link meant for its own activity and ignores one for another.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { eventBus } from '@/services/eventBus';
import { mount } from '@/testing/render';
import { useExport } from './useExport';

// The hook compares this 7 with the `msgId` of a message.
vi.mock('../management', () => ({ useManagedActivity: () => ({ activityInfo: { activityId: 7 } }) }));

it("shows the link of this activity's spreadsheet alone", async () => {
  const page = await mount(useExport);
  const hear = (msgId: number, msgData: string) =>
    act(async () =>
      eventBus.emit('scoketMessage', {
        msgType: 'TYPE_TEXT',
        msgSubType: 'TYPE_DOWNLOAD_EXCEL',
        msgId,
        msgData,
      }),
    );
  // 8 is not 7, so the handler returns before it sets the link.
  await hear(8, 'https://a/8');
  expect(page.current.link).toBe('');
  await hear(7, 'https://a/7');
  expect(page.current.link).toBe('https://a/7');
  await page.unmount();
});

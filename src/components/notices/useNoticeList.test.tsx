import { act } from 'react';
import { expect, it } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { NoticeListItem } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useNoticeList } from './useNoticeList';

it('reads and deletes notices, a number being as good as its text', async () => {
  const notice = (messageId: number | string) => ({ messageId, messageNum: 3 }) as NoticeListItem;
  appStore.set(globalAtoms.notifyLists, [notice(5), notice('ask'), notice(6)]);
  const { current, unmount } = await mount(useNoticeList);
  await act(async () => {
    current.onClickNotice('5');
    current.deleteNotifyList('6');
    current.deleteNotifyList('unknown');
  });
  expect(appStore.get(globalAtoms.notifyLists)).toEqual([{ messageId: 5, messageNum: 0 }, notice('ask')]);
  await unmount();
});

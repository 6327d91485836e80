import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { openPage } from '@/testing/openPage';
import ActivityMember from './ActivityMember';
import AlternateMember from './AlternateMember';

const answerWith = <Data,>(data: Data) => ({ errorCode: 10000, msg: '', data });

it.each([
  ['活动成员 ', ActivityMember, { activityMemberNum: 12 }],
  ['候补成员  ', AlternateMember, { activityWaitingUserNum: 12 }],
])('counts beside "%s" whoever is in the list now', async (title, Page, known) => {
  for (const list of ['getActivityMemberList', 'getActivityWaitingUserList'] as const)
    vi.spyOn(apiCatalogue, list).mockResolvedValue(answerWith([]));
  const standing = vi.spyOn(apiCatalogue, 'getActivityCurrentUserInfo').mockResolvedValue(undefined);
  const { host, unmount } = await openPage(Page, { activityId: 1, ...known });
  expect(host.textContent).toContain(`${title}12`);
  standing.mockResolvedValue(
    answerWith({
      beFavorited: false,
      activityMemberStatusId: 0,
      activityMemberStatusStr: '',
      activityMemberNum: 11,
      activityWaitingUserNum: 11,
    }),
  );
  await act(async () => eventBus.emit('changedByOthers'));
  expect(host.textContent).toContain(`${title}11`);
  await unmount();
});

/*
 * Checks that a failed loading of names costs nobody their place in the choice: the stored ids are
 * still saved, and the list of people opens only once the names have arrived.
 */
import { NavigationContext } from '@react-navigation/native';
import { expect, it, vi } from 'vitest';
import { Portal } from '@/fe-design/Portal';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { UserRow } from '@/shared/api/types';
import { press, render } from '@/testing/render';
import ActivityVisibility, { type Params } from './ActivityVisibility';

/**
 * Only the id and the name are given, hence the cast.
 */
const users = [
  { userId: 4, userNick: '许然' },
  { userId: 7, userNick: '新月' },
] as UserRow[];

it('keeps the chosen members although their names could not be loaded', async () => {
  // Stubbed so that nothing is really mounted in the portal during the test.
  vi.spyOn(Portal, 'add').mockReturnValue(1);
  // Answers without a reply, which the page takes to mean that the names are still unknown.
  const names = vi.spyOn(apiCatalogue, 'getUserInfoByUserIds').mockResolvedValue(undefined);
  const callback = vi.fn();
  const navigation = { navigate: vi.fn(), goBack: vi.fn(), setOptions: vi.fn(), addListener: vi.fn() };
  const params: Params = { activityVisibilityType: 1, activityVisibilityUser: [4, 7], callback };
  const page = { route: { key: '', name: '', params }, navigation } as unknown as PageProps<Params>;
  const { unmount } = await render(
    <NavigationContext.Provider value={page.navigation as never}>
      <ActivityVisibility {...page} />
    </NavigationContext.Provider>,
  );

  // Without the names, a new choice would begin with nobody.
  await press('选中成员可见');
  // The tapped type is already the current one, so the page tries to load again, gets nothing and
  // stays.
  expect(navigation.navigate).not.toHaveBeenCalled();
  // From here on loading succeeds, so the same tap opens the list with both people chosen.
  names.mockResolvedValue({ errorCode: 10000, msg: '', data: users });
  await press('选中成员可见');
  expect(navigation.navigate).toHaveBeenCalledWith(
    'ChoiceUserList',
    expect.objectContaining({ selectUser: users }),
  );

  await press('完成');
  // The ids passed in at the start come back unchanged.
  expect(callback).toHaveBeenCalledWith({ activityVisibilityType: 1, activityVisibilityUser: [4, 7] });
  await unmount();
});

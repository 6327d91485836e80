/*
 * Walks through the page as an organiser would, switching to the other kind of time, picking there
 * and coming back, and checks that the saved session is the one it began with.
 */
import { NavigationContext } from '@react-navigation/native';
import dayjs from 'dayjs';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import type { PageProps } from '@/navigation/types';
import { press, render } from '@/testing/render';
import ActivityTime, { type Params } from './ActivityTime';
import { blankSession } from './record/blank';

it('gives back the times that it shows, whatever was tried as the other kind', async () => {
  // Two days ahead keeps both ends in the future. The night runs past midnight, so its end has an
  // earlier hour but a later day.
  const night = dayjs().add(2, 'day');
  const activityTimesInfo = {
    ...blankSession(),
    activityMeetDateStr: night.format('YYYY-MM-DD'),
    activityMeetTimeStr: '22:00',
    activityFinishDateStr: night.add(1, 'day').format('YYYY-MM-DD'),
    activityFinishTimeStr: '02:00',
  };
  const callback = vi.fn();
  const params: Params = { activityTimeType: 0, activityTimesInfo, callback };
  const navigation = { goBack: vi.fn(), setOptions: vi.fn(), addListener: vi.fn() };
  // Only the members of the navigation that the test needs are supplied, hence the cast.
  const page = { route: { key: '', name: '', params }, navigation } as unknown as PageProps<Params>;
  const { unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <NavigationContext.Provider value={page.navigation as never}>
        <ActivityTime {...page} />
      </NavigationContext.Provider>
    </ThemeProvider>,
  );
  await press('长期活动');
  // Opens the picker from a field of the long kind; confirming it writes a value into the shared
  // session, which the way back has to overwrite.
  await press('请选择');
  await press('确定');
  await press('短期活动');
  await press('保存');
  expect(callback).toHaveBeenCalledWith({ activityTimeType: 0, activityTimeInfo: activityTimesInfo });
  await unmount();
});

import { act, type ReactElement } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { render } from '@/testing/render';
import { FilterProvider } from './filter';
import { QuitMissionList } from './QuitMissionList';

vi.mock('@/platform/device', async (original) => ({
  ...(await original<object>()),
  screenWidth: 375,
  screenHeight: 667,
}));

// What shows the pull is animated, for which a view must be drawn.
vi.mock('@/components/list/RefreshAnimateHeader', () => ({
  RefreshAnimateHeader: ({ children }: { children: ReactElement }) => children,
}));

const answer = (approveId: number, userNick: string) => ({
  approveId,
  userNick,
  userAvatarUrl: '',
  committedNum: 1,
  contentWord: '',
  contentImg: [],
});

it("doesn't pay whoever moves up when 同意 is tapped twice", async () => {
  let waiting = [answer(1, '苏晴'), answer(2, '新月')];
  vi.spyOn(apiCatalogue, 'selectActivityConditionApprove').mockImplementation(
    async () => ({ errorCode: 10000, msg: '', data: waiting }) as never,
  );
  vi.spyOn(apiCatalogue, 'handleConditionApprove').mockImplementation(async (decision) => {
    waiting = waiting.filter(({ approveId }) => approveId !== decision?.approveId);
    return { errorCode: 10000, msg: '', data: undefined };
  });
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <FilterProvider>
        <QuitMissionList activityId={1} />
      </FilterProvider>
    </ThemeProvider>,
  );
  const agree = () => act(async () => host.querySelector<HTMLElement>('[aria-label="同意"]')?.click());

  await agree();
  expect(waiting).toHaveLength(1);
  await agree();
  expect(waiting).toHaveLength(1);

  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  await agree();
  expect(waiting).toEqual([]);
  await unmount();
});

import { act, type ReactElement } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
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

/** Opens the list of two answers. */
async function openList() {
  let waiting = [answer(1, '苏晴'), answer(2, '新月')];
  const decide = async (id: number) => {
    waiting = waiting.filter(({ approveId }) => approveId !== id);
    return { errorCode: 10000, msg: '', data: undefined };
  };
  vi.spyOn(apiCatalogue, 'selectActivityConditionApprove').mockImplementation(
    async () => ({ errorCode: 10000, msg: '', data: waiting }) as never,
  );
  vi.spyOn(apiCatalogue, 'handleConditionApprove').mockImplementation(async (decision) =>
    decide(decision?.approveId ?? 0),
  );
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <FilterProvider>
        <QuitMissionList activityId={1} />
      </FilterProvider>
    </ThemeProvider>,
  );
  return {
    countWaiting: () => waiting.length,
    decide,
    agree: () => act(async () => host.querySelector<HTMLElement>('[aria-label="同意"]')?.click()),
    unmount,
  };
}

const waitAWhile = () => vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);

it("doesn't pay whoever moves up when 同意 is tapped twice", async () => {
  const { countWaiting, agree, unmount } = await openList();
  await agree();
  expect(countWaiting()).toBe(1);
  await agree();
  expect(countWaiting()).toBe(1);

  waitAWhile();
  await agree();
  expect(countWaiting()).toBe(0);
  await unmount();
});

it("doesn't pay whoever moves up because a colleague has just decided", async () => {
  waitAWhile();
  const { countWaiting, decide, agree, unmount } = await openList();
  await decide(1);
  await act(async () => eventBus.emit('applicationsOutdated'));
  await agree();
  expect(countWaiting()).toBe(1);

  waitAWhile();
  await agree();
  expect(countWaiting()).toBe(0);
  await unmount();
});

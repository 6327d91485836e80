/*
 * Renders the figures page with a sales query that fails once and then answers, and checks that no
 * sales heading appears after the failure and that a retry brings the amount in.
 */
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import CommunityDataDetails from './CommunityDataDetails';

// It draws in a web page of its own.
vi.mock('@/components/page/Chart', () => ({ Chart: () => null }));

it("doesn't show sales that didn't load as none", async () => {
  const data = { volumeOfTradeStr: '¥ 1280', volumeOfTrade: 1280 };
  // The first call resolves to undefined, which has to count as a failed load; later calls answer
  // in full, so the retry succeeds.
  vi.spyOn(apiCatalogue, 'querySalesData')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errorCode: 10000, msg: '', data } as Awaited<
      ReturnType<typeof apiCatalogue.querySalesData>
    >);
  for (const name of ['queryTodayData', 'queryCommunityData'] as const)
    vi.spyOn(apiCatalogue, name).mockResolvedValue({ errorCode: 10000, msg: '', data: {} } as never);
  // Rejects each fetch, so a request that isn't mocked can't reach a network.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const { host, unmount } = await render(
    <ThemeProvider theme={lightTheme}>
      <CommunityDataDetails />
    </ThemeProvider>,
  );
  expect(host.textContent).not.toContain('交易额');
  await press('点击重试');
  expect(host.textContent).toContain('¥ 1280');
  await unmount();
});

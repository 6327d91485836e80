/*
 * Tests the page's search while the city list is missing and after a retry has brought it.
 */
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { enter, press, render } from '@/testing/render';
import SelectCity from './SelectCity';

// Keeps the header's own requests for popular cities and the location out of the test.
vi.mock('./HotCity', () => ({ HotCity: () => null }));

it("doesn't deny a city because the list was lost, and finds it once that has come", async () => {
  // Only the first request comes back empty; the retry gets the city.
  vi.spyOn(apiCatalogue, 'getRegionList')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ errorCode: 10000, msg: '', data: [{ id: 1, name: '广州市', pinyin: 'guang' }] });
  // Empty objects suffice, as no city is chosen and goBack is never called.
  const props = { navigation: {}, route: {} } as Parameters<typeof SelectCity>[0];
  const page = await render(<SelectCity {...props} />);
  await enter(page.host.querySelector('input'), '广');
  expect(page.host.textContent).not.toContain('无匹配城市');
  await press('点击重试');
  expect(page.host.textContent).toContain('广州市');
  await page.unmount();
});

/*
 * Follows one `CityPicker` through a whole use: the city arrives after mounting, the picker opens,
 * another city is confirmed, and it opens again. The server's list is mocked, and the wheels are
 * read through their accessibility attributes.
 */
import { act, createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import { CityPicker, type CityPickerHandle } from './CityPicker';

const area = ['中心区'];
const provinces = [
  { name: '北京', city: [{ name: '北京市', area }] },
  { name: '广东省', city: ['广州市', '深圳市'].map((name) => ({ name, area })) },
];
/**
 * One text for each wheel on the page. Without `region` the district has no wheel, so two are
 * expected.
 */
const shown = () =>
  [...document.querySelectorAll('[role=spinbutton]')].map((wheel) => wheel.getAttribute('aria-valuetext'));

it('begins at a city that is known only later and without its province, and then at the chosen one', async () => {
  vi.spyOn(apiCatalogue, 'getCityVOList').mockResolvedValue({ errorCode: 10000, msg: '', data: provinces });
  const handle = createRef<CityPickerHandle>();
  const confirm = vi.fn();
  const picker = (initCity: string[]) => (
    <ThemeProvider theme={lightTheme}>
      <CityPicker ref={handle} initCity={initCity} confirm={confirm} />
    </ThemeProvider>
  );
  const { draw, unmount } = await render(picker(['', '']));
  // Only the city is given; its province has to be found in the list.
  await draw(picker(['', '深圳市']));
  await act(async () => handle.current?.open());
  expect(shown()).toEqual(['广东省', '深圳市']);
  await press('广州市');
  await press('确认');
  // The district is passed on although its wheel isn't shown.
  expect(confirm).toHaveBeenCalledWith(['广东省', '广州市', '中心区']);
  await act(async () => handle.current?.open());
  // `initCity` still names 深圳市, but what was confirmed goes before it.
  expect(shown()).toEqual(['广东省', '广州市']);
  await unmount();
});

import { beforeEach, expect, it, vi } from 'vitest';
import { px } from '@/fe-design/px';
import { measureText } from '@/platform/textSize';
import { commonService } from '@/services/storage/commonService';
import { getLayoutbyTheme, measureTextHeight, TEXT_THEME } from './layouts';

vi.mock('@/platform/textSize', () => ({ measureText: vi.fn() }));
beforeEach(() => commonService.set('TEXT_LAYOUT', '{}'));

it.each([
  ['is cut at the most lines', 'text', 5, 3, 66],
  ['counts the measured lines', 'text', 2, 3, 44],
  ['counts a wrapping paragraph as one line', 'long\nshort', 4, 8, 44],
  ['counts an empty last line', 'text\n', 2, 3, 66],
  ['forgets line breaks in a text that is cut', 'a\nb', 12, 10, 220],
])('the height of a text %s', async (_name, text, measured, maxLines, height) => {
  vi.mocked(measureText).mockResolvedValue({ height: 0, numberofLine: measured });
  expect(await measureTextHeight({ height: 176, numberofLine: 8 }, 300, maxLines, text)).toBe(height);
});

it('knows the line heights before this device has laid out a text', async () => {
  expect(getLayoutbyTheme(TEXT_THEME.Dynamic)).toEqual({ height: 8 * px(22), numberofLine: 8 });
  expect(getLayoutbyTheme(TEXT_THEME.Comment)).toBeUndefined();
  await commonService.setTextLayout(TEXT_THEME.Dynamic, '', 180, 8, { fontSize: 14 });
  expect(getLayoutbyTheme(TEXT_THEME.Dynamic)).toEqual({ height: 180, numberofLine: 8 });
});

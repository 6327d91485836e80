/*
 * Checks the generated icon documents as data, then the component that draws them. The data tests
 * go through every name, so a new icon is covered without a test of its own. The others draw into
 * the page with `draw`, or call `paint` directly where the text of the result matters.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, it, vi } from 'vitest';
import { px } from '@/fe-design/px';
import documents from './documents.generated.json';
import { Icon, type IconProps, paint } from './Icon';
import { type IconName, svgNames } from './names';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

function draw(props: IconProps) {
  // The element is put into the document because the size test reads computed styles. Where
  // nothing is drawn `picture` is null, so such tests look at `page` alone.
  const page = document.body.appendChild(document.createElement('div'));
  act(() => createRoot(page).render(<Icon {...props} />));
  return { page, picture: page.firstElementChild as HTMLElement };
}

it('has a document for each name, and numbers the parts of those that take colours', () => {
  expect(Object.keys(documents)).toEqual([...svgNames]);
  for (const name of svgNames) {
    const parts = new Set(
      [...documents[name].matchAll(/data-part="(\d+)"/g)].map(([, part]) => Number(part)),
    );
    expect(parts.size > 0, name).toBe(!name.startsWith('$'));
    // Part numbers index the list of colours, so they may leave no gap: 1, 2 and 4 would give 4
    // against a size of 3. The extra 0 covers icons without parts, for which the maximum would be
    // -Infinity.
    expect(Math.max(0, ...parts), name).toBe(parts.size);
  }
});

it('draws only documents that a strict reader accepts', () => {
  const reader = new DOMParser();
  for (const name of svgNames) {
    // Markup that isn't well-formed gives an error document, whose root has no `viewBox` to match.
    const root = reader.parseFromString(documents[name], 'image/svg+xml').documentElement;
    expect(root?.getAttribute('viewBox'), name).toMatch(/^0 0 [\d.]+ [\d.]+$/);
  }
});

// Names must match exactly, in case and in the leading "$". `constructor` would be found on a
// plain object, which inherits it, but not in a map.
it.each([undefined, '', 'close', '$Add', 'constructor'])('draws nothing for the name %j', (name) => {
  expect(draw({ name: name as IconName }).page.innerHTML).toBe('');
});

it.each([
  ['its own size', {}, px(16), px(16)],
  ['a size', { size: 20 }, 20, 20],
  ['a width alone', { size: 12, width: 20 }, 20, 12],
  ['no width at all', { size: 12, width: 0 }, 0, 12],
])('takes %s', (_name, sizes, width, height) => {
  const { picture } = draw({ name: '$add', ...sizes });
  expect(getComputedStyle(picture)).toMatchObject({ width: `${width}px`, height: `${height}px` });
});

it('paints the parts of a colourable icon in their order, and leaves the others alone', () => {
  const colors = ['#010101', '#020202', '#030303', 'rgba(0,0,0,0)', '#050505'];
  const text = paint(documents.icon_free_member, colors);
  // Parts count from 1 and colours from 0, so the colour at index 2 belongs to part 3.
  for (const [index, color] of colors.entries()) {
    const part = text.match(new RegExp(`<[^>]*data-part="${index + 1}"[^>]*>`))?.[0];
    expect(part).toContain(`"${color}"`);
  }
  const looks = (props: IconProps) => draw(props).picture.className;
  expect(looks({ name: 'icon_free_member', color: colors })).not.toBe(looks({ name: 'icon_free_member' }));
  expect(looks({ name: '$close', color: 'red' })).toBe(looks({ name: '$close' }));
  // `fill="none"` has to survive, or an outline would turn into a solid shape.
  expect(paint('<path data-part="1" fill="none" stroke="#666666"/>', 'red')).toBe(
    '<path data-part="1" fill="none" stroke="red"/>',
  );
});

it('is a button only where it is given something to do', () => {
  const press = vi.fn();
  const { page } = draw({ name: '$btn_common_back_white', onPress: press, 'aria-label': '返回' });
  act(() => page.querySelector<HTMLElement>('[role=button][aria-label=返回]')?.click());
  expect(press).toHaveBeenCalledOnce();
  expect(draw({ name: '$btn_common_back_white' }).page.querySelector('[role=button]')).toBeNull();
});

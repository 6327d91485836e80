/*
 * Builds icon components out of SVG text. `outsideIcon` takes a view box, a function that draws
 * the shapes in a given colour, and the colour to use when none is passed. The component it
 * returns wraps the drawing in an `svg` element, keeps the finished text for each colour, and
 * hands it to `SvgPicture` with the size.
 */
import { memo } from 'react';
import { px } from '@/fe-design/px';
import type { IconProps } from '@/icons/Icon';
import { SvgPicture } from '@/platform/svg';

const DEFAULT_SIZE = px(16);

/**
 * `name` is left out because the drawing is fixed, and `color` comes back as an optional string
 * because each icon has a default.
 */
type OutsideIconProps = Omit<IconProps, 'name' | 'color'> & { color?: string };

/** An icon that no name reaches: its one colour is written into the document. */
export function outsideIcon(viewBox: string, draw: (color: string) => string, defaultColor: string) {
  // One map for each icon, shared by all its instances and never emptied. The key is the colour as
  // written, so '#FFF' and '#fff' make two documents; it suits a small set of colours.
  const documents = new Map<string, string>();
  const documentOf = (color: string) => {
    const known = documents.get(color);
    if (known) return known;
    const document = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" fill="none">${draw(color)}</svg>`;
    documents.set(color, document);
    return document;
  };
  // `width` and `height` each go before `size`: with `width` 30 alone, the picture is 30 wide and
  // `size` high.
  return memo(({ size = DEFAULT_SIZE, width, height, color = defaultColor, ...rest }: OutsideIconProps) => (
    <SvgPicture document={documentOf(color)} width={width ?? size} height={height ?? size} {...rest} />
  ));
}

export const IconBtnCommonBackWhite = outsideIcon(
  '0 0 20 20',
  (color) =>
    `<path d="M13.75 2.5 6.25 10l7.5 7.5" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>`,
  '#4C4C4C',
);

/**
 * Both icons below use this one path, so a change to it alters the two of them.
 */
const shareArrow = (color: string) =>
  `<path d="M13.2 4.1a1.2 1.2 0 0 1 1.96-.93l6.5 5.4a2 2 0 0 1 0 3.06l-6.5 5.4a1.2 1.2 0 0 1-1.96-.93v-2.6C8.6 13.5 5.2 15.9 1.9 21.1 2 13 6.2 7.6 13.2 6.9z" stroke="${color}" stroke-width="1.8" stroke-linejoin="round"/>`;

export const IconIconCommonShare = outsideIcon('0 0 24 24', shareArrow, '#4C4C4C');

export const ShareIcon = outsideIcon('0 0 24 24', shareArrow, '#4C4C4C');

export const IconIconActivityComplain = outsideIcon(
  '0 0 24 24',
  (color) =>
    `<path d="M6 8a4 4 0 0 0 0 8V8a6 6 0 0 1 12 0v8a6 6 0 0 1-6 6M18 8a4 4 0 0 1 0 8" stroke="${color}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>`,
  '#4C4C4C',
);

export const IconServiceOrganizor = outsideIcon(
  '0 0 24 24',
  (color) =>
    `<path d="M5.2 3.5h3.2l1.7 4.3-2.2 1.6a12 12 0 0 0 5.7 5.7l1.6-2.2 4.3 1.7v3.2c0 1-.8 1.8-1.8 1.7C10.4 19 5 13.6 3.5 5.3c-.1-1 .7-1.8 1.7-1.8z" stroke="${color}" stroke-width="1.8" stroke-linejoin="round"/><path d="M14.5 6.5a3.8 3.8 0 0 1 3 3M15 3a7.3 7.3 0 0 1 6 6" stroke="${color}" stroke-width="1.8" stroke-linecap="round"/>`,
  '#4C4C4C',
);

/**
 * The stroke is measured in units of the view box: .917 out of a width of 6.75, so it grows with
 * the icon.
 */
export const IconRadio = outsideIcon(
  '0 0 6.75 4.5',
  (color) => `<path d="M0 2.25 2.25 4.5 6.75 0" stroke="${color}" stroke-width=".917"/>`,
  '#FFF',
);

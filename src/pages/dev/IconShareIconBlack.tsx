/*
 * Builds an SVG document as a string with the stroke colour written into it, then hands it to
 * SvgPicture at the requested size.
 */
import { memo } from 'react';
import { px } from '@/fe-design/px';
import type { IconProps } from '@/icons/Icon';
import { SvgPicture } from '@/platform/svg';

const documentOf = (color: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none"><g style="stroke:${color};stroke-width:2;stroke-linecap:round;stroke-linejoin:round"><path d="M9 3H4.5A1.5 1.5 0 0 0 3 4.5v15A1.5 1.5 0 0 0 4.5 21h15a1.5 1.5 0 0 0 1.5-1.5V15"/><path d="M14 3h7v7"/><path d="m11 13 10-10"/></g></svg>`;

/** An arrow that leaves a box. */
export default memo(function IconShareIconBlack({
  size = px(16),
  width = size,
  height = size,
  color = '#4C4C4C',
  ...rest
}: Omit<IconProps, 'name'>) {
  // A colour may come as a list, but the drawing has one stroke, so the first entry is used; an
  // empty list falls back to the default grey.
  const stroke = typeof color === 'string' ? color : (color[0] ?? '#4C4C4C');
  return <SvgPicture document={documentOf(stroke)} width={width} height={height} {...rest} />;
});

import { memo } from 'react';
import { px } from '@/fe-design/px';
import { SvgPicture } from '@/platform/svg';
import type { SvgPictureProps } from '@/platform/svg/types';
import generated from './documents.generated.json';
import type { IconName } from './names';

const documents = new Map<string, string>(Object.entries(generated));

const DEFAULT_SIZE = px(16);

export interface IconProps extends Omit<SvgPictureProps, 'document' | 'width' | 'height'> {
  name?: IconName;
  /** Width and height, in points. */
  size?: number;
  width?: number;
  height?: number;
  /** One colour, or one for each part of the picture. Names that begin with "$" keep their own colours. */
  color?: string | readonly string[];
}

/** Paints each part of a colourable picture; parts without a colour of their own keep the picture's. */
export function paint(document: string, color: string | readonly string[]): string {
  const colors = typeof color === 'string' ? [color] : color;
  return document.replace(/<[^>]*\bdata-part="(\d+)"[^>]*>/g, (element, part) => {
    const given = colors[Number(part) - 1];
    if (!given) return element;
    return element.replace(/\b(fill|stroke)="(?!none")[^"]*"/g, (_, paintedBy) => `${paintedBy}="${given}"`);
  });
}

/** An icon, found by its exact name. A name that doesn't exist draws nothing. */
export const Icon = memo(function Icon({
  name,
  size = DEFAULT_SIZE,
  width,
  height,
  color,
  ...rest
}: IconProps) {
  const document = name && documents.get(name);
  if (!document) {
    if (__DEV__ && name) console.warn(`No icon is called "${name}": see src/icons/names.ts.`);
    return null;
  }
  const isColourable = !name.startsWith('$');
  return (
    <SvgPicture
      document={isColourable && color ? paint(document, color) : document}
      width={width ?? size}
      height={height ?? size}
      {...rest}
    />
  );
});

export const SvgIcon = Icon;

/*
 * Bundles measures, the platform check and two small style functions into one object.
 */
import type { ViewStyle } from 'react-native';
import { isIOS } from '@/platform/device';
import { px } from './px';
import { deviceHeight, deviceWidth, ONE_PIXEL } from './screen';

/** "#f0a" or "#ff00aa" with an alpha, as an rgba text. */
export function hexToRgba(hex: string, alpha = 1) {
  // Anchored at both ends, so exactly three or six digits pass, in either case.
  const digits = /^#([0-9a-f]{3}|[0-9a-f]{6})$/i.exec(hex)?.[1];
  if (!digits) throw new Error('Bad Hex');
  const full = digits.length === 3 ? [...digits].map((digit) => digit + digit).join('') : digits;
  // For "#FF923C" the shifts and masks below give 255, 146 and 60.
  const value = Number.parseInt(full, 16);
  return `rgba(${value >> 16},${(value >> 8) & 255},${value & 255},${alpha})`;
}

export const helpers = {
  px,
  deviceWidth,
  deviceHeight,
  ONE_PIXEL,
  isIOS,
  conditionalStyle: (condition: unknown, style: ViewStyle): ViewStyle => (condition ? style : {}),
  hexToRgba,
};

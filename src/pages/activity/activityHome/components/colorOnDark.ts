import { processColor } from 'react-native';
import { colors } from '@/fe-design/colors';

/** Less than this, and letters melt into their ground; organisers write dark on white. */
const LEAST_CONTRAST = 2;

const channelsOf = (color: string) => {
  const argb = processColor(color);
  return typeof argb === 'number' ? [24, 16, 8, 0].map((shift) => ((argb >>> shift) & 255) / 255) : undefined;
};

/** How bright the eye takes a colour for, from 0 to 1. */
const brightness = (channels: number[]) => {
  const [red = 0, green = 0, blue = 0] = channels.map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

/** A text's own colour, unless it can't be told from the page's dark ground. */
export function colorOnDark(color: string): string | undefined {
  const ground = channelsOf(colors.groundDark)?.slice(1) ?? [];
  const [alpha = 1, ...own] = channelsOf(color) ?? [];
  if (own.length === 0) return undefined;
  const seen = own.map((value, channel) => value * alpha + (ground[channel] ?? 0) * (1 - alpha));
  const [lighter, darker] = [brightness(seen), brightness(ground)].sort((a, b) => b - a) as [number, number];
  return (lighter + 0.05) / (darker + 0.05) < LEAST_CONTRAST ? undefined : color;
}

import { useMemo } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { GradientProps } from './types';

/** Drawn by the browser's own gradient, at once: its direction needs no look at the size of the box. */
export function LinearGradient({
  colors,
  locations,
  start = { x: 0, y: 0 },
  end = { x: 0, y: 1 },
  style,
  ...rest
}: GradientProps) {
  const face = useMemo(() => {
    const angle = 90 + (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
    const stops = colors.map((color, i) =>
      locations ? `${String(color)} ${(locations[i] ?? 1) * 100}%` : String(color),
    );
    return { backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})` } as ViewStyle;
  }, [colors, locations, start.x, start.y, end.x, end.y]);
  return <View {...rest} style={[style, face]} />;
}

import type { LinearGradientProps } from 'expo-linear-gradient';

/** From edge to edge; without `start` and `end`, from top to bottom. */
export type GradientProps = Pick<LinearGradientProps, 'colors' | 'locations' | 'style' | 'children'> & {
  start?: { x: number; y: number };
  end?: { x: number; y: number };
};

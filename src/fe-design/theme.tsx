import { createBox, createText } from '@shopify/restyle';
import type { Theme } from './ThemeProvider';

export { lightTheme, type Theme, ThemeProvider, theme } from './ThemeProvider';

export const Box = createBox<Theme>();

/** A text in one of the theme's `textVariants`. */
export const Text = createText<Theme>();

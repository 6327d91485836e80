// The library's index would load its components with the first page, which draws none of them.
import { ThemeProvider as StyleProvider } from '@shopify/restyle/dist/context';
import createTheme from '@shopify/restyle/dist/createTheme';
import type { ReactNode } from 'react';
import { Portal } from './Portal';
import { px } from './px';
import { Toast } from './toast/Toast';

/**
 * The tuple is const so that its numbers become the literal keys x1 to x10; Object.fromEntries
 * alone would type them as any string. x1 is px(4) and x10 is px(40).
 */
const steps = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
const sizes = Object.fromEntries(steps.map((step) => [`x${step}`, px(4 * step)])) as Record<
  `x${(typeof steps)[number]}`,
  number
>;

/**
 * Each level is its own key, so zIndex 99 in a themed component means 99. A level that isn't
 * listed here is no key of the theme.
 */
const levels = [1, 9, 19, 29, 39, 49, 59, 69, 79, 89, 99, 199, 299, 399, 499, 599, 699, 799, 899, 999];
const zIndices = Object.fromEntries(levels.map((level) => [level, level]));

/**
 * Shared by the light and the dark theme. The transparent entries draw nothing, but remain valid
 * colour names.
 */
const commonColors = {
  white: '#FFFFFF',
  black: '#000000',
  transparent: 'transparent',
  func50: '#FBF5F5',
  func100: '#FFF7E3',
  func200: '#FFD21D',
  func300: '#52C41A',
  func400: '#1890FF',
  func500: '#F86E21',
  func600: '#F4333C',
  func700: 'transparent',
  func800: 'transparent',
  func900: 'transparent',
  primary100: '#3AA3FF',
  primary200: '#005DFF',
  primary300: 'rgba(0, 93, 255, 0.7)',
  primary400: 'rgba(0, 93, 255, 0.4)',
  primary500: 'transparent',
  primary600: 'transparent',
  primary700: 'transparent',
  primary800: 'transparent',
  primary900: 'transparent',
  gray600: 'rgba(0, 0, 0, 0.4)',
  gray700: 'rgba(0, 0, 0, 0.04)',
  gray800: 'transparent',
  gray900: 'transparent',
};

/**
 * The colours in which light and dark differ. Both sets have to fill all of them, since colorsOf
 * derives the named roles from them.
 */
interface Shades {
  primary50: string;
  gray50: string;
  gray100: string;
  gray200: string;
  gray300: string;
  gray400: string;
  gray500: string;
}

/**
 * Adds names by use to the shades, so that a changed shade carries over: gray500 is also the text,
 * gray300 the icon. The border comes separately because the themes take it from different steps,
 * gray200 in the light one and gray400 in the dark one.
 */
const colorsOf = (shades: Shades, border: string) => ({
  ...commonColors,
  ...shades,
  background: shades.gray50,
  mask: commonColors.gray600,
  border,
  icon: shades.gray300,
  disabled: shades.gray200,
  text: shades.gray500,
  text_active: commonColors.white,
});

const lightShades: Shades = {
  primary50: '#E5F1FF',
  gray50: '#F5F5F5',
  gray100: '#E5E5E5',
  gray200: '#CCCCCC',
  gray300: '#999999',
  gray400: '#666666',
  gray500: '#333333',
};
/**
 * Apart from the solid gray50, which is the background, these are see-through: the greys are white
 * with an alpha rising from 0.15 to 0.8, so what they show depends on the ground beneath.
 */
const darkShades: Shades = {
  primary50: 'rgba(0, 93, 255, 0.3)',
  gray50: '#131C22',
  gray100: 'rgba(255, 255, 255, 0.15)',
  gray200: 'rgba(255, 255, 255, 0.25)',
  gray300: 'rgba(255, 255, 255, 0.4)',
  gray400: 'rgba(255, 255, 255, 0.6)',
  gray500: 'rgba(255, 255, 255, 0.8)',
};

/**
 * Size and line height are given in design units and both go through px, so they keep their
 * proportion.
 */
const textVariant = (fontWeight: 'bold' | 'normal', size: number, line: number, fontFamily: string) => ({
  fontWeight,
  fontSize: px(size),
  lineHeight: px(line),
  fontFamily,
});

/**
 * Levels 4 to 9 of h, p and d are empty: the names are accepted but set no style. They can't
 * overwrite a filled variant, as those end at level 3.
 */
const textVariants = {
  defaults: {},
  h0: textVariant('bold', 28, 39, 'PingFang SC'),
  h1: textVariant('bold', 18, 25, 'PingFang SC'),
  h2: textVariant('bold', 16, 22, 'PingFang SC'),
  h3: textVariant('bold', 14, 19, 'PingFang SC'),
  p0: textVariant('normal', 16, 22, 'PingFang SC'),
  p1: textVariant('normal', 14, 19, 'PingFang SC'),
  p2: textVariant('normal', 12, 16, 'PingFang SC'),
  p3: textVariant('normal', 10, 14, 'PingFang SC'),
  d0: textVariant('normal', 24, 28, 'Roboto'),
  d1: textVariant('normal', 18, 21, 'Roboto'),
  d2: textVariant('normal', 14, 19, 'Roboto'),
  d3: textVariant('normal', 12, 14, 'Roboto'),
  ...(Object.fromEntries(
    ['h', 'p', 'd'].flatMap((family) => [4, 5, 6, 7, 8, 9].map((level) => [`${family}${level}`, {}])),
  ) as Record<`${'h' | 'p' | 'd'}${4 | 5 | 6 | 7 | 8 | 9}`, object>),
};

/**
 * Spacing and radii share one scale: a borderRadius of x1 is as long as a margin of x1.
 */
const common = {
  spacing: sizes,
  borderRadii: sizes,
  zIndices,
  breakpoints: { phone: 0, tablet: 768, largeTablet: 1024 },
  textVariants,
};

/** The kit's own themes. */
export const theme = {
  lightTheme: createTheme({ ...common, colors: colorsOf(lightShades, lightShades.gray200) }),
  darkTheme: createTheme({ ...common, colors: colorsOf(darkShades, darkShades.gray400) }),
};

/** What the app is drawn with, whatever colour scheme the system has. */
export const lightTheme = createTheme({
  ...theme.lightTheme,
  colors: {
    ...theme.lightTheme.colors,
    primary200: '#FF923C',
    primary_disabled: '#D8D8D8',
    disabled: '#FFFFFF',
    background: '#FFFFFF',
    text: '#333333',
    navigationBarColor: '#ffffff',
  },
  textVariants: {
    ...textVariants,
    h3: { fontSize: px(28), lineHeight: px(39.2), fontWeight: 'bold' as const, fontFamily: '400' },
  },
});

/**
 * Taken from lightTheme, which adds primary_disabled and navigationBarColor to the kit's colours.
 * The kit's own light theme lacks these two and therefore needs a cast where it stands in as the
 * default.
 */
export type Theme = typeof lightTheme;

const sayLayerFailed = () => void Toast.middle({ content: '打开失败，请稍后重试', type: 'error' });

/** The theme and the overlay host around everything that the app draws. */
export function ThemeProvider({ theme: given, children }: { theme?: Theme; children: ReactNode }) {
  // The host lies inside the style provider, so layers above the page find the same theme as the
  // page itself.
  return (
    <StyleProvider theme={given ?? (theme.lightTheme as Theme)}>
      <Portal.Host onLayerFailed={sayLayerFailed}>{children}</Portal.Host>
    </StyleProvider>
  );
}

/** The themes that a community can choose, in their order. */
const themeColors = {
  A2BD68: [162, 189, 104],
  '4B9FE3': [75, 159, 227],
  '26BF94': [38, 191, 148],
  '70B0BC': [112, 176, 188],
  '957BD1': [149, 123, 209],
  F09D4A: [240, 157, 74],
  F2888B: [242, 136, 139],
} as const;

export const themes = Object.keys(themeColors) as (keyof typeof themeColors)[];

export const isTheme = (key: string): key is keyof typeof themeColors => Object.hasOwn(themeColors, key);

/** A theme's colour: solid, hardly visible, and almost solid. */
export function getBackground(key?: string | null): [solid: string, faint: string, dense: string] {
  const [r, g, b] = themeColors[key && isTheme(key) ? key : 'F09D4A'];
  return [`rgba(${r}, ${g}, ${b}, 1)`, `rgba(${r}, ${g}, ${b}, 0.1)`, `rgba(${r}, ${g}, ${b}, 0.9)`];
}

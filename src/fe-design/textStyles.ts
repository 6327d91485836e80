import { colors } from './colors';
import { px } from './px';

/** The texts that most pages are made of: `name: { ...textStyles.strong, marginTop: px(4) }`. */
export const textStyles = {
  /** In the bar at a page's top; the line's height keeps every title level with the arrow beside it. */
  pageTitle: { fontSize: px(18), lineHeight: px(30), fontWeight: 'bold', color: colors.text },
  /** Of a card, a section or a sheet. */
  title: { fontSize: px(16), fontWeight: 'bold', color: colors.text },
  heading: { fontSize: px(15), fontWeight: 'bold', color: colors.text },
  /** What a row is about: a name, a subject. */
  strong: { fontSize: px(14), fontWeight: 'bold', color: colors.text },
  body: { fontSize: px(14), color: colors.text },
  bodySmall: { fontSize: px(13), color: colors.text },
  /** Explanations, and the second line of a row. */
  hint: { fontSize: px(13), color: colors.textMuted },
  note: { fontSize: px(12), color: colors.textMuted },
  /** Times and counts at a row's edge. */
  tiny: { fontSize: px(11), color: colors.textMuted },
} as const;

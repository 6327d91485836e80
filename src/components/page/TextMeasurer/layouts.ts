import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { measureText } from '@/platform/textSize';
import type { TextStyle } from '@/platform/textSize/types';
import { commonService, type TextLayout } from '@/services/storage/commonService';

/** The text styles whose line heights are known; the values are the keys of the stored record. */
export const TEXT_THEME = {
  Dynamic: 'DYNAMIC',
  Comment: 'COMMENT',
  Chat: 'CHAT',
  TOAST: 'TOAST',
} as const;

const BODY_SIZE = px(14);
const TOAST_INSET = px(8);

/** The blocks that are laid out to learn how high each style's lines are on this device. */
export const calibratedBlocks = [
  {
    theme: TEXT_THEME.Dynamic,
    lines: 8,
    width: screenWidth,
    inset: 0,
    style: { fontSize: BODY_SIZE, fontWeight: 'normal', lineHeight: px(22) },
  },
  {
    theme: TEXT_THEME.Chat,
    lines: 20,
    width: screenWidth,
    inset: 0,
    style: { fontSize: px(13), lineHeight: px(18) },
  },
  {
    theme: TEXT_THEME.TOAST,
    lines: 20,
    width: 0.8 * screenWidth,
    inset: TOAST_INSET,
    style: { fontSize: BODY_SIZE, fontWeight: 'bold', lineHeight: px(22), color: colors.textOnDark },
  },
] as const;

/**
 * How high a block of that style came out on this device. Before it has been laid out here, its design heights
 * stand in: lists would otherwise take every text to have no height at all.
 */
export function getLayoutbyTheme(theme: string): TextLayout | undefined {
  const stored = commonService.getTextLayout()[theme];
  if (stored) return stored;
  const block = calibratedBlocks.find((each) => each.theme === theme);
  return (
    block && { height: block.lines * block.style.lineHeight + 2 * block.inset, numberofLine: block.lines }
  );
}

/** The measured size of a text at a width. */
export const getTextLineCount = (text: string, style: Partial<TextStyle>, width: number) =>
  measureText(text, { fontSize: BODY_SIZE, width, ...style });

/** Estimates how high a text is drawn at a width, cut at `maxLines`. */
export async function measureTextHeight(
  layout: TextLayout | undefined,
  width: number,
  maxLines: number,
  text: string,
): Promise<number> {
  if (!layout) return 0;
  const measured = (await getTextLineCount(text, {}, width))?.numberofLine ?? 0;
  const breaks = text.match(/[\n\r]/g)?.length ?? 0;

  let lines = Math.min(maxLines, measured);
  if (breaks > 0 && measured <= maxLines) {
    // A paragraph counts as one line even where it wraps; lists measure such rows again once they are drawn.
    lines = text.endsWith('\n') ? lines + 1 : breaks + 1;
  }
  return (layout.height / layout.numberofLine) * lines;
}

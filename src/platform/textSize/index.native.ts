import { Dimensions } from 'react-native';
import { textScale } from '../largeText';
import type { MeasureText } from './types';

const LATIN_WIDTH = 0.55;

/** Phones offer no measuring without drawing, so the lines are counted by typical widths: a Chinese character is a square. */
export const measureText: MeasureText = async (text, { fontSize, lineHeight, width }) => {
  const scale = textScale();
  const available = (width ?? Dimensions.get('screen').width) / (fontSize * scale);
  let lines = 0;
  for (const paragraph of text.split(/\r\n|\r|\n/)) {
    let used = 0;
    lines++;
    for (const character of paragraph) {
      const size = character.charCodeAt(0) > 0xff ? 1 : LATIN_WIDTH;
      if (used + size > available) {
        lines++;
        used = 0;
      }
      used += size;
    }
  }
  return { height: lines * scale * (lineHeight ?? fontSize * 1.4), numberofLine: lines };
};

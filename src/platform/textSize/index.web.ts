import { appWindow } from '../appWindow';
import type { MeasureText } from './types';

/** Lays the text out in a hidden element: the browser itself breaks the lines. */
export const measureText: MeasureText = async (text, { fontSize, lineHeight, fontWeight, width }) => {
  const box = document.createElement('div');
  const lineSize = lineHeight ?? Math.round(fontSize * 1.4);
  box.style.cssText = `position:absolute;visibility:hidden;white-space:pre-wrap;overflow-wrap:break-word;width:${
    width ?? appWindow.width
  }px;font:${fontWeight ?? 'normal'} ${fontSize}px/${lineSize}px -apple-system,BlinkMacSystemFont,sans-serif`;
  box.textContent = text;
  document.body.append(box);
  const { offsetHeight } = box;
  box.remove();
  return { height: offsetHeight, numberofLine: Math.round(offsetHeight / lineSize) };
};

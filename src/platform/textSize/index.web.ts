import { appWindow } from '../appWindow';
import type { MeasureText } from './types';

let measuringBox: HTMLElement | undefined;

/** One element for all texts. What it holds changes nothing around it, so the browser lays out that element alone. */
function boxToMeasureIn() {
  if (measuringBox?.isConnected) return measuringBox;
  const frame = document.body.appendChild(document.createElement('div'));
  frame.ariaHidden = 'true';
  frame.style.cssText = 'position:fixed;top:0;width:0;height:0;contain:strict;visibility:hidden';
  measuringBox = frame.appendChild(document.createElement('div'));
  return measuringBox;
}

/** Lays the text out in a hidden element: the browser itself breaks the lines. */
export const measureText: MeasureText = async (text, { fontSize, lineHeight, fontWeight, width }) => {
  const box = boxToMeasureIn();
  const lineSize = lineHeight ?? Math.round(fontSize * 1.4);
  box.style.cssText = `position:absolute;white-space:pre-wrap;overflow-wrap:break-word;width:${
    width ?? appWindow.width
  }px;font:${fontWeight ?? 'normal'} ${fontSize}px/${lineSize}px -apple-system,BlinkMacSystemFont,sans-serif`;
  box.textContent = text;
  const { offsetHeight } = box;
  box.textContent = '';
  return { height: offsetHeight, numberofLine: Math.round(offsetHeight / lineSize) };
};

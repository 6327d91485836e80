import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text as TextView } from 'react-native';
import type { LinedTextProps } from './types';

/** The places of an element's characters, counted over all its texts. */
class Characters {
  private readonly nodes: CharacterData[] = [];
  private readonly range = document.createRange();
  readonly text: string;

  constructor(element: Element) {
    const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) this.nodes.push(walker.currentNode as CharacterData);
    this.text = this.nodes.map((node) => node.data).join('');
  }

  topOf(index: number) {
    let offset = index;
    let node = this.nodes[0];
    for (const each of this.nodes) {
      node = each;
      if (offset < each.length) break;
      offset -= each.length;
    }
    if (!node) return 0;
    this.range.setStart(node, offset);
    this.range.setEnd(node, offset + 1);
    return this.range.getBoundingClientRect().top;
  }
}

function linesOf(element: Element, count: number, lineHeight: number) {
  const characters = new Characters(element);
  const { text } = characters;
  const top = characters.topOf(0);
  const lines: string[] = [];
  let start = 0;
  for (let line = 1; line <= count; line++) {
    // The first character that stands lower than this line.
    const limit = top + (line - 0.5) * lineHeight;
    let [from, to] = [start, text.length];
    while (from < to) {
      const middle = (from + to) >> 1;
      if (characters.topOf(middle) > limit) to = middle;
      else from = middle + 1;
    }
    lines.push(text.slice(start, from));
    start = from;
  }
  return lines;
}

/** Most texts are short; to lay the page out for each would make a long list stutter. */
function surelyFits(text: string, mostLines: number, style: LinedTextProps['style']) {
  const { width, fontSize = 14 } = StyleSheet.flatten(style) ?? {};
  // No character is much wider than high, and a line breaks early for a word or two.
  return (
    typeof width === 'number' && !/[\r\n]/.test(text) && text.length * fontSize < 0.8 * width * mostLines
  );
}

/** A text that tells where its lines break, before anybody has seen it. */
export function LinedText({ text, mostLines, lineHeight, onOverflow, style, ...props }: LinedTextProps) {
  const view = useRef<TextView>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the lines change with the text.
  useLayoutEffect(() => {
    if (surelyFits(text, mostLines, style)) return;
    const element = view.current as unknown as HTMLElement;
    const measure = () => {
      if (element.scrollHeight > element.clientHeight + lineHeight / 2)
        onOverflow(linesOf(element, mostLines, lineHeight));
    };
    if (element.clientHeight > 0 || !text) return measure();
    // A page that lies hidden under others lays nothing out.
    const watcher = new ResizeObserver(() => {
      if (element.clientHeight === 0) return;
      watcher.disconnect();
      measure();
    });
    watcher.observe(element);
    return () => watcher.disconnect();
  }, [text, mostLines, lineHeight]);

  return (
    <TextView
      {...props}
      ref={view}
      numberOfLines={mostLines}
      style={[style, { maxHeight: mostLines * lineHeight }]}
    />
  );
}

export interface TextRun {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  isStruck?: boolean;
  color?: string;
  size?: number;
  href?: string;
}

export type HtmlBlock =
  | { type: 'text'; runs: TextRun[]; align?: 'left' | 'center' | 'right'; heading?: number; bullet?: string }
  | { type: 'picture'; uri: string }
  | { type: 'video'; uri: string };

type Look = Omit<TextRun, 'text'>;

/** What editors write by name: signs of HTML itself, and Chinese punctuation. */
const named: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  ldquo: '“',
  rdquo: '”',
  lsquo: '‘',
  rsquo: '’',
  hellip: '…',
  mdash: '—',
  middot: '·',
};

const decoded = (text: string) =>
  text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (whole, decimal, hex, name) => {
    const code = decimal ? Number(decimal) : hex ? Number.parseInt(hex, 16) : Number.NaN;
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : (named[name?.toLowerCase()] ?? whole);
  });

const attribute = (tag: string, name: string) =>
  decoded(new RegExp(`\\s${name}\\s*=\\s*["']?([^"'>]*)`, 'i').exec(tag)?.[1] ?? '').trim();

const property = (tag: string, name: string) =>
  new RegExp(`(?:^|;)\\s*${name}\\s*:\\s*([^;]+)`, 'i').exec(attribute(tag, 'style'))?.[1]?.trim();

/** Only what a browser would open as a page or a picture. */
const isAddress = (uri: string) => /^https?:\/\//i.test(uri);

const looks: Record<string, Look> = {
  b: { isBold: true },
  strong: { isBold: true },
  i: { isItalic: true },
  em: { isItalic: true },
  u: { isUnderlined: true },
  s: { isStruck: true },
};

function lookOf(name: string, tag: string): Look {
  const look: Look = { ...looks[name] };
  const color = property(tag, 'color');
  const size = Number.parseFloat(property(tag, 'font-size') ?? '');
  if (color) look.color = color;
  if (size > 0) look.size = size;
  const href = name === 'a' ? attribute(tag, 'href') : '';
  if (isAddress(href)) look.href = href;
  return look;
}

const ALIGNS = ['left', 'center', 'right'] as const;

/** The picture addresses of a written text, in their order. */
export const picturesOf = (html: string): string[] =>
  [...html.matchAll(/<img[^>\n]*>/gi)].map(([tag]) => attribute(tag, 'src')).filter(Boolean);

/** Turns what an organiser wrote into blocks to draw. Tags without a meaning here leave only their text. */
export function parseHtml(html: string): HtmlBlock[] {
  const blocks: HtmlBlock[] = [];
  const open: { name: string; look: Look }[] = [];
  const lists: { isNumbered: boolean; count: number }[] = [];
  let next: Omit<Extract<HtmlBlock, { type: 'text' }>, 'runs' | 'type'> = {};
  let runs: TextRun[] = [];
  let blockLook: Look = {};

  const endBlock = () => {
    if (runs.some(({ text }) => text.trim() !== '')) {
      blocks.push({ type: 'text', runs, ...next });
      next = next.align ? { align: next.align } : {};
    }
    runs = [];
  };

  const plain = html
    .replaceAll('<p><br></p>', '')
    .replace(/<(script|style)\b[\s\S]*?<\/\1\s*>|<!--[\s\S]*?-->/gi, '');
  for (const [part] of plain.matchAll(/<[^>]*>|[^<]+|</g)) {
    const [, end, tagName = ''] = /^<(\/?)([a-z][a-z0-9]*)/i.exec(part) ?? [];
    const name = tagName.toLowerCase();
    if (!name) {
      const text = decoded(part).replace(/\s+/g, ' ');
      if (text !== ' ' || runs.length > 0)
        runs.push({ text, ...Object.assign({}, blockLook, ...open.map(({ look }) => look)) });
    } else if (name === 'br') runs.push({ text: '\n' });
    else if (name === 'img' || name === 'video') {
      endBlock();
      const uri = attribute(part, 'src');
      if (isAddress(uri)) blocks.push({ type: name === 'img' ? 'picture' : 'video', uri });
    } else if (/^(p|div|h[1-6]|li|ul|ol|blockquote)$/.test(name)) {
      endBlock();
      if (name === 'ul' || name === 'ol') {
        if (end) lists.pop();
        else lists.push({ isNumbered: name === 'ol', count: 0 });
      } else if (end) {
        next = {};
        blockLook = {};
      } else {
        blockLook = lookOf(name, part);
        // A paragraph that begins a list's item takes its bullet.
        next = { align: ALIGNS.find((align) => align === property(part, 'text-align')), bullet: next.bullet };
        if (name.startsWith('h')) next.heading = Number(name[1]);
        const list = lists.at(-1);
        if (name === 'li' && list) next.bullet = list.isNumbered ? `${++list.count}.` : '•';
      }
    } else if (end) {
      const place = open.findLastIndex((known) => known.name === name);
      if (place >= 0) open.splice(place, 1);
    } else open.push({ name, look: lookOf(name, part) });
  }
  endBlock();
  return blocks;
}

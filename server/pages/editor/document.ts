import { type Mark, type Node, DOMParser as Reader, Schema, type TagParseRule } from 'prosemirror-model';

const isAddress = (value: string | null) => /^(?:https?:\/\/|\/(?!\/))[^\s"'<>]*$/i.test(value ?? '');

/** What a line of text is, and how it looks. */
interface BlockLook {
  /** "p", a heading's tag, or "ol" and "ul" for an item of such a list. */
  as: string;
  align: string;
  color: string;
}
const lookOf = ({ attrs }: Node) => attrs as BlockLook;
const tagOf = ({ as }: BlockLook) => (/^[ou]l$/.test(as) ? 'li' : as);
const styleOf = ({ align, color }: BlockLook) =>
  [align && `text-align: ${align}`, color && `color: ${color}`].filter(Boolean).join('; ');

export const schema = new Schema({
  nodes: {
    doc: { content: 'block+' },
    // The edit bar makes only paragraphs; the rest is kept.
    block: {
      content: 'inline*',
      attrs: { as: { default: 'p' }, align: { default: '' }, color: { default: '' } },
      toDOM: (node) => [
        tagOf(lookOf(node)),
        { style: styleOf(lookOf(node)) || null, class: lookOf(node).as },
        0,
      ],
    },
    // If a tap could select a picture, the next letter would replace it.
    picture: {
      group: 'inline',
      inline: true,
      selectable: false,
      attrs: { src: {} },
      toDOM: ({ attrs }) => ['img', attrs],
    },
    br: { group: 'inline', inline: true, selectable: false, toDOM: () => ['br'] },
    text: { group: 'inline' },
  },
  marks: { bold: { toDOM: () => ['strong', 0] }, italic: { toDOM: () => ['em', 0] } },
});

/** Pasted text leaves behind what the edit bar could not undo: headings and colours. */
const rulesOf = (isPasted: boolean): TagParseRule[] => [
  {
    tag: 'p, div, li, tr, h1, h2, h3, h4',
    node: 'block',
    getAttrs(element) {
      if (element.querySelector('p, div, li, table')) return false;
      const list = element.closest('li')?.closest('ol, ul')?.localName;
      const heading = !isPasted && /^h\d$/.exec(element.localName)?.[0];
      const align =
        /center|right/.exec(element.style.textAlign || (element as HTMLDivElement).align)?.[0] ?? '';
      // A browser hands out anything written within var().
      const color = (!isPasted && /^[\w#(),.% ]+$/.exec(element.style.color)?.[0]) || '';
      return { as: list ?? (heading || 'p'), align, color };
    },
  },
  {
    tag: 'img',
    node: 'picture',
    getAttrs: (element) => isAddress(element.getAttribute('src')) && { src: element.getAttribute('src') },
  },
  // The last one of a block only holds its line open.
  { tag: 'br', ignore: true, getAttrs: ({ nextSibling }) => !nextSibling && null },
  { tag: 'br', node: 'br' },
  { tag: 'strong', mark: 'bold' },
  { tag: 'b', mark: 'bold', getAttrs: ({ style }) => style.fontWeight !== 'normal' && null },
  { tag: 'em, i', mark: 'italic' },
];
const styleRules = [
  {
    style: 'font-weight',
    mark: 'bold',
    getAttrs: (weight: string) => /^(bold|[6-9]00)/.test(weight) && null,
  },
  { style: 'font-style=italic', mark: 'italic' },
];

export const reader = new Reader(schema, [...rulesOf(false), ...styleRules]);
export const pastedReader = new Reader(schema, [...rulesOf(true), ...styleRules]);
/** A browser puts line breaks of its own where a letter before a picture was removed. */
export const typedReader = new Reader(schema, [{ tag: 'br', ignore: true }, ...reader.rules]);

/** Nothing in a parsed document runs or loads. Our own handlers get another name, or the browser logs each as refused. */
export const parsed = (html: string) =>
  new DOMParser().parseFromString(html.replace(/\sonclick=(?=['"]showImg\()/g, ' data-tap='), 'text/html');

/** A text without what the document has no place for: each row of a table becomes a line, and so does a point within a point. */
export function flattened(html: string) {
  const { body } = parsed(html);
  for (const block of body.querySelectorAll('td :is(p, div), th :is(p, div)'))
    block.replaceWith(...block.childNodes, ' ');
  for (const cell of body.querySelectorAll('td, th')) cell.append(' ');
  for (const list of body.querySelectorAll('li > :is(ul, ol)')) {
    list.parentElement?.after(...list.children);
    list.remove();
  }
  return body.innerHTML;
}

const knownTags =
  'html, head, body, p, div, span, font, br, b, strong, i, em, u, s, h1, h2, h3, h4, ul, ol, li, blockquote, img, a';
const isHarmlessAttribute = ({ name, value }: Attr) =>
  name === 'data-tap'
    ? /^showImg\("[^"]*"\)$/.test(value)
    : !/^on/i.test(name) && !/^(javascript|vbscript|data):/i.test(value.replace(/[\0- ]/g, ''));

/** Whether a text may go out as it came in. */
export const isHarmless = (html: string) =>
  [...parsed(html).querySelectorAll('*')].every(
    (element) => element.matches(knownTags) && [...element.attributes].every(isHarmlessAttribute),
  );

const names: Record<string, string> = { '&': 'amp', '<': 'lt', '>': 'gt', '\u00a0': 'nbsp' };
const escaped = (text: string) => text.replace(/[&<>\u00a0]/g, (sign) => `&${names[sign]};`);

function writeInline({ text = '', marks, type, attrs }: Node): string {
  if (type.name === 'br') return '<br>';
  if (type.name === 'text')
    return marks.reduceRight((inside, mark) => {
      const tag = mark.type.name === 'bold' ? 'strong' : 'em';
      return `<${tag}>${inside}</${tag}>`;
    }, escaped(text));
  const src = escaped(attrs.src);
  return `<img src="${src}" alt="" data-href="" onclick='showImg("${src}")' style="height:auto;max-width:90%;"/>`;
}

/** Each line of a plain text, the empty ones too. */
export const linesOf = (text: string, marks: readonly Mark[]) =>
  text
    .split(/\r\n?|\n/)
    .map((line) => schema.node('block', null, line ? schema.text(line, marks) : undefined));

/** The document as the app stores it; an empty one is an empty text. */
export function write(doc: Node): string {
  if (doc.childCount === 1 && !doc.firstChild?.childCount) return '';
  const html = doc.children.map((block, i) => {
    const look = lookOf(block);
    const [tag, style] = [tagOf(look), styleOf(look)];
    const inside = block.children.map(writeInline).join('') || '<br>';
    const item = `<${tag}${style && ` style="${style}"`}>${inside}</${tag}>`;
    if (tag !== 'li') return item;
    const [isFirst, isLast] = [i - 1, i + 1].map((next) => doc.maybeChild(next)?.attrs.as !== look.as);
    return (isFirst ? `<${look.as}>` : '') + item + (isLast ? `</${look.as}>` : '');
  });
  return html.join('');
}

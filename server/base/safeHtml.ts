const tags = new Set(
  'p div span br b strong i em u s h1 h2 h3 h4 ul ol li blockquote img a video'.split(' '),
);
const isAddress = (value: string) => /^(?:https?:\/\/|\/(?!\/))[^\s"'<>]*$/i.test(value);
const isStyle = (value: string) =>
  value
    .split(';')
    .every((part) => /^\s*(?:(?:color|background-color|font-size|text-align)\s*:[\w#(),.% -]+)?$/.test(part));
const attributes: Record<string, (value: string) => boolean> = {
  src: isAddress,
  href: isAddress,
  poster: isAddress,
  width: (value) => /^\d+%?$/.test(value),
  height: (value) => /^\d+%?$/.test(value),
  style: isStyle,
};

const escaped = (text: string) => text.replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** Keeps the tags and attributes of a written text, and nothing that could run or load in a reader's app. */
export function safeHtml(html: string): string {
  const withoutCode = html.replace(
    /<(script|style|iframe|object)\b[\s\S]*?(?:<\/\1\s*>|$)|<!--[\s\S]*?(?:-->|$)/gi,
    '',
  );
  return withoutCode.replace(
    /<(\/?)([a-z][a-z0-9]*)(?![a-z0-9])([^<>]*)>|<|>/gi,
    (part, end?: string, name?: string, rest = '') => {
      const tag = name?.toLowerCase();
      if (!tag) return escaped(part);
      if (!tags.has(tag)) return '';
      if (end) return `</${tag}>`;
      const kept = [
        ...(rest as string).matchAll(/(?<![a-z-])([a-z-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/gi),
      ].flatMap(([, attribute = '', double, single]) => {
        const value = (double ?? single ?? '').trim();
        return attributes[attribute.toLowerCase()]?.(value) ? [` ${attribute.toLowerCase()}="${value}"`] : [];
      });
      return `<${tag}${kept.join('')}>`;
    },
  );
}

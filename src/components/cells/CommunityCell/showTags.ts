import { px } from '@/fe-design/px';

const ROOM = px(270);

/** As many of a community's tags as fit into one line: the first three at least are tried. */
export function setShowTags(tags: string[]): string[] {
  const widthOf = (tag = '', place: number) =>
    `# ${tag}`.length * px(8) + px(place === tags.length - 1 ? 12 : 24);
  const [first = 0, second = 0, third = 0] = tags.slice(0, 3).map(widthOf);
  if (tags.length < 2) return tags;
  if (tags.length === 2) return first + second > ROOM ? tags.slice(0, 1) : tags;
  if (first + second + third < ROOM) return tags;
  if (first + second <= ROOM) return tags.slice(0, 2);
  return first + third > ROOM ? tags.slice(0, 1) : tags.filter((_, place) => place === 0 || place === 2);
}

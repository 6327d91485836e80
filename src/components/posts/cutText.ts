export interface TextPiece {
  text: string;
  /** The place of the name that the piece holds in the list of names; text between names has none. */
  name?: number;
}

interface Cut {
  start: number;
  end: number;
  name: number;
}

/**
 * Finds names in a text and cuts it there. Each name takes its first place that none before it has taken. Where one
 * name begins another ("@小明" and "@小明明"), the place belongs to the longer one.
 */
export function cutText(text: string, names: readonly string[]): TextPiece[] {
  const cuts: Cut[] = [];
  names.forEach((name, index) => {
    if (name === '') return;
    const longer = names.filter((other) => other.length > name.length && other.startsWith(name));
    for (let start = text.indexOf(name); start !== -1; start = text.indexOf(name, start + 1)) {
      const end = start + name.length;
      const isTaken = cuts.some((cut) => start < cut.end && end > cut.start);
      if (isTaken || longer.some((other) => text.startsWith(other, start))) continue;
      cuts.push({ start, end, name: index });
      return;
    }
  });
  cuts.sort((a, b) => a.start - b.start);

  const pieces: TextPiece[] = [];
  let from = 0;
  for (const { start, end, name } of cuts) {
    if (start > from) pieces.push({ text: text.slice(from, start) });
    pieces.push({ text: text.slice(start, end), name });
    from = end;
  }
  if (from < text.length) pieces.push({ text: text.slice(from) });
  return pieces;
}

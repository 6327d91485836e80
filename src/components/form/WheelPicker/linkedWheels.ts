/** An entry of a wheel; its children fill the next wheel, and may be worked out once it is chosen. */
export type WheelEntry =
  string | { name: string; children: readonly WheelEntry[] | (() => readonly WheelEntry[]) };

const nameOf = (entry: WheelEntry) => (typeof entry === 'string' ? entry : entry.name);

/** Where a wheel stands that lacks the name it stood at. */
export type StandIn = 'first' | 'nearest';

const standIns: Record<StandIn, (labels: string[], name: string) => number> = {
  first: () => 0,
  nearest: (labels, name) => {
    const wanted = Number.parseInt(name, 10);
    return Math.max(
      0,
      labels.findLastIndex((label) => Number.parseInt(label, 10) <= wanted),
    );
  },
};

/** The wheels that a choice of names leads through. */
export function linkedWheels(
  entries: readonly WheelEntry[],
  names: readonly string[],
  standIn: StandIn = 'first',
) {
  const wheels: { labels: string[]; index: number }[] = [];
  let level = entries;
  while (level.length > 0) {
    const labels = level.map(nameOf);
    const name = names[wheels.length] ?? '';
    const found = labels.indexOf(name);
    const index = found >= 0 ? found : standIns[standIn](labels, name);
    wheels.push({ labels, index });
    const chosen = level[index];
    const children = typeof chosen === 'object' ? chosen.children : [];
    level = typeof children === 'function' ? children() : children;
  }
  return wheels;
}

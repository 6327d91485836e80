/** An entry of a wheel; its children fill the next wheel. */
export type WheelEntry = string | { name: string; children: readonly WheelEntry[] };

const nameOf = (entry: WheelEntry) => (typeof entry === 'string' ? entry : entry.name);

/** The wheels that a choice of names leads through. A wheel that lacks its name stands at its first entry, or its last. */
export function linkedWheels(
  entries: readonly WheelEntry[],
  names: readonly string[],
  standIn: 'first' | 'last' = 'first',
) {
  const wheels: { labels: string[]; index: number }[] = [];
  let level = entries;
  while (level.length > 0) {
    const labels = level.map(nameOf);
    const found = labels.indexOf(names[wheels.length] ?? '');
    const index = found >= 0 ? found : standIn === 'last' ? labels.length - 1 : 0;
    wheels.push({ labels, index });
    const chosen = level[index];
    level = typeof chosen === 'object' ? chosen.children : [];
  }
  return wheels;
}

/** An entry of a wheel; its children fill the next wheel. */
export type WheelEntry = string | { name: string; children: readonly WheelEntry[] };

const nameOf = (entry: WheelEntry) => (typeof entry === 'string' ? entry : entry.name);

/** The wheels that a choice of names leads through. A wheel without its name in the choice stands at its first entry. */
export function linkedWheels(entries: readonly WheelEntry[], names: readonly string[]) {
  const wheels: { labels: string[]; index: number }[] = [];
  let level = entries;
  while (level.length > 0) {
    const labels = level.map(nameOf);
    const index = Math.max(0, labels.indexOf(names[wheels.length] ?? ''));
    wheels.push({ labels, index });
    const chosen = level[index];
    level = typeof chosen === 'object' ? chosen.children : [];
  }
  return wheels;
}

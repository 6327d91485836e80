import { useState } from 'react';
import { linkedWheels, type StandIn, type WheelEntry } from './linkedWheels';

/** Wheels of which each fills the next one, and the names at which they stand. */
export function useLinkedWheels(
  entries: readonly WheelEntry[],
  selected: readonly string[],
  standIn?: StandIn,
) {
  const [names, setNames] = useState(selected);
  const wheelsAt = (known: readonly string[]) =>
    linkedWheels(entries, known, standIn).map(({ labels, index }) => ({
      labels,
      index,
      name: labels[index] ?? '',
    }));
  const wheels = wheelsAt(names);
  return {
    wheels,
    names: wheels.map(({ name }) => name),
    /** The wheels after it stay where they stand, if they still have that entry. */
    turn: (level: number, name: string) =>
      setNames((known) =>
        wheelsAt(known).map((wheel, i) => {
          if (i === level) return name;
          return i < level ? wheel.name : (known[i] ?? wheel.name);
        }),
      ),
    /** A wheel has stopped. On the way to March, February takes no 31st away; resting there, it does. */
    rest: () => setNames((known) => wheelsAt(known).map(({ name }) => name)),
  };
}

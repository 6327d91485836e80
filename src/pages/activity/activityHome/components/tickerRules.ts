export const SLOTS = 5;

export interface TickerPlace {
  /** How often the rows have moved up; each time the first slot comes back as the last row. */
  steps: number;
  /** The message in the last row. */
  last: number;
}

/** What stands in each slot, so that the rows keep their order also when the list changes while they roll. */
export function inSlots<Message>(messages: readonly Message[], { steps, last }: TickerPlace) {
  const lastRow = messages.length < SLOTS ? SLOTS - 1 : last % messages.length;
  return Array.from({ length: SLOTS }, (_, slot) => {
    const row = (slot + SLOTS - (steps % SLOTS)) % SLOTS;
    return messages.at(lastRow - (SLOTS - 1) + row);
  });
}

/** Props of a view that has the keyboard's focus: what its keys do, by their browser names. Phones have none. */
export type OnKeys = (actions: Record<string, () => void>) => object;

/** Props of a view in which no key presses a button. Phones have none. */
export type WithoutKeyPresses = object;

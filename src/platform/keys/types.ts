/** Props of a view that has the keyboard's focus: what its keys do, by their browser names. Phones have none. */
export type OnKeys = (actions: Record<string, () => void>) => object;

/**
 * Props of a view in which nothing can be pressed, by finger, mouse or key. A touch reaches what lies beneath it. Phones
 * do it by `pointerEvents` alone.
 */
export type WithoutPresses = object;

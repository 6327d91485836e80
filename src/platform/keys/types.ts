/** Props of a view that has the keyboard's focus: what its keys do, by their browser names. Phones have none. */
export type OnKeys = (actions: Record<string, () => void>) => object;

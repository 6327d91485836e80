/** Calls `onEscape` while the calling component is mounted and the user presses Escape. Phones have no such key. */
export type UseEscapeKey = (onEscape: (() => void) | undefined) => void;

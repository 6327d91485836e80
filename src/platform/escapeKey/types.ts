/**
 * Calls `onEscape` while the calling component is mounted and the user presses Escape; `true` consumes the press,
 * `false` leaves it to the overlay below. Phones have no such key.
 */
export type UseEscapeKey = (onEscape: () => boolean) => void;

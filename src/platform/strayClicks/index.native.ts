/** A phone's press ends where it began; only browsers need watching. */
export function swallowStrayClicks() {}

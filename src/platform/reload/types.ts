/**
 * Lets the browser ask before a reload or a closed tab throws away what was typed, for as long as `isAtStake` says that
 * there is something to lose. A phone app isn't reloaded.
 */
export type UseReloadQuestion = (isAtStake: () => boolean) => void;

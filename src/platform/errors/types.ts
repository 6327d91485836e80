/** Calls `onFatal` with each uncaught script error that ends the running app. */
export type WatchErrors = (onFatal: (error: Error) => void) => void;

export interface Steps {
  canGoBack(): boolean;
  goBack(): void;
}

/**
 * Lets the browser's back button do what a phone's does: close what lies above the page, then go one page back, and
 * leave the app only from the first page. Answers a function to call after each change of page. Phones need no help.
 */
export type WatchBrowserBack = (steps: Steps) => () => void;

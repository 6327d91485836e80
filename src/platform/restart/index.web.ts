let hasBegun = false;

/** Loads the whole app anew, as at a cold start. */
export function restartApp() {
  hasBegun = true;
  location.reload();
}

/** Nobody is asked whether to stay: after another tab's sign-out, pages would go on in a name that no longer holds. */
export const isRestarting = () => hasBegun;

/** A page can't close the tab that a person opened, so it leaves an empty one behind. */
export const exitApp = () => {
  window.close();
  location.replace('about:blank');
};

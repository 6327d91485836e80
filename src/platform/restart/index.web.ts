/** Loads the whole app anew, as at a cold start. */
export const restartApp = () => location.reload();

/** A page can't close the tab that a person opened, so it leaves an empty one behind. */
export const exitApp = () => {
  window.close();
  location.replace('about:blank');
};

const FADE_MS = 250;

/** A page's splash stays until it is taken away. */
export const keepSplash = () => {};

/** Takes the splash that the page was served with away. */
export function hideSplash() {
  const splash = document.getElementById('splash');
  if (!splash) return;
  splash.style.opacity = '0';
  // Whoever already presses what shines through means the page.
  splash.style.pointerEvents = 'none';
  setTimeout(() => splash.remove(), FADE_MS);
}

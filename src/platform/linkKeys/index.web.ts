/** A browser opens only its own links with the Enter key. What merely plays that role, such as a card, is clicked for it. */
export function openLinksByKey() {
  document.addEventListener('keydown', ({ key, target, repeat, isComposing }) => {
    if (key !== 'Enter' || repeat || isComposing || !(target instanceof HTMLElement)) return;
    if (target.matches('[role="link"]:not(a)')) target.click();
  });
}

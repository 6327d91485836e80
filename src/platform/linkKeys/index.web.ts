/** A browser opens only its own links with the Enter key. What merely plays that role, such as a card, is clicked for it. */
export function openLinksByKey() {
  document.addEventListener(
    'keydown',
    (event) => {
      const { key, target, repeat, isComposing } = event;
      if (key !== 'Enter' || repeat || isComposing || !(target instanceof HTMLElement)) return;
      if (!target.matches('[role="link"]:not(a)')) return;
      // The card keeps the key to itself, so it is heard on its way down; whoever forbids it does so after that.
      setTimeout(() => event.defaultPrevented || target.click());
    },
    true,
  );
}

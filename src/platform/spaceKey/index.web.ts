/** For a switch or a tick: the browser's space key presses it, where it would otherwise scroll the page. */
export const pressedBySpace = (press: () => void) => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== ' ') return;
    event.preventDefault();
    press();
  },
});

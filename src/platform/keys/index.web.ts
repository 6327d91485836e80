import type { OnKeys } from './types';

export const onKeys: OnKeys = (actions) => ({
  onKeyDown: (event: KeyboardEvent) => {
    const action = actions[event.key];
    if (!action) return;
    // Otherwise the same key would scroll the page.
    event.preventDefault();
    action();
  },
});

import type { OnKeys, WithoutKeyPresses } from './types';

export const onKeys: OnKeys = (actions) => ({
  onKeyDown: (event: KeyboardEvent) => {
    const action = actions[event.key];
    if (!action) return;
    // Otherwise the same key would scroll the page.
    event.preventDefault();
    action();
  },
});

export const withoutKeyPresses: WithoutKeyPresses = {
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
  },
};

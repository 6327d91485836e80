import type { OnKeys, WithoutPresses } from './types';

export const onKeys: OnKeys = (actions) => ({
  onKeyDown: (event: KeyboardEvent) => {
    const action = actions[event.key];
    if (!action) return;
    // Otherwise the same key would scroll the page.
    event.preventDefault();
    action();
  },
});

export const withoutPresses: WithoutPresses = {
  // The page's own styles find it by this: what lies deeper in it may take touches again.
  dataSet: { untouchable: '' },
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    event.stopPropagation();
  },
};

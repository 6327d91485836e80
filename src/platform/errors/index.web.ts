import type { WatchErrors } from './types';

export const watchErrors: WatchErrors = (onFatal) => {
  window.addEventListener('error', ({ error }) => {
    // Browsers also report harmless layout notices this way; those carry no error.
    if (error instanceof Error) onFatal(error);
  });
};

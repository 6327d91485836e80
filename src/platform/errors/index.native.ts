import type { WatchErrors } from './types';

interface ErrorUtils {
  setGlobalHandler(handler: (error: Error, isFatal?: boolean) => void): void;
}

export const watchErrors: WatchErrors = (onFatal) => {
  const { ErrorUtils } = globalThis as unknown as { ErrorUtils: ErrorUtils };
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (isFatal) onFatal(error);
  });
};

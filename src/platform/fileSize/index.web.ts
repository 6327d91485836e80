import type { FileSize } from './types';

export const fileSize: FileSize = async (uri) => {
  try {
    return (await (await fetch(uri)).blob()).size;
  } catch {
    return 0;
  }
};

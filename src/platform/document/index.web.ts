import type { DownloadDocument } from './types';

export const downloadDocument: DownloadDocument = async (url, name) => {
  const response = await fetch(url);
  // The page of an error is no document.
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await response.blob());
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 1000);
  return true;
};

import { download } from '../download';
import type { DownloadDocument } from './types';

export const downloadDocument: DownloadDocument = async (url, name) => {
  await download(url, name);
  return true;
};

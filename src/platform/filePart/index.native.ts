import type { AppendFile } from './types';

export const appendFile: AppendFile = async (form, file) => {
  // React Native reads the file itself while it sends the form.
  form.append('file', file as unknown as Blob);
};

import type { AppendFile, PostForm } from './types';

export const appendFile: AppendFile = async (form, { uri, type, name }) => {
  const content = await (await fetch(uri)).blob();
  form.append('file', new File([content], name, { type }));
};

export const postForm: PostForm = (url, form, options) =>
  fetch(url, { method: 'POST', body: form, ...options });

export interface FilePart {
  uri: string;
  type: string;
  name: string;
}
/** Adds a local file to a form as its part "file". */
export type AppendFile = (form: FormData, file: FilePart) => Promise<void>;

interface PostOptions {
  headers?: Record<string, string>;
  signal: AbortSignal;
}
/** Posts a form that holds a local file. */
export type PostForm = (
  url: string,
  form: FormData,
  options: PostOptions,
) => Promise<{ status: number; json(): Promise<unknown> }>;

export interface FilePart {
  uri: string;
  type: string;
  name: string;
}
/** Adds a local file to a form as its part "file". */
export type AppendFile = (form: FormData, file: FilePart) => Promise<void>;

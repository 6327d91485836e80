export interface Clipboard {
  read(): Promise<string>;
  /** Tells whether the text can be pasted now. */
  write(text: string): Promise<boolean>;
}

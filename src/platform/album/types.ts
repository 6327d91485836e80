export interface AlbumStore {
  /** Whether the app may add to the album; the user is asked when that is open. Nothing on other platforms. */
  requestPermission(): Promise<boolean | undefined>;
  /** Puts the file at an address or in Base64 text into the library; rejects when it can't be had or kept. */
  save(file: { url: string } | { base64: string }, name: string, albumName?: string): Promise<string>;
  /** A JPEG copy of a library picture, in the given size. */
  copyAsJpeg(uri: string, width: number, height: number): Promise<string>;
}

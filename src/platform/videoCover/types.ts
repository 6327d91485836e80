/** Makes a picture of a video, of its beginning or so many ms later, and gives its address; rejects when it can't be read. */
export type VideoCover = (uri: string, atMs?: number) => Promise<string>;

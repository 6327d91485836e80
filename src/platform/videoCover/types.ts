/** Makes a picture of the beginning of a video and gives its address; rejects when the video can't be read. */
export type VideoCover = (uri: string) => Promise<string>;

/** The size of a local file in bytes; 0 where the platform doesn't tell. */
export type FileSize = (uri: string) => Promise<number>;

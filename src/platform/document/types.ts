/**
 * Downloads a document to where the user finds it, and rejects when it can't be had. False where the system does that
 * on its own and tells of the end itself.
 */
export type DownloadDocument = (url: string, name: string) => Promise<boolean>;

/** Opens an address in the app that it belongs to; false when no such app is installed. */
export type OpenAppLink = (url: string) => Promise<boolean>;

/** A browser has no share SDK to wait for. */
export const initShareSdk = async (): Promise<void> => {};

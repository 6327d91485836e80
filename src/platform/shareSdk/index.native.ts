/** The share SDK; WeChat is registered once it is ready. No library offers it to this build yet. */
export const initShareSdk = async (): Promise<void> => {};

/** A browser offers a page no way to its settings. */
export const openAppSettings = async () => {};

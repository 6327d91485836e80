/** A browser shows a page no settings, but asks for the notifications that the user wants to switch on there. */
export const openAppSettings = async () => {
  if ('Notification' in window && Notification.permission === 'default')
    await Notification.requestPermission();
};

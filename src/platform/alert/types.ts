export interface AlertButton {
  text: string;
  onPress?: () => void;
}
/** The system's own alert: it stands even when nothing of the app can be drawn any more. */
export type ShowAlert = (title: string, message: string, buttons: AlertButton[]) => void;

/** A note that needs no answer: the system's short notice on Android, an alert with one button elsewhere. */
export type SystemToast = (text: string, duration?: number) => void;

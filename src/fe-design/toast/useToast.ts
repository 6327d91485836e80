import { Toast } from '@/fe-design/toast/Toast';

const show = (type?: string) => (content: string) => {
  // A text that can't be measured can't be shown either; the page goes on.
  Toast.middle({ content, type }).catch(() => {});
};

const toasts = {
  toast: show(),
  toastSuccess: show('success'),
  toastError: show('error'),
  toastWarn: show('warn'),
  /** For what would contradict the last toast while it still stands there. */
  toastHide: () => Toast.hide(),
};

/** Short feedback after an action. The functions never change. */
export const useToast = () => toasts;

/*
 * Builds an alert as a modal `dialog` at the end of the page and takes it out again when one of
 * its buttons is pressed. A notice is the same dialog with an empty message and a single button;
 * the duration is ignored.
 */
import type { ShowAlert, SystemToast } from './types';

// Plain page elements: react-native-web has no alert, and the browser's own one can't name its button.
export const showAlert: ShowAlert = (title, message, buttons) => {
  const dialog = document.createElement('dialog');
  dialog.style.cssText =
    'border:0;border-radius:14px;padding:20px;width:280px;box-sizing:border-box;font:15px/1.5 sans-serif;text-align:center';
  const heading = document.createElement('strong');
  // Set as text, so markup in a title or message is shown and not interpreted.
  heading.textContent = title;
  heading.style.cssText = 'display:block;margin-bottom:8px';
  const text = document.createElement('p');
  text.textContent = message;
  text.style.cssText = 'white-space:pre-wrap;word-break:break-word;font-size:13px;color:#444';
  dialog.append(heading);
  if (message) dialog.append(text);
  for (const { text: label, onPress } of buttons) {
    const button = document.createElement('button');
    button.textContent = label;
    button.style.cssText = 'border:0;background:none;color:#ff8d1a;font:600 16px sans-serif;padding:8px 20px';
    button.onclick = () => {
      // The dialog goes first, so it is gone even if the handler throws or opens another alert.
      dialog.remove();
      onPress?.();
    };
    dialog.append(button);
  }
  // The Escape key would otherwise close the dialog without any button's handler having run.
  dialog.oncancel = (event) => event.preventDefault();
  document.body.append(dialog);
  // `showModal` throws for a dialog that isn't in the document yet, hence the order.
  dialog.showModal();
};

export const systemToast: SystemToast = (text) => showAlert(text, '', [{ text: '好' }]);

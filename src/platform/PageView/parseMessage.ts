/** Hands a page's message on, unless it isn't JSON. */
export function parseMessage(text: unknown, hear?: (message: unknown) => void) {
  let message: unknown;
  try {
    message = JSON.parse(String(text));
  } catch {
    return;
  }
  hear?.(message);
}

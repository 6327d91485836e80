/** Clocks that nobody has set by hand differ by less. */
const SAME_MS = 10_000;

let aheadMs = 0;

/** Takes the time at which the server has answered a call: somewhere between sending it and now, if the clocks agree. */
export function compareClocks(date: string | null, sentAt: number) {
  const answeredAt = Date.parse(date ?? '');
  // Browsers keep it from the page unless the server allows it.
  if (Number.isNaN(answeredAt)) return;
  const [beforeMs, afterMs] = [answeredAt - sentAt, answeredAt - Date.now()];
  if (beforeMs < -SAME_MS) aheadMs = beforeMs;
  else aheadMs = afterMs > SAME_MS ? afterMs : 0;
}

/** The time by the server's clock, for what ends by that one, as an order does or a sign-in. */
export const serverNow = () => Date.now() + aheadMs;

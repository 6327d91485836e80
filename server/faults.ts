import type { EndpointName } from '../src/services/api/endpoints';

export interface Fault {
  function: EndpointName;
  delayMs?: number;
  errorCode?: number;
  /** The answer gets lost. */
  drop?: boolean;
  /** How many calls it hits; every one when missing. */
  times?: number;
}

let faults: Fault[] = [];

export const addFault = (added: Fault) => {
  faults = [...faults.filter((known) => known.function !== added.function), { ...added }];
};

export const clearFaults = () => {
  faults = [];
};

/** Slows, refuses or loses a reply as a test has asked; nothing when the call goes on. */
export async function fault(names: EndpointName[]): Promise<Response | undefined> {
  const hit = faults.find((known) => names.includes(known.function) && known.times !== 0);
  if (!hit) return undefined;
  if (hit.times) hit.times--;
  if (hit.delayMs) await new Promise((resolve) => setTimeout(resolve, hit.delayMs));
  if (hit.drop) return new Response(null, { status: 503 });
  return hit.errorCode ? Response.json({ errorCode: hit.errorCode, msg: '服务繁忙，请稍后再试' }) : undefined;
}

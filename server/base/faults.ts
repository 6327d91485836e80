import type { EndpointName } from '../../src/shared/api/endpoints';

export interface Fault {
  function: EndpointName;
  delayMs?: number;
  errorCode?: number;
  /** The call counts, but its answer gets lost. */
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

/** Slows or refuses a call, or loses its reply, as a test has asked. */
export async function withFault(
  names: EndpointName[],
  answer: () => Response | Promise<Response>,
): Promise<Response> {
  const hit = faults.find((known) => names.includes(known.function) && known.times !== 0);
  if (!hit) return answer();
  if (hit.times) hit.times--;
  if (hit.delayMs) await new Promise((resolve) => setTimeout(resolve, hit.delayMs));
  if (hit.errorCode) return Response.json({ errorCode: hit.errorCode, msg: '服务繁忙，请稍后再试' });
  const reply = await answer();
  return hit.drop ? new Response(null, { status: 503 }) : reply;
}

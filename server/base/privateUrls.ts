import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { tables } from './store';
import { HOUR_MS } from './times';
import { absolute, withoutHost } from './urls';

// An app shows pictures without saying who looks at them. So the address of a private one carries a pass, which is given
// only to whoever may see it, and ends: "/private/<pass>/<name>". It is stored without one: "/private/<name>".

/** From one to two hours, so that a form can stay open for a while. Until the next full hour an address stays as it is. */
const endOfPass = () => (Math.ceil(Date.now() / HOUR_MS) + 1) * HOUR_MS;
const key = randomBytes(32);

function passFor(name: string, until: number) {
  const signature = createHmac('sha256', key).update(`${name} ${until}`).digest('base64url');
  return `${until}.${signature}`;
}

export function isPassFor(name: string, pass: string): boolean {
  const until = Number.parseInt(pass, 10);
  const [given, expected] = [Buffer.from(pass), Buffer.from(passFor(name, until))];
  return given.length === expected.length && timingSafeEqual(given, expected) && Date.now() < until;
}

/** The address of a stored picture for somebody who may see it now. */
export const absolutePrivate = (path: string): string =>
  absolute(
    path.replace(
      /^\/private\/(?=[^/]+$)/,
      (start) => `${start}${passFor(path.slice(start.length), endOfPass())}/`,
    ),
  );

/** How such an address is stored when an app sends it back. */
export const withoutPass = (address: string): string =>
  withoutHost(address).replace(/^\/private\/[^/]+\/(?=[^/]+$)/, '/private/');

/** Whether somebody may send this address: whoever else knows a private picture's name gets no new pass by naming it. */
export const mayName = (userId: number, path: string) =>
  !path.startsWith('/private/') ||
  tables.privatePictures.has({ name: path.slice('/private/'.length), userId });

import type { IncomingHttpHeaders } from 'node:http';
import { settings } from './settings';

const THIS_MACHINE = /^(?:localhost|127(?:\.\d+){3}|\[::1\])$/;
/** An address by number can't be a foreign name that was made to lead here. */
const BY_NUMBER = /^(?:\d+(?:\.\d+){3}|\[[\da-f:.]+\])$/i;

const hostnameOf = (url: string): string => (URL.canParse(url) ? new URL(url).hostname : '');

const isOurs = (hostname: string) =>
  hostname !== '' && (THIS_MACHINE.test(hostname) || hostname === hostnameOf(settings.publicUrl));

/**
 * Whether a request may come from where it says: other websites, open in the developer's browser, must neither read the
 * app's source nor call the API. Native apps send no origin.
 */
export function isWelcome(headers: IncomingHttpHeaders): boolean {
  const hostname = hostnameOf(`http://${headers.host}`);
  if (!isOurs(hostname) && !BY_NUMBER.test(hostname)) return false;
  const { origin, 'sec-fetch-site': site, 'sec-fetch-mode': mode, 'sec-fetch-dest': use } = headers;
  // A foreign page can show a picture, but not read it: the text editor stands in a frame that counts as foreign.
  if (use === 'image' && mode === 'no-cors') return true;
  // A page can hide its name behind the origin "null".
  if (origin) return hostnameOf(origin) === hostname || isOurs(hostnameOf(origin));
  // A foreign page loads a script without naming itself; a link to the app is fine.
  return site !== 'cross-site' || mode === 'navigate';
}

import { expect, it } from 'vitest';
import { isWelcome } from './guard';

const host = 'localhost:4000';
it.each<[string, Parameters<typeof isWelcome>[0], boolean]>([
  ['the app in a browser', { host, origin: 'http://localhost:4000', 'sec-fetch-site': 'same-origin' }, true],
  ['a phone in the same network', { host: '192.168.1.20:4000' }, true],
  [
    'a browser that calls this machine by its number',
    { host: '192.168.1.20:4000', origin: `http://${host}` },
    true,
  ],
  [
    'a link from a foreign page',
    { host, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'navigate' },
    true,
  ],
  ['a call from a foreign page', { host, origin: 'https://evil.example' }, false],
  ['a call from a page that hides its name', { host, origin: 'null' }, false],
  ["a call from another machine's page", { host, origin: 'http://192.168.1.66' }, false],
  [
    'a script tag of a foreign page',
    { host, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'no-cors' },
    false,
  ],
  [
    'a picture in the text editor, whose frame counts as foreign',
    {
      host,
      origin: 'null',
      'sec-fetch-site': 'cross-site',
      'sec-fetch-mode': 'no-cors',
      'sec-fetch-dest': 'image',
    },
    true,
  ],
  ['a foreign name that leads here', { host: 'evil.example:4000' }, false],
])('%s', (_name, headers, isLetIn) => expect(isWelcome(headers)).toBe(isLetIn));

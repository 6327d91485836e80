import { expect, it } from 'vitest';
import { BackEnd } from './test/backEnd';

const backEnd = await BackEnd.forTests();

it('takes a control call without a body, as one types it', async () => {
  const init = { method: 'POST', headers: { 'x-fenlo-dev': '1' } };
  expect((await fetch(`${backEnd.url}/_dev/reset`, init)).status).toBe(200);
});

import { expect, it } from 'vitest';
import { decodeQuery, encodeQuery } from './query';

const fields = { id: 0, flag: false, text: '', ids: [0], names: [''] };

it.each([
  ['a number', { id: 88 }, { id: 88 }],
  ['a refusal, which is no text', { flag: false }, { flag: false }],
  ['an empty text, which clears a field', { text: '' }, { text: '' }],
  ['digits that are a text', { text: '007' }, { text: '007' }],
  ['a list of one', { ids: [7] }, { ids: [7] }],
  ['a list with commas and signs', { names: ['a,b', '&=#'] }, { names: ['a,b', '&=#'] }],
  ['what is missing', { id: null, text: undefined }, {}],
  ['what the endpoint does not know', { other: 1 }, {}],
  ['a text in place of a number', { id: 'x' }, { id: undefined }],
  ['a number without an end', { id: '1e999' }, { id: undefined }],
  ['a text among numbers', { ids: [7, 'x'] }, { ids: [7] }],
])('carries %s', (_name, sent, received) => {
  expect(decodeQuery(new URLSearchParams(encodeQuery(sent)), fields)).toEqual(received);
});

import { expect, it } from 'vitest';
import { backgroundOf, encryptionCompanyName, encryptionName } from './bankCards';

it.each([
  [encryptionName, '欧阳小山', '***山'],
  [encryptionName, '野', '野'],
  [encryptionName, undefined, ''],
  [encryptionCompanyName, '深圳市山野文化有限公司', '深***野***限**'],
  [encryptionCompanyName, undefined, ''],
])('%o masks %s', (mask, name, masked) => expect(mask(name)).toBe(masked));

it('finds the ground of a bank by its whole name', () => {
  const grounds = ['招商银行', '民生银行', '浦发银行', '宁波银行'].map(backgroundOf);
  expect(new Set(grounds).size).toBe(4);
  expect([backgroundOf('银行'), backgroundOf('')]).toEqual([undefined, undefined]);
});

import { test as browserTest, expect } from '../fixtures';
import { type Kept, Phone, type Platform } from './Phone';

/** Who has signed in on a phone before, and the community that they run there. */
interface Owner {
  userId: number;
  communityId?: number;
}

interface Phones {
  /** Turns a phone on: a new one, that of somebody who is signed in, or one that was on before. */
  turnOn(platform: Platform, owner?: Owner | Kept): Promise<Phone>;
}

/** Where the phones' bundles look for the back end unless they are told another address. */
const BUILT_FOR = 'http://localhost:4000';
const KEY = '0123456789abcdef';

export const test = browserTest.extend<Phones>({
  turnOn: async ({ backEnd }, use) => {
    const phones: Phone[] = [];
    const keptBy = async ({ userId, communityId }: Owner): Promise<Kept> => {
      const values = new Map(await backEnd.storedSignIn(userId, communityId, BUILT_FOR));
      return { stores: new Map([['fenlo', { key: KEY, values }]]), secrets: new Map([['storeKey', KEY]]) };
    };
    await use(async (platform, owner) => {
      const kept = owner && 'userId' in owner ? await keptBy(owner) : owner;
      const phone = new Phone(platform, backEnd.url, kept);
      phones.push(phone);
      return phone;
    });
    for (const phone of phones) phone.turnOff();
    expect(phones.flatMap(({ errors }) => errors)).toEqual([]);
  },
});

export { expect };

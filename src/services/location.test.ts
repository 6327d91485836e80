/*
 * Checks where a position comes from when the phone gives none, and what each system does about a
 * missing permission. The platform modules are replaced by one `phone` object: a test sets its
 * states, answers and position, and reads in `did` the steps that were taken, in their order.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { PermissionState } from '@/platform/permissions/types';
import { appGlobals } from '@/services/storage/appGlobals';
import { getLocation, getLocationSoon, locationPermissions, openLocationSetting } from './location';

/**
 * Hoisted because `vi.mock` calls are moved above the imports, and their factories need this
 * object by then.
 */
const phone = vi.hoisted(() => ({
  isIOS: true,
  isWeb: false,
  states: [] as unknown[],
  answers: [] as unknown[],
  position: (): unknown => undefined,
  did: [] as string[],
}));
vi.mock('@/platform/device', () => phone);
vi.mock('@/platform/permissions', () => ({
  locationPermission: {
    check: async () => phone.states,
    request: async () => {
      phone.did.push('ask');
      return phone.answers;
    },
  },
}));
vi.mock('@/platform/appSettings', () => ({ openAppSettings: async () => phone.did.push('settings') }));
vi.mock('@/platform/location', () => ({
  locationService: {
    current: async () => {
      phone.did.push('locate');
      return phone.position();
    },
  },
}));

const here = { longitude: 1, latitude: 2, city: '深圳市' };
const there = { longitude: 3, latitude: 4, city: '广州市' };
const lost = () => {
  throw new Error('no signal');
};

beforeEach(() => {
  Object.assign(phone, {
    isIOS: true,
    isWeb: false,
    states: ['granted'],
    answers: ['granted'],
    position: lost,
    did: [],
  });
  // Known positions live in this shared object and would otherwise pass from one test to the next.
  Object.assign(appGlobals, { lastLocationData: null, defaultLocation: null });
  vi.stubGlobal('fetch', async () => {
    phone.did.push('server');
    return new Response(JSON.stringify({ errorCode: 10000, msg: '', data: there }));
  });
});

it('asks three times, then takes the last position, then the city of the server', async () => {
  expect(await getLocation()).toEqual(there);
  expect(phone.did).toEqual(['locate', 'locate', 'locate', 'server']);
  // The server's city is kept after the first time, so a second failure does not ask for it again.
  await getLocation();
  expect(phone.did.filter((step) => step === 'server')).toHaveLength(1);

  phone.position = () => here;
  await getLocation();
  phone.position = lost;
  expect(await getLocation()).toEqual(here);
  // Without leave to use the last position the answer is undefined, although both a position and
  // the server's city are known by now.
  expect(await getLocation({ lastLocation: false })).toBeUndefined();
});

it('stops asking at the first position', async () => {
  // `did` already holds the current attempt: at the first its length is 1 and the signal is lost,
  // at the second it is 2 and the position comes.
  phone.position = () => (phone.did.length < 2 ? lost() : here);
  expect(await getLocation()).toEqual(here);
  expect(phone.did).toEqual(['locate', 'locate']);
});

it('forgets where an Android phone was', async () => {
  phone.isIOS = false;
  phone.position = () => here;
  await getLocation();
  phone.position = lost;
  // With the server's city ruled out, only a remembered position could answer, and on Android none
  // is kept.
  expect(await getLocation({ defaultLocationByAPI: false })).toBeUndefined();
});

it('gives nothing at all without the permission', async () => {
  phone.states = ['denied'];
  // Even a position known from before is withheld, and neither phone nor server is asked.
  appGlobals.lastLocationData = here;
  expect(await getLocation()).toBeUndefined();
  expect(phone.did).toEqual([]);
});

it.each([
  ['the last position', here],
  ['none where there was no other', undefined],
])('keeps no page waiting for a phone that finds no signal: it takes %s', async (_name, last) => {
  vi.useFakeTimers();
  // Never settles, so only a time limit inside `getLocationSoon` can end the wait, and it must do
  // so within the second that passes below.
  phone.position = () => new Promise(() => {});
  appGlobals.lastLocationData = last ?? null;
  const answer = vi.fn();
  void getLocationSoon().then(answer);
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();
  expect(answer.mock.calls).toEqual([[last]]);
});

const [granted, denied, blocked]: PermissionState[] = ['granted', 'denied', 'blocked'];

// Each row gives the states found, the answers to asking, and the expected steps. Android has two
// permissions: one already granted is enough to go to the settings, and after asking only
// "blocked" leads there. A blocked browser gets neither step.
it.each([
  ['iOS', [denied], [granted], ['ask']],
  ['iOS', [blocked], [], ['settings']],
  ['Android', [granted, granted], [], ['settings']],
  ['Android', [denied, granted], [], ['settings']],
  ['Android', [denied, denied], [denied, denied], ['ask']],
  ['Android', [denied, denied], [blocked, blocked], ['ask', 'settings']],
  ['a browser', [blocked], [], []],
  ['a browser', [denied], [blocked], ['ask']],
])('on %s with %o answered by %o it does %o', async (system, states, answers, did) => {
  Object.assign(phone, { isIOS: system === 'iOS', isWeb: system === 'a browser', states, answers });
  await openLocationSetting();
  expect(phone.did).toEqual(did);
});

// Every permission must be granted: one of two is not enough. The first row has no answers, since
// what is already granted suffices.
it.each([
  [[granted, granted], [], true],
  [[denied, denied], [granted, granted], true],
  [[denied, denied], [denied, granted], false],
])('with %o answered by %o the permission is %o', async (states, answers, isAllowed) => {
  Object.assign(phone, { isIOS: false, states, answers });
  expect(await locationPermissions()).toBe(isAllowed);
});

import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { navigationRef } from '@/navigation/navigationRef';
import type { OpenedNotification } from '@/platform/push/types';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { Line } from '@/services/socket/fakeLine';
import { storageService } from '@/services/storage/storageService';
import { mount, press } from '@/testing/render';
import { useJPush } from './useJPush';

const service = vi.hoisted(() => ({
  did: [] as string[],
  opened: new Set<(notification: unknown) => void>(),
  bound: new Set<(code: number) => void>(),
}));
vi.mock('@/platform/push', () => {
  const listenTo = (listeners: Set<unknown>) => (listener: unknown) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  return {
    push: {
      onNotification: listenTo(service.opened),
      onAliasResult: listenTo(service.bound),
      setAlias: (alias: string) => service.did.push(`bind ${alias}`),
      deleteAlias: () => service.did.push('unbind'),
      getRegistrationID: async () => 'phone',
      clearBadge: () => service.did.push('clear'),
    },
  };
});

const { get, set } = appStore;
const MESSAGES = { screen: 'Message' };
const passed = (ms: number) => act(async () => vi.advanceTimersByTimeAsync(ms));
let page: { unmount: () => Promise<void> };
let went: unknown[];
/** The pages that the navigator knows of. */
let routeNames: string[];
/** Answers of the back end by path, or promises of them; a call without one gets no reply. */
let replies: Record<string, unknown>;

function signIn() {
  set(globalAtoms.Token, 't');
  set(globalAtoms.UserId, 7);
  set(globalAtoms.TokenTimeout, Date.now() + 3_600_000);
}

async function tap(extras: OpenedNotification['extras'], notificationEventType = 'notificationOpened') {
  await act(async () => {
    for (const listener of service.opened) listener({ notificationEventType, extras });
  });
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', Line);
  replies = {};
  vi.stubGlobal('fetch', async (url: string) => {
    const path = Object.keys(replies).find((part) => url.includes(part));
    if (!path) throw new TypeError('Failed to fetch');
    return new Response(JSON.stringify({ errorCode: 10000, msg: '', data: await replies[path] }));
  });
  went = [];
  routeNames = ['Tab', 'MainTab'];
  vi.spyOn(navigationRef, 'getRootState').mockImplementation(
    () => ({ routeNames }) as ReturnType<typeof navigationRef.getRootState>,
  );
  vi.spyOn(navigationRef, 'dispatch').mockImplementation((action) => {
    const { name, params, routes } = (action as { payload: Record<string, unknown> }).payload;
    went.push(routes ?? [{ name, params }]);
  });
  service.did.length = 0;
  storageService.clearAll();
  set(globalAtoms.Token, '');
  signIn();
  page = await mount(() => useJPush(navigationRef));
  await act(async () => eventBus.emit('privacy_check', { hasPermission: true }));
  await vi.waitFor(() => expect(service.opened.size).toBe(1));
});
afterEach(async () => {
  await page.unmount();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('binds the user to the phone after twenty seconds, and never after the sign-out', async () => {
  await passed(19_000);
  expect(service.did).toEqual([]);
  await passed(1000);
  expect(service.did).toEqual(['bind 7']);

  replies.deleteTags = null;
  await act(async () => {
    for (const answer of service.bound) answer(6014);
  });
  await passed(20_000);
  expect(service.did).toEqual(['bind 7', 'bind 7']);

  // The answer to this call comes when nobody is signed in any more.
  const [answer] = service.bound;
  await act(async () => {
    answer?.(6027);
    set(globalAtoms.Token, '');
  });
  await passed(60_000);
  expect(service.did).toEqual(['bind 7', 'bind 7', 'unbind']);
  expect([service.opened.size, service.bound.size]).toEqual([0, 0]);
});

it.each([
  ['a chat', { jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_CHAT' }, 1],
  ['a notice', { jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_NOTIFY' }, 0],
])('leads %s to its part of the message tab', async (_name, extras, CmessageTopBarIndex) => {
  await tap(extras);
  expect(went).toEqual([[{ name: 'Tab', params: { ...MESSAGES, params: { CmessageTopBarIndex } } }]]);
});

it('ignores a notification that only arrived, or says nothing it knows', async () => {
  await tap({ jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_CHAT' }, 'notificationArrived');
  await tap({ jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_OTHER' });
  await tap(undefined);
  expect(went).toEqual([]);
});

const forCommunity = { jPushClientType: 'TYPE_BUSINESS', jPushMsgType: 'TYPE_CHAT', communityId: '3' };

it('asks before it changes sides, and jumps once the community is set', async () => {
  replies = {
    getSwitchInfoByCommunityId: { communityId: 3 },
    switchToken: { token: 'b3', tokenActivityTimeout: Date.now() + 3_600_000 },
  };
  await tap(forCommunity);
  expect(get(globalAtoms.UserType)).toBe(1);
  await press('确定');
  await passed(1000);
  expect([get(globalAtoms.UserType), get(globalAtoms.CommunityToB)]).toEqual([0, { communityId: 3 }]);
  expect(went).toEqual([[{ name: 'MainTab', params: MESSAGES }]]);

  await tap(forCommunity);
  expect(went).toHaveLength(2);
  await tap({ jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_CHAT' });
  expect(document.body.textContent).toContain('该消息需要切换为参与者身份进行查看。');
  await press('确定');
  await passed(1000);
  expect([get(globalAtoms.UserType), went.length]).toEqual([1, 3]);
});

it.each([
  ['the user side', 0, { jPushClientType: 'TYPE_CUSTOMER', jPushMsgType: 'TYPE_CHAT' }, 'Tab'],
  ['another community', 1, forCommunity, 'MainTab'],
])('jumps only once the tabs of %s are drawn', async (_name, side, extras, tabs) => {
  replies = {
    getSwitchInfoByCommunityId: { communityId: 3 },
    switchToken: { token: 'b3', tokenActivityTimeout: Date.now() + 3_600_000 },
  };
  await act(async () => set(globalAtoms.UserType, side));
  routeNames = ['Login'];
  await tap(extras);
  await press('确定');
  await passed(2000);
  expect(went).toEqual([]);
  routeNames = [tabs];
  await passed(100);
  expect(went).toMatchObject([[{ name: tabs, params: MESSAGES }]]);
});

it('ends on the business side when that is chosen while a change to the user side still waits', async () => {
  await act(async () => set(globalAtoms.UserType, 0));
  let answer = (_token: object) => {};
  replies = {
    getSwitchInfoByCommunityId: { communityId: 3 },
    switchToken: new Promise<object>((resolve) => (answer = resolve)),
  };
  void set(globalAtoms.UserType, 1);
  await tap(forCommunity);
  await press('确定');
  await passed(1000);
  answer({ token: 'b3', tokenActivityTimeout: Date.now() + 3_600_000 });
  await passed(1000);
  expect([get(globalAtoms.UserType), get(globalAtoms.CommunityToB)]).toEqual([0, { communityId: 3 }]);
});

it('stays where it is when the community can not be had', async () => {
  await act(async () => set(globalAtoms.UserType, 0));
  await tap(forCommunity);
  await press('确定');
  await passed(1000);
  expect([get(globalAtoms.CommunityToB), went]).toEqual([null, []]);
  expect(document.body.textContent).toContain('切换失败，请手动切换！');
});

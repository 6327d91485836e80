/*
 * Lets every mocked service note its start in `did`, and compares the notes with the order of the
 * steps. Two simultaneous calls must yield a single run.
 */
import { expect, it, vi } from 'vitest';
import { eventBus } from './eventBus';
import { initPrivacyServive } from './outsideServices';

/**
 * Hoisted because the `vi.mock` factories are moved above ordinary declarations and need this
 * array.
 */
const did = vi.hoisted(() => [] as string[]);
vi.mock('@/platform/device', () => ({ isAndroid: true }));
vi.mock('@/platform/shareSdk', () => ({ initShareSdk: async () => did.push('share') }));
vi.mock('@/platform/wechat', () => ({ wechat: { registerWeChat: () => did.push('WeChat') } }));
vi.mock('@/platform/privacyModule', () => ({ privacyModule: undefined }));
vi.mock('@/platform/push', () => ({
  push: {
    init: () => {
      // Thrown synchronously, after the note: the async wrapper around each step has to turn it
      // into a rejection that stops no later step.
      did.push('push');
      throw new Error('This build has no push.');
    },
    authorize: () => did.push('authorize'),
  },
}));
vi.mock('@/platform/orientation', () => ({ lockToPortrait: async () => did.push('portrait') }));
vi.mock('@/platform/location', () => ({ locationService: { start: async () => did.push('map') } }));

it('starts every service once and in order, also past one that fails', async () => {
  eventBus.on('privacy_check', ({ hasPermission }) => did.push(`consent ${hasPermission}`));
  await Promise.all([initPrivacyServive(), initPrivacyServive()]);
  await vi.waitFor(() => expect(did).toContain('map'));
  // WeChat registers only once the share promise has resolved, so its place among the others isn't
  // fixed and it is checked apart.
  expect(did.filter((step) => step !== 'WeChat')).toEqual([
    'share',
    'push',
    'authorize',
    'portrait',
    'consent true',
    'map',
  ]);
  expect(did).toContain('WeChat');
});

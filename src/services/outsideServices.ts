import { isAndroid } from '@/platform/device';
import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The user has agreed, and the outside services start. */
    privacy_check: { hasPermission: boolean };
  }
}

const settings = {
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID ?? '',
  universalLink: process.env.EXPO_PUBLIC_UNIVERSAL_LINK ?? '',
  jpushAppKey: process.env.EXPO_PUBLIC_JPUSH_APP_KEY ?? '',
};

/** Their code is loaded once the user has agreed, and not before. */
const load = () =>
  Promise.all([
    import('@/platform/shareSdk'),
    import('@/platform/wechat'),
    import('@/platform/privacyModule'),
    import('@/platform/push'),
    import('@/platform/orientation'),
  ]);

/** Starts the location and map service. */
export const mapInit = () =>
  import('@/platform/location').then(({ locationService }) => locationService.start());

let isStarted = false;

/** Starts what lies outside of the app, once, after the user has agreed. No service waits for another. */
export async function initPrivacyServive() {
  if (isStarted) return;
  isStarted = true;
  const modules = await load().catch(() => undefined);
  if (!modules) {
    // The next page that checks the consent tries again.
    isStarted = false;
    return;
  }
  const [{ initShareSdk }, { wechat }, { privacyModule }, { push }, { lockToPortrait }] = modules;
  const steps = [
    () => initShareSdk().then(() => wechat.registerWeChat(settings.wechatAppId, settings.universalLink)),
    () => isAndroid && privacyModule?.initJPush(),
    () => push.init({ appKey: settings.jpushAppKey, channel: 'dev', production: true }),
    () => push.authorize(true),
    lockToPortrait,
    () => eventBus.emit('privacy_check', { hasPermission: true }),
    mapInit,
  ];
  // One that this build lacks must not keep the others from starting.
  for (const step of steps) void (async () => step())().catch(() => {});
}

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

let isStarted = false;

/** Starts what lies outside of the app, once, after the user has agreed. Their code is loaded here and not before. */
export async function startOutsideServices() {
  if (isStarted) return;
  isStarted = true;
  const [{ initShareSdk }, { wechat }, { privacyModule }, { push }, { lockToPortrait }, { locationService }] =
    await Promise.all([
      import('@/platform/shareSdk'),
      import('@/platform/wechat'),
      import('@/platform/privacyModule'),
      import('@/platform/push'),
      import('@/platform/orientation'),
      import('@/platform/location'),
    ]);
  void initShareSdk().then(() => wechat.registerWeChat(settings.wechatAppId, settings.universalLink));
  if (isAndroid) privacyModule?.initJPush();
  push.init({ appKey: settings.jpushAppKey, channel: 'dev', production: true });
  push.authorize(true);
  void lockToPortrait();
  eventBus.emit('privacy_check', { hasPermission: true });
  locationService.start().catch(() => {});
}

import { openAppSettings } from '@/platform/appSettings';
import { isIOS, isWeb } from '@/platform/device';
import { locationService } from '@/platform/location';
import { locationPermission } from '@/platform/permissions';
import type { PermissionState } from '@/platform/permissions/types';
import { apiCatalogue, isOk } from '@/services/api';
import { appGlobals } from '@/services/storage/appGlobals';
import type { LocationInfo } from '@/shared/api/types';

const MOST_ATTEMPTS = 3;
const SOON_MS = 1000;

interface LocationOptions {
  /** Fall back at all when no current position is to be had. */
  lastLocation?: boolean;
  /** Within the fallback, use the server's default city. */
  defaultLocationByAPI?: boolean;
}

const isAllowed = (states: PermissionState[]) =>
  states.every((state) => state === 'granted' || state === 'limited');
const isGranted = (states: PermissionState[]) => states.every((state) => state === 'granted');
const isRefused = () => false;

export const locationPermissionsCheck = (): Promise<boolean> =>
  locationPermission.check().then(isAllowed, isRefused);

/** Asks the user only when the permission is missing. */
export async function locationPermissions(): Promise<boolean> {
  return (await locationPermissionsCheck()) || locationPermission.request().then(isGranted, isRefused);
}

/** What to do where `openPermissionSettings` can't help. */
export const ALLOW_IN_BROWSER = '请点击浏览器地址栏旁的图标，允许使用位置信息';

/** False in a browser: it has no such page, and would ask for notifications instead. */
export const openPermissionSettings = async () => {
  if (!isWeb) await openAppSettings();
  return !isWeb;
};

/**
 * Asks for the permission, or leads to the system's settings where asking no longer helps. False in a browser that has
 * refused it: there only the user can allow it, beside the page's address.
 */
export async function openLocationSetting(): Promise<boolean> {
  try {
    const states = await locationPermission.check();
    const canAsk = isIOS ? !states.includes('blocked') : states.every((state) => state === 'denied');
    if (!canAsk) return await openPermissionSettings();
    const answers = await locationPermission.request();
    if (!isIOS && answers.every((state) => state === 'blocked')) return await openPermissionSettings();
  } catch {
    // Without an answer of the permission service there is nothing to open.
  }
  return true;
}

/** Whether the system shows the app's notifications. The push service's code is loaded here and not before. */
export const notificationPermissions = (): Promise<boolean> =>
  import('@/platform/push').then(({ push }) => push.areNotificationsAllowed()).catch(isRefused);

/** What to do where `openNoticeSettings` can't help. */
export const ALLOW_NOTICES_IN_BROWSER = '请点击浏览器地址栏旁的图标，允许发送通知';

/** Leads to where the user allows notifications. False in a browser that has refused them: it asks only once. */
export async function openNoticeSettings(): Promise<boolean> {
  // Where the system can't open its settings, nothing happens.
  await openAppSettings().catch(() => {});
  return !isWeb || notificationPermissions();
}

async function fallback({ lastLocation = true, defaultLocationByAPI = true }: LocationOptions) {
  if (!lastLocation) return undefined;
  if (appGlobals.lastLocationData) return appGlobals.lastLocationData;
  if (!defaultLocationByAPI) return undefined;
  if (appGlobals.defaultLocation) return appGlobals.defaultLocation;
  const reply = await apiCatalogue.getCity();
  return isOk(reply) ? reply.data : undefined;
}

/** Where the user is; never fails. Without the permission nothing at all, not even a former position. */
export async function getLocation(options: LocationOptions = {}): Promise<LocationInfo | undefined> {
  if (!(await locationPermissionsCheck())) return undefined;
  for (let attempt = 0; attempt < MOST_ATTEMPTS; attempt++) {
    try {
      const position = await locationService.current();
      if (isIOS || isWeb) appGlobals.lastLocationData = position;
      return position;
    } catch {
      // The next attempt may succeed; after the last one the fallbacks decide.
    }
  }
  return fallback(options);
}

/**
 * For a page that waits for the position, but can do without: indoors a phone may look for it for many seconds. After
 * one, the last known position has to do, if there is any.
 */
export const getLocationSoon = (): Promise<LocationInfo | undefined> =>
  Promise.race([
    getLocation(),
    new Promise<LocationInfo | undefined>((resolve) =>
      setTimeout(() => resolve(appGlobals.lastLocationData ?? undefined), SOON_MS),
    ),
  ]);

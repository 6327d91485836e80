import { openAppLink } from '@/platform/appLink';
import { amapRoute } from '@/platform/navigationApps';
import { mapSettings } from '@/services/config';

export type NavigationApp = 'amap' | 'qqmap' | 'apple';

interface Destination {
  latitude: number;
  longitude: number;
  /** The place's name. */
  location: string;
  type: NavigationApp;
}

const START = '我的位置';

const missing: Record<NavigationApp, string> = {
  amap: '请安装高德地图',
  qqmap: '请安装腾讯地图',
  apple: '请安装Apple地图',
};

/** The apps read names as they are. Only what would end a name or begin the next value has to be written otherwise. */
const safe = (name: string) => name.replace(/[%&#]/g, encodeURIComponent);

export function navigationLink({ latitude, longitude, location, type }: Destination): string {
  const name = safe(location);
  switch (type) {
    case 'amap':
      return `${amapRoute}sid=&sname=${START}&did=&dlat=${latitude}&dlon=${longitude}&dname=${name}&dev=0&t=0`;
    case 'qqmap':
      return `qqmap://map/routeplan?type=drive&from=${START}&fromcoord=&to=${name}&tocoord=${latitude},${longitude}&referer=${mapSettings.tencentKey}`;
    case 'apple':
      return `https://${mapSettings.appleHost}?daddr=${name}&dirflg=d`;
  }
}

/** Hands a destination to a navigation app. Rejects with a text for the user when that isn't installed. */
export async function showLocation(destination: Destination): Promise<never> {
  const isOpened = await openAppLink(navigationLink(destination));
  if (!isOpened) throw missing[destination.type];
  // The user is in the other app now; callers only wait for a failure.
  return new Promise(() => {});
}

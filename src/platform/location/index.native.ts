import { isIOS } from '../device';
import type { LocationService } from './types';

const keys = {
  iosKey: process.env.EXPO_PUBLIC_AMAP_IOS_KEY ?? '',
  androidKey: process.env.EXPO_PUBLIC_AMAP_ANDROID_KEY ?? '',
};

// The library also draws maps; it is loaded when somebody first asks for a place.
const sdk = () => import('expo-gaode-map').then((library) => library.ExpoGaodeMapModule);

export const locationService: LocationService = {
  async start() {
    const map = await sdk();
    map.setPrivacyConfig({ hasShow: true, hasContainsPrivacy: true, hasAgree: true });
    map.initSDK(keys);
    map.setLocatingWithReGeocode(true);
  },
  async current() {
    const place = (await (await sdk()).getCurrentLocation()) as unknown as Record<string, string | number>;
    if (isIOS && Object.keys(place).length === 0) throw new Error('no position');
    return {
      longitude: Number(place.longitude),
      latitude: Number(place.latitude),
      city: String(place.city ?? ''),
      address: String(place.address ?? ''),
      district: String(place.district ?? ''),
      cityCode: String(place.cityCode ?? ''),
      poiName: String(place.poiName ?? ''),
    };
  },
};

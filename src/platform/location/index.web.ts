import { baseUrl } from '@/platform/backEnd';
import type { LocationService } from './types';

const LONGEST_WAIT_MS = 3000;
/** A browser may take long for a fresh position; one of the last minute does as well. */
const OLDEST_MS = 60_000;

interface Place {
  citycode: string;
  cityname: string;
  adname: string;
  address: string;
  name: string;
}

/** The nearest known place tells the city, as the map service does on phones. */
async function placeNear(longitude: number, latitude: number) {
  const reply = await fetch(`${baseUrl}/v5/place/around?location=${longitude},${latitude}&radius=50000`, {
    signal: AbortSignal.timeout(LONGEST_WAIT_MS),
  });
  const { pois = [] } = (await reply.json()) as { pois?: Place[] };
  const [nearest] = pois;
  if (!nearest) throw new Error('no known place near the position');
  const { citycode: cityCode, cityname: city, adname: district, address, name: poiName } = nearest;
  return { cityCode, city, district, address, poiName };
}

export const locationService: LocationService = {
  start: async () => {},
  async current() {
    const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, {
        timeout: LONGEST_WAIT_MS,
        maximumAge: OLDEST_MS,
      }),
    );
    const { longitude, latitude } = coords;
    return { longitude, latitude, ...(await placeNear(longitude, latitude)) };
  },
};

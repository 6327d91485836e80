/*
 * Finds places by name or around a position, and gives the user's own position the same
 * AddressInfo shape. Both lookups only differ in the path and fields they pass to search().
 */
import { mapSettings } from '@/services/config';
import type { AddressInfo, UserLocation } from './Map/types';

export const PAGE_SIZE = 15;
const RADIUS = 10000;

/** Asks the map vendor's service. Nothing comes back when it can't be reached, no places when it refuses. */
async function search(path: string, fields: Record<string, string | number>) {
  const query = new URLSearchParams({
    key: mapSettings.searchKey,
    page_size: String(PAGE_SIZE),
    ...Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, String(value)])),
  });
  try {
    const reply = await fetch(`${mapSettings.searchUrl}/v5/place/${path}?${query}`);
    const { status, pois } = (await reply.json()) as { status?: string; pois?: AddressInfo[] };
    // An empty list stays a list, so a search without hits can be told from a refused one.
    return { places: status === '1' && Array.isArray(pois) ? pois : undefined };
  } catch {
    // A reply that isn't JSON ends here too.
    return undefined;
  }
}

export const placesByName = (keywords: string, page: number, { cityCode }: UserLocation) =>
  search('text', { keywords, region: cityCode, page_num: page });

export const placesAround = ({ longitude, latitude }: UserLocation) =>
  search('around', { keywords: '', location: `${longitude},${latitude}`, radius: RADIUS, page_num: 1 });

/** The user's own position as a place to choose. */
export const OWN_POSITION = -1;
/**
 * Longitude comes first, as MapPicker's choose() expects when it splits the text.
 */
export const ownPlace = ({ longitude, latitude, ...texts }: UserLocation): AddressInfo => ({
  id: OWN_POSITION,
  name: texts.name,
  address: texts.address,
  location: `${longitude},${latitude}`,
  cityname: texts.cityname,
  adname: texts.adname,
});

import { px } from '@/fe-design/px';
import type { RegionListItem } from '@/shared/api/types';
import { validate } from '@/shared/validate';

/** A line of the list: a city, or the letter above its cities. */
export interface CityRow extends RegionListItem {
  type: 'ITEM';
  __itemHeight: number;
}

const CITY_HEIGHT = px(40);
const LETTER_HEIGHT = px(35);

export const isCity = ({ id }: RegionListItem) => !!id;

export const toRows = (regions: RegionListItem[]): CityRow[] =>
  regions.map((region) => ({
    ...region,
    type: 'ITEM',
    __itemHeight: isCity(region) ? CITY_HEIGHT : LETTER_HEIGHT,
  }));

/** By a part of the Chinese name, or by the first letter of its pinyin. */
export function searchCities(regions: readonly RegionListItem[], typed: string) {
  const text = typed.trim().toLowerCase();
  if (!text) return [];
  const cities = regions.filter(isCity);
  if (validate.chinese(text)) return cities.filter(({ name }) => name?.includes(text));
  return cities.filter(({ pinyin }) => pinyin.charAt(0).toLowerCase() === text);
}

import type { Handlers } from '../caller';
import { districtsOf, hotCities, provinces, regions } from '../cities';

export const places: Handlers<
  'getCity' | 'getCityVOList' | 'getRegionList' | 'getHotCitys' | 'getCityDistrictName'
> = {
  getCity: () => ({ longitude: 114.0579, latitude: 22.5431, city: '深圳市' }),
  getCityVOList: () => provinces,
  getRegionList: () => regions,
  getHotCitys: () => hotCities,
  getCityDistrictName: (_, { city }) => districtsOf(city ?? ''),
};

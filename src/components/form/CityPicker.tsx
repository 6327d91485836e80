import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { apiCatalogue, isOk } from '@/services/api';
import type { Province } from '@/shared/api/types';
import { WheelPicker } from './WheelPicker';

export interface CityPickerHandle {
  open(): void;
  close(): void;
}

interface Props {
  /** The province and city at which the wheels begin until others were chosen. A city can stand without its province. */
  initCity?: readonly string[];
  /** The relative width of the district wheel; without it only province and city are shown. */
  region?: number | boolean;
  /** Receives province, city and district, the last one also when its wheel isn't shown. */
  confirm(names: string[]): void;
  ref?: Ref<CityPickerHandle>;
}

/** "重庆" comes with a second entry for its counties, which isn't a city. */
const citiesOf = ({ name, city }: Province) => (name === '重庆' ? city.slice(0, 1) : city);

const provinceOf = (provinces: Province[], city: string) =>
  provinces.find((province) => province.city.some(({ name }) => name === city))?.name ?? '';

/** Picks a province, a city and a district. Draws nothing until it is opened. */
export function CityPicker({ initCity = [], region = 0, confirm, ref }: Props) {
  const [provinces, setProvinces] = useState<Province[]>([]);
  const [chosen, setChosen] = useState<string[]>();
  const [isOpen, setIsOpen] = useState(false);
  useImperativeHandle(ref, () => ({ open: () => setIsOpen(true), close: () => setIsOpen(false) }), []);

  useEffect(() => {
    void apiCatalogue.getCityVOList().then((reply) => {
      if (isOk(reply)) setProvinces(reply.data);
    });
  }, []);

  if (!isOpen) return null;
  const [province = '', city = ''] = chosen ?? initCity;
  return (
    <WheelPicker
      data={provinces.map((entry) => ({
        name: entry.name,
        children: citiesOf(entry).map(({ name, area }) => ({ name, children: area })),
      }))}
      selected={[province || provinceOf(provinces, city), city]}
      widths={[1, 1, Number(region)]}
      wheelNames={['省份', '城市', '区县']}
      onConfirm={(names) => {
        setIsOpen(false);
        setChosen(names);
        confirm(names);
      }}
      onCancel={() => setIsOpen(false)}
    />
  );
}

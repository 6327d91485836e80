import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useAppState } from '@/hooks/useAppState';
import { getLocation, locationPermissionsCheck } from '@/services/location';
import type { HomeLocation } from './contexts';
import { openingLocation } from './opening';

/** Finds the user's city, lets another one be picked, and looks again when the permission has come meanwhile. */
export function useHomeLocation() {
  const [locations, setLocations] = useState<HomeLocation | undefined>(() => openingLocation.arrived);
  const [isLocating, setIsLocating] = useState(!locations);
  const [isLocationPermissions, setIsLocationPermissions] = useState(!!locations);
  /** Counts the picked cities: a position that was asked for earlier doesn't replace one. */
  const picks = useRef(0);

  const locate = useMemoizedFn(async () => {
    const picksBefore = picks.current;
    setIsLocating(!openingLocation.arrived);
    const found = await (openingLocation.take() ?? getLocation({ lastLocation: true }));
    setIsLocating(false);
    if (!found) return;
    setIsLocationPermissions(true);
    setLocations((former) => (picks.current === picksBefore ? found : { ...found, city: former?.city }));
  });

  useEffect(() => void locate(), [locate]);

  /** After the user may have changed the permission. */
  const checkPermission = useMemoizedFn(async () => {
    if (!(await locationPermissionsCheck())) setIsLocationPermissions(false);
    else if (!isLocationPermissions && !isLocating) await locate();
  });
  useAppState({ onActive: checkPermission });

  const changeCity = useMemoizedFn((city: string) => {
    picks.current++;
    setLocations((former) => ({ ...former, city }));
  });

  return { locations, isLocating, isLocationPermissions, checkPermission, changeCity };
}

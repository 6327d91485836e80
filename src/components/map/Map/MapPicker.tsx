/*
 * Lets the user choose a place on a full-screen map and hands it to `pick` when they confirm. The
 * choice comes from two sources: locate() turns the device's position into a place, and choose()
 * takes one from the address search. Both store it in the `choice` ref, which the confirm button
 * reads, and move marker and map through goTo(). locate() runs on mount, on the app state hook's
 * signal and after a try at the settings that returned nothing true, so its answer may arrive late
 * and is checked against `isClosed` and `choice`.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { AddressSearch } from '@/components/map/AddressSearch';
import { ownPlace } from '@/components/map/places';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppState } from '@/hooks/useAppState';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { MapView } from '@/platform/map';
import type { MapPosition, MapViewHandle } from '@/platform/map/types';
import {
  ALLOW_IN_BROWSER,
  getLocation,
  locationPermissions,
  locationPermissionsCheck,
  openPermissionSettings,
} from '@/services/location';
import type { AddressInfo, UserLocation } from './types';
import { UserMarker } from './UserMarker';

interface Props {
  pick: (place?: AddressInfo) => void;
  close: () => void;
}

/**
 * The map opens here and stays until goTo() first moves it.
 */
const START = { latitude: 39.91095, longitude: 116.37296 };
/**
 * Fills every field, so the address search gets a complete location before one is found. Its 0/0
 * is not drawn as a marker, because `markerAt` stays undefined until `hasPermission` is true.
 */
const UNKNOWN: UserLocation = {
  latitude: 0,
  longitude: 0,
  address: '',
  cityCode: '',
  name: '',
  cityname: '',
  adname: '',
};

/** The user picks a place: where they are, or one that the search below the map finds. */
export default function MapPicker({ pick, close }: Props) {
  const { top } = useSafeAreaInsets();
  const { toastError, toastWarn } = useToast();
  const map = useRef<MapViewHandle>(null);
  const [hasPermission, setHasPermission] = useState(false);
  const [userLocation, setUserLocation] = useState(UNKNOWN);
  const [marker, setMarker] = useState<MapPosition>(UNKNOWN);
  // A ref, since nothing drawn depends on it and locate() has to see its newest value after
  // waiting. While it is undefined, confirming picks nothing.
  const choice = useRef<AddressInfo>(undefined);
  const isClosed = useRef(false);
  useHardwardPress(() => {
    close();
    return true;
  });

  // The pin and the visible section are separate: the state moves the first, the handle the
  // second. Before the map's handle exists only the pin is set.
  const goTo = (position: MapPosition) => {
    setMarker(position);
    map.current?.moveTo(position);
  };

  // The memoized function keeps one identity, so the effect below doesn't run again with each
  // render.
  const locate = useMemoizedFn(async () => {
    if (!(await locationPermissions())) return;
    // Remembers the object itself, to be compared by identity after the wait. If it was undefined
    // and the user picks a search result meanwhile, the two differ and the pin stays on that
    // result.
    const chosenBefore = choice.current;
    const position = await getLocation({});
    if (isClosed.current) return;
    setHasPermission(!!position);
    if (!position) return toastError('请确认是否开启定位权限');
    const { latitude, longitude, address = '', cityCode = '', poiName = '', city, district = '' } = position;
    const own = { latitude, longitude, address, cityCode, name: poiName, cityname: city, adname: district };
    // Set before the comparison below, so the search and the position button get the new position
    // even when the user's choice is kept.
    setUserLocation(own);
    // Whoever has chosen a place while the position was being found keeps it.
    if (choice.current !== chosenBefore) return;
    choice.current = ownPlace(own);
    goTo(own);
  });
  useEffect(() => {
    // The ref outlives a cleanup, so an effect that runs again has to reset it, or locate() would
    // drop its answers.
    isClosed.current = false;
    void locate();
    return () => {
      isClosed.current = true;
    };
  }, [locate]);
  useAppState({ onStateChange: () => void locate() });
  const toSettings = async () => {
    if (await openPermissionSettings()) return;
    // A browser doesn't tell when the user has allowed it there.
    await locate();
    if (!(await locationPermissionsCheck())) toastWarn(ALLOW_IN_BROWSER);
  };

  const choose = useMemoizedFn((place: AddressInfo) => {
    // "113.9,22.5" gives longitude 113.9 and latitude 22.5. The order is the reverse of the usual
    // spoken one, and ownPlace() writes it the same way.
    const [longitude = 0, latitude = 0] = place.location.split(',').map(Number.parseFloat);
    choice.current = place;
    goTo({ longitude, latitude });
  });

  return (
    <ModalView aria-label="选择位置" style={styles.screen}>
      <MapView
        ref={map}
        initialCenter={START}
        markerAt={hasPermission ? marker : undefined}
        Marker={UserMarker}
      />
      <LinearGradient
        colors={['rgba(0,0,0,0.5)', 'rgba(0,0,0,0)']}
        style={[styles.bar, { paddingTop: top + px(8) }]}
      >
        <Pressable role="button" aria-label="关闭" hitSlop={10} onPress={close}>
          <Icon name="$icon_page_close_white" size={20} />
        </Pressable>
        <Button
          title="确定"
          containerStyle={styles.confirm}
          textStyle={styles.confirmText}
          onPress={() => pick(choice.current)}
        />
      </LinearGradient>
      <Pressable
        role="button"
        aria-label="我的位置"
        style={styles.locate}
        onPress={() => hasPermission && goTo(userLocation)}
      >
        <Icon name="$icon_find_position" size={px(28)} />
      </Pressable>
      <AddressSearch
        userLocation={userLocation}
        hasPermission={hasPermission}
        onChooseAddress={choose}
        onSettings={() => void toSettings()}
      />
    </ModalView>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.ground },
  bar: {
    position: 'absolute',
    top: 0,
    width: '100%',
    paddingHorizontal: px(15),
    paddingBottom: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  confirm: { width: px(60), height: px(27) },
  confirmText: { fontSize: px(14) },
  locate: {
    position: 'absolute',
    right: 30,
    top: screenHeight / 2 - px(100),
    width: px(46),
    height: px(46),
    borderRadius: px(23),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
    boxShadow: '0 2px 8px rgba(0,0,0,0.12)',
  },
});

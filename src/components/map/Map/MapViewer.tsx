/*
 * Shows one given place on a full-screen map, with its name, its address if there is one, and a
 * button for the way there. The button opens an action sheet made from `apps`; an entry calls
 * navigateWith(), which hands the coordinates and name to showLocation(). The screen keeps no
 * state of its own, so what it draws follows from `place`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { IconBtnCommonBackWhite } from '@/components/form/outsideIcons';
import { type NavigationApp, showLocation } from '@/components/map/showLocation';
import { ModalView } from '@/components/overlays/ModalView';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { MapView } from '@/platform/map';
import { hasAppleMaps } from '@/platform/navigationApps';
import type { ShownAddress } from './types';
import { UserMarker } from './UserMarker';

/**
 * The order here is the order in the action sheet. Each `type` also selects the link and the
 * "please install" text in showLocation().
 */
const apps: { type: NavigationApp; label: string }[] = [
  { type: 'qqmap', label: '腾讯地图' },
  { type: 'amap', label: '高德地图' },
];
// Runs once, when the module loads. Inside the component the shared array would gain another entry
// with every render.
if (hasAppleMaps) apps.push({ type: 'apple', label: 'Apple地图' });

/** One place on the map, and the way there. */
export default function MapViewer({ place, close }: { place: ShownAddress; close: () => void }) {
  const { top, bottom } = useSafeAreaInsets();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { toastError } = useToast();
  useHardwardPress(() => {
    close();
    return true;
  });

  const navigateWith = (type: NavigationApp) => {
    // The name is optional in ShownAddress, but the link builder calls replace() on it and needs a
    // string.
    const { latitude, longitude, name = '' } = place;
    // This promise never resolves when the app opens, so it must not be awaited: the sheet would
    // stay open. It rejects with a text meant for the user, which goes straight to the toast.
    showLocation({ latitude, longitude, location: name, type }).catch(toastError);
    actionSheetHide();
  };
  // The index can serve as id because the list no longer changes once the module has loaded.
  const chooseApp = () =>
    actionSheetShow({
      actionItems: apps.map(({ type, label }, id) => ({ id, label, onPress: () => navigateWith(type) })),
      onCancel: actionSheetHide,
    });

  return (
    <ModalView aria-label="活动地址" style={styles.screen}>
      <MapView initialCenter={place} markerAt={place} Marker={UserMarker} />
      <View style={[styles.bar, { height: top + px(44), paddingTop: top }]}>
        <Pressable role="button" aria-label="返回" hitSlop={10} style={styles.back} onPress={close}>
          <IconBtnCommonBackWhite size={px(20)} color={colors.text} />
        </Pressable>
        <Text style={styles.title}>活动地址</Text>
      </View>
      <View style={[styles.card, { paddingBottom: bottom + px(20) }]}>
        <Text style={styles.name}>{place.name}</Text>
        {!!place.address && <Text style={styles.address}>{place.address}</Text>}
        <Button title="点击导航" containerStyle={styles.button} onPress={chooseApp} />
      </View>
    </ModalView>
  );
}

/**
 * The bar's height and top padding are set inline from the inset: top + px(44) less a padding of
 * top leaves px(44), in which the title is centred.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.ground },
  bar: {
    position: 'absolute',
    top: 0,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  back: { position: 'absolute', left: px(15), bottom: px(12) },
  title: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  card: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    minHeight: px(160),
    paddingTop: px(20),
    paddingHorizontal: px(20),
    borderTopLeftRadius: px(20),
    borderTopRightRadius: px(20),
    backgroundColor: colors.ground,
  },
  name: { ...textStyles.title, lineHeight: px(22) },
  address: { ...textStyles.note, marginTop: px(6), lineHeight: px(17) },
  button: { marginTop: px(20) },
});

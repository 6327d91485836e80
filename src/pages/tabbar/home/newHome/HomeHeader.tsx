import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { ALLOW_IN_BROWSER, getLocation, openLocationSetting } from '@/services/location';
import type { HomeLocation } from './contexts';

interface Props {
  city?: string;
  locations?: HomeLocation;
  /** A position has been found. */
  isLocationPermissions: boolean;
  isLocating: boolean;
  checkPermission: () => void;
  changeCity: (city: string) => void;
}

/** The city that the feed is for, the way to the search, and a hint while there is no position. */
export const HomeHeader = memo(function HomeHeader({
  city,
  isLocationPermissions,
  isLocating,
  checkPermission,
  changeCity,
}: Props) {
  const { top } = useSafeAreaInsets();
  const navigation = useNavigation();
  const { toastWarn } = useToast();

  const pickCity = () => {
    // Refreshes the last known position while the user chooses.
    void getLocation({ lastLocation: true });
    navigation.navigate('SelectCity', { getCity: changeCity });
  };

  // A browser asks beside the page, which so never learns by a return to it that the permission has come.
  const askForPermission = async () => {
    if (!(await openLocationSetting())) toastWarn(ALLOW_IN_BROWSER);
    checkPermission();
  };

  return (
    <View style={[styles.strip, { paddingTop: top }]}>
      <LinearGradient colors={['rgba(255, 141, 26, 0.2)', 'rgba(255, 141, 26, 0.01)']} style={styles.glow} />
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={`选择城市，当前${city || '定位中'}`}
          style={styles.city}
          onPress={pickCity}
        >
          <Icon name="$icon_home_location" size={14} />
          <Text numberOfLines={1} style={styles.cityName}>
            {city || '定位中'}
          </Text>
        </Pressable>
        <Pressable
          role="button"
          aria-label="搜索"
          style={styles.search}
          onPress={() => navigation.navigate('SearchView')}
        >
          <Icon name="$icon_home_search" size={16} />
          <Text style={styles.searchText}>搜索</Text>
        </Pressable>
      </View>
      {!isLocationPermissions && !isLocating && (
        <View style={styles.tip}>
          <View style={styles.triangle} />
          <Text style={styles.tipText}>开启定位权限，找到附近更多精彩活动。</Text>
          <Pressable role="button" aria-label="去开启" style={styles.open} onPress={askForPermission}>
            <Text style={styles.openText}>去开启</Text>
          </Pressable>
        </View>
      )}
    </View>
  );
});

const pill = {
  height: px(34),
  flexDirection: 'row',
  alignItems: 'center',
  borderRadius: px(17),
  backgroundColor: colors.ground,
} as const;

const styles = StyleSheet.create({
  strip: { width: '100%', zIndex: 1, backgroundColor: colors.groundPage },
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: px(100), pointerEvents: 'none' },
  row: { height: px(44), paddingHorizontal: px(15), flexDirection: 'row', alignItems: 'center' },
  city: { ...pill, width: px(80), justifyContent: 'center', gap: px(3) },
  cityName: { ...textStyles.strong, maxWidth: px(50) },
  search: { ...pill, flex: 1, marginLeft: px(12), paddingHorizontal: px(12), gap: px(6) },
  searchText: { fontSize: px(14), color: colors.textHint },
  tip: {
    width: px(345),
    height: px(40),
    marginTop: px(16),
    marginBottom: px(8),
    paddingHorizontal: px(12),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: px(6),
    backgroundColor: colors.groundMedia,
  },
  triangle: {
    position: 'absolute',
    top: -px(8),
    left: px(30),
    borderLeftWidth: px(10),
    borderRightWidth: px(10),
    borderBottomWidth: px(8),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: colors.text,
  },
  tipText: { fontSize: px(13), fontWeight: 'bold', color: colors.textOnDark },
  open: {
    paddingVertical: px(4),
    paddingHorizontal: px(8),
    borderRadius: px(4),
    backgroundColor: colors.ground,
  },
  openText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
});

/*
 * Draws the block with the user's located city and a strip of popular ones. Both are requested
 * once, when the block mounts, and each part fills in when its own answer arrives, in either
 * order. A tap on a city hands its name to the caller, which decides what follows. If no city
 * could be located, a button in its place opens an alert that leads to the position settings.
 */
import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { useHomeHeader } from '@/components/page/useHomeHeader';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { showAlert } from '@/platform/alert';
import { apiCatalogue, isOk } from '@/services/api';
import { getLocation } from '@/services/location';
import hotBadge from './hot-city.png';

interface Props {
  seelectCity: (city: { name: string }) => void;
}

/** The user's own city and the popular ones. */
export function HotCity({ seelectCity }: Props) {
  // Stays empty until a good reply comes, so the heading stands over an empty strip until then.
  const [hotCities, setHotCities] = useState<{ name: string }[]>([]);
  // While locating runs, this and hasFailed are both unset and neither button shows. The answer
  // sets them together, so exactly one button appears.
  const [located, setLocated] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  const { toastError } = useToast();
  const { openPositionSetting } = useHomeHeader();
  const explainFailure = () =>
    showAlert('定位', '定位失败', [{ text: '暂不' }, { text: '去设置', onPress: openPositionSetting }]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: both are asked for once.
  useEffect(() => {
    // Guards the toast alone: React ignores state set after unmounting, but a message could still
    // turn up over the next page.
    let isOpen = true;
    void apiCatalogue.getHotCitys().then((reply) => {
      // A good reply fills the strip, a refused one shows its message, and a missing one passes in
      // silence.
      if (isOk(reply)) setHotCities(reply.data);
      else if (reply && isOpen) toastError(reply.msg);
    });
    void getLocation({ lastLocation: false }).then((position) => {
      // No position, a position without a city and an empty city name all count as failure.
      setLocated(position?.city);
      setHasFailed(!position?.city);
    });
    return () => {
      isOpen = false;
    };
  }, []);

  // The double negation matters for an empty name: the bare string would be rendered inside a
  // View, where React Native allows no text outside Text.
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Icon name="$icon_home_location" size={14} />
        {!!located && (
          <Pressable role="button" style={styles.located} onPress={() => seelectCity({ name: located })}>
            <Text numberOfLines={1} style={styles.city}>
              {located}
            </Text>
          </Pressable>
        )}
        {hasFailed && (
          <Pressable role="button" style={styles.located} onPress={explainFailure}>
            <Text numberOfLines={1} style={[styles.city, styles.failed]}>
              定位城市获取失败，请点击重试
            </Text>
          </Pressable>
        )}
        <Text style={styles.label}>定位城市</Text>
      </View>
      <View style={styles.hot}>
        <View style={styles.heading}>
          <Text style={styles.title}>热门城市</Text>
          <Image source={hotBadge} style={styles.badge} />
        </View>
        <SidewaysScroll style={styles.strip} contentContainerStyle={styles.cities}>
          {hotCities.map((city) => (
            <Pressable key={city.name} role="button" style={styles.button} onPress={() => seelectCity(city)}>
              <Text numberOfLines={1} style={styles.buttonText}>
                {city.name}
              </Text>
            </Pressable>
          ))}
        </SidewaysScroll>
      </View>
    </View>
  );
}

/**
 * The block's 150 are the line, the gap and the strip: 50 + 10 + 90. SelectCity states the same
 * height for its list header, so change both together. On a width of 375 units the strip is 340
 * wide; four buttons end at 15 + 4 * 70 + 3 * 8 = 319, and the fifth starts at 327, which leaves
 * 13 of it in view.
 */
const styles = StyleSheet.create({
  block: { height: px(150), backgroundColor: colors.groundBox },
  line: {
    height: px(50),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  located: { marginLeft: px(6), flexShrink: 1 },
  city: textStyles.strong,
  failed: { color: colors.alert },
  label: { ...textStyles.note, marginLeft: 'auto', paddingLeft: px(8) },
  hot: {
    height: px(90),
    marginTop: px(10),
    justifyContent: 'center',
    gap: px(10),
    backgroundColor: colors.ground,
  },
  heading: { paddingHorizontal: px(15), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  title: textStyles.strong,
  badge: { width: px(29), height: px(14) },
  // Beside the letters that lie over the list.
  strip: { flexGrow: 0, marginRight: px(35) },
  // Four stand whole, and the edge of a fifth tells that there are more.
  cities: { paddingLeft: px(15), gap: px(8) },
  button: {
    width: px(70),
    height: px(31),
    paddingHorizontal: px(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(6),
    backgroundColor: colors.groundBox,
  },
  buttonText: textStyles.bodySmall,
});

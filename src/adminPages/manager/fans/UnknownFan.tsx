import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { isFlying } from '@/platform/flight';

/** A list that is scrolled on sooner doesn't ask. */
const LOOK_MS = 100;

interface Props {
  index: number;
  /** The list rests here: now is the time to find out who it is. Told again until that is known. */
  onLook: (index: number) => void;
}

/** Holds the place of a fan whose page hasn't come yet. */
export function UnknownFan({ index, onLook }: Props) {
  useEffect(() => {
    const timer = setInterval(() => isFlying() || onLook(index), LOOK_MS);
    return () => clearInterval(timer);
  }, [index, onLook]);
  return (
    <View style={styles.row}>
      <View style={styles.picture} />
      <View style={styles.texts}>
        <View style={styles.name} />
        <View style={styles.code} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: px(66),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(15),
    backgroundColor: colors.ground,
  },
  picture: { width: px(36), height: px(36), borderRadius: px(18), backgroundColor: colors.groundPicture },
  texts: { gap: px(8) },
  name: { width: px(70), height: px(12), borderRadius: px(3), backgroundColor: colors.groundPicture },
  code: { width: px(90), height: px(9), borderRadius: px(3), backgroundColor: colors.groundBox },
});

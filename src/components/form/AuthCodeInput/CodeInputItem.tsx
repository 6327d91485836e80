import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface CodeInputItemProps {
  /** The digit, empty while there is none. */
  value: string;
  /** The next box to fill. */
  cursor: boolean;
  borderColor?: string;
  textColor?: string;
}

/** The cursor fades in, then vanishes at once. */
const pulsing = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 900,
  animationTimingFunction: 'ease-out',
  animationIterationCount: 'infinite',
} as const;

/** The box of one digit. */
export const CodeInputItem = memo(function CodeInputItem({
  value,
  cursor,
  borderColor = value ? colors.ground : 'rgba(255, 255, 255, 0.5)',
  textColor = colors.textOnDark,
}: CodeInputItemProps) {
  return (
    <View style={[styles.box, { borderColor }]}>
      {cursor && !value ? (
        <Animated.View style={[styles.cursor, pulsing]} />
      ) : (
        <Text style={[styles.digit, { color: textColor }]}>{value}</Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    width: px(46),
    height: px(46),
    marginRight: px(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: px(2),
    borderRadius: px(4),
  },
  digit: { fontSize: px(24), fontWeight: 'bold' },
  cursor: {
    width: px(2),
    height: '50%',
    backgroundColor: colors.ground,
  },
});

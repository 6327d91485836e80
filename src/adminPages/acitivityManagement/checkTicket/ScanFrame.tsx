import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { SvgPicture } from '@/platform/svg';

interface Props {
  /** A code was read, and its verdict is under way. */
  isChecking: boolean;
  isTorchLit: boolean;
  /** Missing where there is no torch. */
  onTorch?: () => void;
}

/** In the phone's points: a code is as large on every phone. */
const WINDOW = 250;
const LINE_HEIGHT = 30;
const LINE_WAY = 210;
const LINE_MS = 2000;
const LINE_PASSES = 100;
const EDGE = '#34C759';

const glow = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WINDOW} ${LINE_HEIGHT}">
<defs><radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="translate(125 0) scale(100 30)">
<stop offset="0" stop-color="${EDGE}" stop-opacity="0.8"/><stop offset="1" stop-color="${EDGE}" stop-opacity="0"/></radialGradient></defs>
<ellipse cx="125" cy="0" rx="100" ry="30" fill="url(#glow)"/></svg>`;

/** Down and up again, without the script: it has codes to read. */
const wandering = {
  animationName: css.keyframes({
    from: { transform: [{ translateY: 0 }] },
    to: { transform: [{ translateY: LINE_WAY }] },
  }),
  animationDuration: LINE_MS,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 2 * LINE_PASSES,
  animationDirection: 'alternate',
} as const;

/** A glow that wanders through the window. */
const ScanLine = () => (
  <Animated.View style={wandering}>
    <SvgPicture document={glow} width={WINDOW} height={LINE_HEIGHT} />
  </Animated.View>
);

/** The window for the code above the camera's picture, and the torch below it. */
export const ScanFrame = ({ isChecking, isTorchLit, onTorch }: Props) => (
  <View style={StyleSheet.absoluteFill}>
    <View style={styles.dim} />
    <View style={styles.middle}>
      <View style={styles.dim} />
      <View style={styles.window}>
        <ScanLine />
        {corners.map((corner, i) => (
          <View key={i} style={[styles.corner, corner]} />
        ))}
      </View>
      <View style={styles.dim} />
    </View>
    <View style={styles.dim}>
      <View style={styles.below}>
        {isChecking && (
          <Text role="status" style={styles.checking}>
            正在验票…
          </Text>
        )}
        {onTorch && (
          <Pressable role="button" aria-pressed={isTorchLit} style={styles.torch} onPress={onTorch}>
            <Icon name="$icon_shoudiantong" size={px(30)} />
            <Text style={styles.torchText}>{isTorchLit ? '关闭闪光灯' : '轻触照亮'}</Text>
          </Pressable>
        )}
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: colors.dim },
  middle: { flexDirection: 'row', height: WINDOW },
  window: { width: WINDOW, height: WINDOW, overflow: 'hidden' },
  corner: { position: 'absolute', width: 24, height: 24, borderColor: EDGE },
  below: { height: px(95), alignItems: 'center', justifyContent: 'flex-end' },
  // Legible also on the bright screen that is held before the camera.
  checking: {
    position: 'absolute',
    top: px(12),
    paddingHorizontal: px(14),
    borderRadius: px(14),
    overflow: 'hidden',
    backgroundColor: colors.dimDeep,
    fontSize: px(14),
    lineHeight: px(28),
    color: colors.textOnDark,
  },
  torch: { alignItems: 'center' },
  torchText: { marginTop: px(4), fontSize: px(13), color: colors.textOnDark },
});

const corners = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4 },
];

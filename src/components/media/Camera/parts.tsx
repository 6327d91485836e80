/*
 * Draws the controls around the shutter: the choice of photo or video, the running time and the
 * progress ring. The switch and the ring only show what their props say, and a tap on a label is
 * reported through `onSwitch`. The timer counts by itself from the moment it is mounted, so
 * mounting it anew starts it over.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { validate } from '@/shared/validate';

export const CameraMode = { PICTURE: 0, RECORD: 1 } as const;

interface SwitchBarProps {
  mode: number;
  onSwitch: (mode: number) => void;
  enablePhoto: boolean;
  enableVideo: boolean;
}

/**
 * One label's width of 40 plus the gap of 8. It has to change along with those two styles, or the
 * chosen label would miss the pill.
 */
const STEP = px(48);

/** Chooses between photo and video; the chosen label slides onto the pill. */
export function SwitchBar({ mode, onSwitch, enablePhoto, enableVideo }: SwitchBarProps) {
  const modes = [
    ...(enablePhoto ? [{ value: CameraMode.PICTURE, label: '拍照' }] : []),
    ...(enableVideo ? [{ value: CameraMode.RECORD, label: '录像' }] : []),
  ];
  // A mode that isn't offered gives -1, which becomes 0, so the first label sits on the pill.
  const place = Math.max(
    0,
    modes.findIndex(({ value }) => value === mode),
  );
  // The labels start with the first one centred on the pill. For the second, `place` is 1 and the
  // row moves left by one STEP.
  const sliding = useAnimatedStyle(() => ({
    transform: [{ translateX: withTiming(-place * STEP, { duration: 200 }) }],
  }));
  return (
    <View style={styles.bar} role="tablist">
      <View style={styles.pill} />
      <Animated.View style={[styles.labels, sliding]}>
        {modes.map(({ value, label }) => (
          <Pressable
            key={value}
            role="tab"
            aria-selected={value === mode}
            style={styles.label}
            onPress={() => onSwitch(value)}
          >
            <Text style={[styles.text, value === mode && styles.chosen]}>{label}</Text>
          </Pressable>
        ))}
      </Animated.View>
    </View>
  );
}

/** The running time of a recording. */
export function Timer({ initialValue = 0 }: { initialValue?: number }) {
  const [seconds, setSeconds] = useState(initialValue);
  useEffect(() => {
    // Counting from the previous value lets a single interval run on without being set up again
    // each second.
    const timer = setInterval(() => setSeconds((value) => value + 1), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Text role="timer" style={styles.time}>
      {validate.formatSeconds(seconds)}
    </Text>
  );
}

/**
 * Outer width of the ring, 88 before scaling. Less a line of 10 on either side it leaves 68, so
 * the ring slightly overlaps the edge of the 70 wide shutter.
 */
const SIZE = px(78) + px(10);
const LINE = px(10);

/** The ring around the shutter, drawn as two turning halves: it fills clockwise from the top. */
export function ProgressRing({ progress }: { progress: SharedValue<number> }) {
  // The arc is a half circle centred at the upper right. At 0 it is turned by -135 degrees, out of
  // this window; at 0.25 by -45, showing the first quarter; at 0.5 by 45, filling the right half,
  // where it stops.
  const right = useAnimatedStyle(() => ({
    transform: [{ rotate: `${Math.min(progress.value, 0.5) * 360 - 135}deg` }],
  }));
  // Waits at 45 degrees, hidden from the left window, until progress passes 0.5. At 0.75 it is
  // turned by 135 and shows the lower left quarter, at 1 by 225 and fills the half.
  const left = useAnimatedStyle(() => ({
    transform: [{ rotate: `${Math.max(progress.value, 0.5) * 360 - 135}deg` }],
  }));
  return (
    <View style={styles.ring}>
      <View style={[styles.half, styles.rightHalf]}>
        <Animated.View style={[styles.arc, styles.rightArc, right]} />
      </View>
      <View style={[styles.half, styles.leftHalf]}>
        <Animated.View style={[styles.arc, styles.leftArc, left]} />
      </View>
    </View>
  );
}

/**
 * Absolute children are placed from inside the ring's border, so the halves move back by LINE to
 * cover it. `rightArc` moves left by half of SIZE so that both arcs turn about the ring's centre.
 */
const styles = StyleSheet.create({
  bar: { height: px(25), marginBottom: px(35), alignItems: 'center' },
  pill: { width: px(40), height: px(25), borderRadius: px(13), backgroundColor: colors.ground },
  labels: {
    position: 'absolute',
    left: '50%',
    marginLeft: -px(20),
    height: '100%',
    flexDirection: 'row',
    gap: px(8),
  },
  label: { width: px(40), alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  chosen: { color: colors.text },
  time: {
    height: px(25),
    marginBottom: px(35),
    textAlign: 'center',
    fontSize: px(18),
    fontWeight: 'bold',
    color: colors.textOnDark,
  },
  ring: {
    position: 'absolute',
    pointerEvents: 'none',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE,
    borderWidth: LINE,
    borderColor: colors.line,
  },
  half: { position: 'absolute', top: -LINE, width: SIZE / 2, height: SIZE, overflow: 'hidden' },
  rightHalf: { left: SIZE / 2 - LINE },
  leftHalf: { left: -LINE },
  arc: {
    position: 'absolute',
    top: 0,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE,
    borderWidth: LINE,
    borderColor: 'transparent',
    borderTopColor: colors.brand,
    borderRightColor: colors.brand,
  },
  rightArc: { left: -SIZE / 2 },
  leftArc: { left: 0 },
});

import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { measureText } from '@/platform/textSize';
import { colors } from '../colors';
import { Portal } from '../Portal';
import { px } from '../px';
import { screenWidth } from '../screen';

export const DURATION = {
  DEFAULT: 2000,
  SHORT: 3000,
  LONG: 5000,
  INFINITY: Number.POSITIVE_INFINITY,
} as const;

interface ToastRequest {
  content: string;
  /** How long it stays before it fades, in ms. */
  duration?: number;
  type?: 'success' | 'error' | 'warn' | (string & {});
}

const FADE_MS = 300;
const GREATEST_WIDTH = screenWidth * 0.8;
const TEXT_WIDTH = GREATEST_WIDTH - 2 * px(18) - px(20);

const icons: Record<string, IconName> = { error: '$icon_toast_failed', success: '$icon_toast_success' };

let shownKey = -1;

/** Full opacity for `duration`, then a fade. `onFaded` isn't called for a toast that leaves early. */
function useFade(duration: number, onFaded: () => void) {
  const opacity = useSharedValue(1);

  useEffect(() => {
    if (duration === DURATION.INFINITY) return;
    const timer = setTimeout(() => {
      opacity.value = withTiming(0, { duration: FADE_MS, easing: Easing.inOut(Easing.ease) }, (isDone) => {
        if (isDone) scheduleOnRN(onFaded);
      });
    }, duration);
    return () => {
      clearTimeout(timer);
      cancelAnimation(opacity);
    };
  }, [duration, opacity, onFaded]);

  return useAnimatedStyle(() => ({ opacity: opacity.value }));
}

interface ToastViewProps extends Required<ToastRequest> {
  lines: number;
  onFaded: () => void;
}

function ToastView({ content, duration, type, lines, onFaded }: ToastViewProps) {
  const insets = useSafeAreaInsets();
  const fading = useFade(duration, onFaded);

  return (
    <View style={[styles.band, { marginTop: insets.top - px(50) }]}>
      <Animated.View
        style={[styles.box, { borderRadius: lines > 1 ? 20 : 50 }, fading]}
        accessibilityLiveRegion="polite"
        role="alert"
      >
        {type !== '' && lines === 1 && (
          <Icon name={icons[type] ?? '$icon_toast_alarm'} size={16} style={styles.icon} />
        )}
        <Text style={styles.text}>{content}</Text>
      </Animated.View>
    </View>
  );
}

/** Short messages in the middle of the screen, one at a time. */
export const Toast = {
  async middle({ content, duration = DURATION.DEFAULT, type = '' }: ToastRequest): Promise<number> {
    const size = await measureText(content, { fontSize: px(14), fontWeight: 'bold', width: TEXT_WIDTH });
    const lines = size?.numberofLine ?? 1;
    Portal.remove(shownKey);
    const key = Portal.add(
      <ToastView {...{ content, duration, type, lines }} onFaded={() => Portal.remove(key)} />,
      { isOnlySeen: true },
    );
    shownKey = key;
    return key;
  },
  remove: Portal.remove,
  /** Takes down what is shown, whoever said it. */
  hide: () => Portal.remove(shownKey),
};

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: '50%',
    left: 0,
    width: '100%',
    height: 0,
    pointerEvents: 'none',
    zIndex: 10000,
    alignItems: 'center',
    justifyContent: 'center',
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
    maxWidth: GREATEST_WIDTH,
    minWidth: px(80),
    paddingHorizontal: px(18),
    paddingVertical: px(8),
    backgroundColor: '#000000',
  },
  icon: { marginRight: px(4) },
  text: {
    flexShrink: 1,
    color: colors.textOnDark,
    fontWeight: 'bold',
    fontSize: px(14),
    lineHeight: px(22),
    textAlign: 'center',
  },
});

import { memo } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { starDocument } from '@/components/form/Star/artwork';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { SvgPicture } from '@/platform/svg';

interface Props {
  /** From 1 on. */
  position: number;
  fill: boolean;
  size?: number;
  selectedColor?: string;
  unselectedColor?: string;
  disabled?: boolean;
  starStyle?: StyleProp<ViewStyle>;
  outRangeScale?: number;
  onSelectStarInPosition: (position: number) => void;
}

/** One star that can be given. */
export const Star = memo(function Star({
  position,
  fill,
  size = px(20),
  selectedColor = colors.star,
  unselectedColor = '#E5E5E5',
  disabled,
  starStyle,
  outRangeScale = 1.2,
  onSelectStarInPosition,
}: Props) {
  const bounce = useSharedValue(0);
  const swelling = useAnimatedStyle(
    () => ({ transform: [{ scale: 1 + bounce.value * (outRangeScale - 1) }] }),
    [outRangeScale],
  );
  const select = () => {
    bounce.value = withSequence(withTiming(1), withTiming(0));
    onSelectStarInPosition(position);
  };
  return (
    <Pressable
      role="radio"
      aria-label={`${position}星`}
      aria-checked={fill}
      disabled={disabled}
      style={({ pressed }) => [starStyle, pressed && { opacity: 0.5 }]}
      onPress={select}
    >
      <Animated.View style={swelling}>
        <SvgPicture
          document={starDocument(fill ? selectedColor : unselectedColor)}
          width={size}
          height={size}
        />
      </Animated.View>
    </Pressable>
  );
});

import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { px } from '@/fe-design/px';
import { lightTheme } from '@/fe-design/theme';
import { Star } from './components/Star';
import { useTapRating } from './useTapRating';

interface Props {
  /** How many stars are selected at first. */
  rating?: number;
  count?: number;
  /** What each level is called. */
  reviews?: readonly string[];
  showReview?: boolean;
  reviewSize?: number;
  reviewColor?: string;
  size?: number;
  disabled?: boolean;
  starStyle?: StyleProp<ViewStyle>;
  /** How large a star swells when it is tapped. */
  outRangeScale?: number;
  selectedColor?: string;
  unselectedColor?: string;
  onFinishRating?: (level: number) => void;
}

const levels = ['很差', '不好', '还行', '很不错哟', '力荐'];

/** Whole stars, given by a tap. */
export function TapRating({
  rating,
  count = 5,
  reviews = levels,
  showReview = false,
  reviewSize = px(25),
  selectedColor = lightTheme.colors.func200,
  unselectedColor = lightTheme.colors.gray100,
  reviewColor = selectedColor,
  onFinishRating,
  ...star
}: Props) {
  const { position, handleSelect } = useTapRating({ rating, onFinishRating });
  const review = reviews[position - 1];
  return (
    <View role="radiogroup" aria-label="评分" style={styles.row}>
      {showReview && !!review && <Text style={{ fontSize: reviewSize, color: reviewColor }}>{review}</Text>}
      {Array.from({ length: count }, (_, i) => (
        <Star
          key={i}
          position={i + 1}
          fill={position >= i + 1}
          selectedColor={selectedColor}
          unselectedColor={unselectedColor}
          onSelectStarInPosition={handleSelect}
          {...star}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});

/*
 * Draws a row of `count` stars for a score, choosing for each a full, half or empty picture from
 * its position.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { SvgPicture } from '@/platform/svg';
import { starDocument } from './artwork';

interface Props {
  count?: number;
  score?: number;
  size?: number;
  fillColor?: string;
  defaultColor?: string;
}

/** A score in stars. Any fraction shows half a star. */
export const Star = memo(function Star({
  count = 5,
  score = 5,
  size = 16,
  fillColor = colors.star,
  defaultColor = 'rgba(219, 219, 219, 1)',
}: Props) {
  // With a score of 3.2 `whole` is 3: stars 0 to 2 are full, star 3 is half and star 4 empty. With
  // exactly 3, star 3 is empty too, which is why `score > whole` is asked. A score above `count`
  // fills every star.
  const whole = Math.floor(score);
  const documentOf = (star: number) => {
    if (star < whole) return starDocument(fillColor);
    return star === whole && score > whole
      ? starDocument(defaultColor, fillColor)
      : starDocument(defaultColor);
  };
  return (
    <View role="img" aria-label={`${score}星`} style={styles.row}>
      {Array.from({ length: count }, (_, star) => (
        <SvgPicture key={star} document={documentOf(star)} width={size} height={size} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'flex-start' } });

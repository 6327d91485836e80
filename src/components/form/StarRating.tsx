/*
 * Draws a score by laying a coloured star over a faint grey one and cutting the coloured one to a
 * share of its width. `starFills` works out the shares: a score of 3.4 out of 5 gives 1, 1, 1, 0.4
 * and 0.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { SvgPicture } from '@/platform/svg';
import { starDocument } from './Star/artwork';

interface Props {
  starCount?: number;
  score?: number;
  fillColor?: string;
  starSize?: number;
}

/** How much of each star is filled, in tenths. */
export const starFills = (count: number, score: number) =>
  Array.from({ length: count }, (_, star) => Math.round(Math.max(0, Math.min(1, score - star)) * 10) / 10);

/** A score in stars, each filled by its exact share. */
export function StarRating({ starCount = 5, score = 0, fillColor = colors.star, starSize = 18 }: Props) {
  // Both pictures keep this full size and only the box around the coloured one narrows. At size 18
  // a fill of 0.4 shows the left 7.2 units of the star, not a smaller star.
  const size = { width: starSize, height: starSize };
  return (
    <View role="img" aria-label={`${score}星`} style={styles.row}>
      {starFills(starCount, score).map((fill, star) => (
        <View key={star} style={[styles.star, size]}>
          <View style={styles.ground}>
            <SvgPicture document={starDocument('#b3b3b3')} {...size} />
          </View>
          <View style={[styles.fill, { width: fill * starSize }]}>
            <SvgPicture document={starDocument(fillColor)} {...size} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * `overflow: 'hidden'` on `fill` does the cutting; without it even a star with no share would show
 * fully coloured.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  star: { marginRight: 2 },
  ground: { opacity: 0.2 },
  fill: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
});

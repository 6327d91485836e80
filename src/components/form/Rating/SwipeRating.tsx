import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { starHoleDocument } from '@/components/form/Star/artwork';
import { lightTheme } from '@/fe-design/theme';
import { SvgPicture } from '@/platform/svg';
import { useSwipeRating } from './useSwipeRating';

type Props = Parameters<typeof useSwipeRating>[0] & {
  /** Of the squares around the stars. */
  strokeColor?: string;
};

const MOST_SIZE = 80;

function Stars({ strokeColor = lightTheme.colors.func200, ...options }: Props) {
  const { size = 40, count = 5 } = options;
  const { primaryViewStyle, handler } = useSwipeRating(options);
  return (
    <GestureDetector gesture={handler}>
      <View style={[styles.row, { width: count * size }]}>
        <Animated.View style={[styles.fill, primaryViewStyle]} />
        {Array.from({ length: count }, (_, i) => (
          <SvgPicture key={i} document={starHoleDocument(strokeColor)} width={size} height={size} />
        ))}
      </View>
    </GestureDetector>
  );
}

/** Stars that a sideways drag fills, parts of them too. */
export function SwipeRating(props: Props) {
  const isTooLarge = (props.size ?? 0) > MOST_SIZE;
  useEffect(() => {
    if (isTooLarge) console.error(new Error(`评分组件最大size不能超过${MOST_SIZE}`));
  }, [isTooLarge]);
  return isTooLarge ? null : <Stars {...props} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  fill: { position: 'absolute', left: 0, top: 0.5 },
});

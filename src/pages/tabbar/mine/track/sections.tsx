/*
 * Gives a track its heading and the view that replaces it when it has no posts. Both choose their
 * words by whether `type` is `MineHeaderType.MINE`; any other value is treated as someone else's
 * track.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Picture } from '@/platform/picture';
import ownEmpty from '../../../../../assets/mine/mine_track_empty.png';
import othersEmpty from '../../../../../assets/mine/ta_track_empty.png';
import { MineHeaderType } from '../MineHeader';

/**
 * The union of the values in MineHeaderType, so a value added there is accepted here without a
 * change.
 */
type Whose = (typeof MineHeaderType)[keyof typeof MineHeaderType];

export const TrackTitle = ({ type }: { type: Whose }) => (
  <Text role="heading" style={styles.title}>
    {type === MineHeaderType.MINE ? '我的轨迹' : 'TA的轨迹'}
  </Text>
);

/** What stands in place of a track without posts. */
export function TrackEmpty({ type, publishDynamic }: { type: Whose; publishDynamic?: () => void }) {
  // Decides the picture, its size, the text and whether there is a button. Only the owner gets the
  // button, so `publishDynamic` has no effect on another user's track.
  const isOwn = type === MineHeaderType.MINE;
  return (
    <View style={styles.empty}>
      <Picture
        source={isOwn ? ownEmpty : othersEmpty}
        contentFit="contain"
        style={isOwn ? styles.ownPicture : styles.othersPicture}
      />
      <Text style={styles.emptyText}>{isOwn ? '开启美好精彩瞬间记录' : 'TA还没有发过动态'}</Text>
      {isOwn && (
        <Button
          title="发动态"
          look="outlined"
          containerStyle={styles.publish}
          textStyle={styles.publishText}
          onPress={publishDynamic}
        />
      )}
    </View>
  );
}

/**
 * The two pictures have sizes of their own, px(122) by px(81) and px(140) by px(140); `contain`
 * fits each into its box without cropping or stretching.
 */
const styles = StyleSheet.create({
  title: { ...textStyles.title, paddingTop: px(24), paddingBottom: px(14), paddingHorizontal: px(15) },
  empty: { paddingTop: px(50), paddingBottom: px(120), alignItems: 'center', gap: px(14) },
  ownPicture: { width: px(122), height: px(81) },
  othersPicture: { width: px(140), height: px(140) },
  emptyText: textStyles.hint,
  publish: { width: px(100), height: px(34) },
  publishText: { fontSize: px(14) },
});

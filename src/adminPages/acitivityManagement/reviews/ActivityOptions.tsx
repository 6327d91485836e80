import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import { apiCatalogue } from '@/services/api';
import { ReviewOrder } from '@/shared/api/types';

const HEIGHT = px(50);

/** By their number of stars; the first stands for all. */
const unknownCounts = ['全部评价', '一星评价', '二星评价', '三星评价', '四星评价', '五星评价'].map(
  (starStr) => ({ starStr, num: 0 }),
);
const segments = [
  { sort: ReviewOrder.BY_SCORE, label: '按评分高低' },
  { sort: ReviewOrder.BY_TIME, label: '按评分时间' },
];

interface Props {
  sort: number;
  score: number;
  choose: (filter: { sort: number; score: number }) => void;
}

/** Which reviews are listed, and in which order. */
export function ActivityOptions({ sort, score, choose }: Props) {
  const { communityId } = useCurrentCommunity();
  const { data: counts = unknownCounts } = useRecord(() =>
    apiCatalogue.selectCommunityCommentCount({ communityId }),
  );
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <View style={styles.head}>
        <Pressable
          role="button"
          aria-expanded={isOpen}
          hitSlop={px(8)}
          style={styles.opener}
          onPress={() => setIsOpen(!isOpen)}
        >
          <Text style={styles.label}>{counts[score]?.starStr}</Text>
          <Icon name="$btn_message_expand" size={px(12)} />
        </Pressable>
        <View role="radiogroup" style={styles.switch}>
          {segments.map((segment) => {
            const isChosen = segment.sort === sort;
            return (
              <Pressable
                key={segment.sort}
                role="radio"
                aria-checked={isChosen}
                style={[styles.segment, isChosen && styles.chosen]}
                onPress={() => choose({ sort: segment.sort, score: 0 })}
              >
                <Text style={isChosen ? styles.chosenText : styles.segmentText}>{segment.label}</Text>
              </Pressable>
            );
          })}
        </View>
      </View>
      {isOpen && (
        <View style={styles.layer}>
          <View style={styles.list}>
            {counts.map(({ starStr, num }, stars) => (
              <Pressable
                key={starStr}
                role="option"
                aria-selected={stars === score}
                style={styles.line}
                onPress={() => {
                  setIsOpen(false);
                  choose({ sort, score: stars });
                }}
              >
                <Text style={[styles.lineText, stars === score && styles.current]}>{starStr}</Text>
                <Text style={[styles.lineText, stars === score && styles.current]}>{num}</Text>
              </Pressable>
            ))}
          </View>
          <Pressable aria-label="关闭" style={styles.dim} onPress={() => setIsOpen(false)} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    height: HEIGHT,
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.ground,
  },
  opener: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  label: textStyles.strong,
  switch: { padding: px(2), borderRadius: px(6), flexDirection: 'row', backgroundColor: colors.lineSoft },
  segment: { paddingVertical: px(5), paddingHorizontal: px(8), borderRadius: px(5) },
  chosen: { backgroundColor: colors.ground },
  segmentText: textStyles.note,
  chosenText: { ...textStyles.note, fontWeight: 'bold', color: colors.text },
  // Over the list, below the row that opened it.
  layer: { ...StyleSheet.absoluteFill, top: HEIGHT, zIndex: 1 },
  list: { backgroundColor: colors.ground },
  line: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  lineText: textStyles.body,
  current: { color: colors.brand },
  dim: { flex: 1, backgroundColor: colors.dim },
});

import { createContext, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Star } from '@/components/form/Star';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { CommunityRatingSummary } from '@/shared/api/types';

export const CommentListParms = createContext<Partial<CommunityRatingSummary>>({});

interface BarProps {
  level: number;
  /** How many gave so many stars. */
  score?: number;
  commentsNumber?: number;
}

export function RatingStarBar({ level, score = 0, commentsNumber = 1 }: BarProps) {
  const share = commentsNumber === 0 ? 0 : score / commentsNumber;
  return (
    <View style={styles.level}>
      <View style={styles.stars}>
        <Star size={8} count={level} score={level} />
      </View>
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${share * 100}%` }]} />
      </View>
    </View>
  );
}

/** The average, and how many gave each number of stars. */
export function RatingSummary() {
  const { commentScoreStr = '', commentsNumber, ...summary } = useContext(CommentListParms);
  const [whole, ...fraction] = commentScoreStr.split('.');
  const levels = [summary.star5Num, summary.star4Num, summary.star3Num, summary.star2Num, summary.star1Num];
  return (
    <View style={styles.summary}>
      <View style={styles.average}>
        <Text style={styles.score}>
          <Text style={styles.whole}>{whole}</Text>
          {fraction.length > 0 && `.${fraction.join('.')}`}
        </Text>
        <Text style={styles.full}>满分5分</Text>
      </View>
      <View style={styles.levels}>
        {levels.map((score, i) => (
          <RatingStarBar key={i} level={levels.length - i} score={score} commentsNumber={commentsNumber} />
        ))}
        <Text style={styles.count}>{commentsNumber ?? 0}个评分</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: {
    height: px(108),
    marginBottom: px(15),
    paddingHorizontal: px(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(20),
    backgroundColor: colors.ground,
  },
  average: { minWidth: px(90), alignItems: 'center' },
  score: { fontSize: px(24), lineHeight: px(60), fontWeight: 'bold', color: colors.brand },
  whole: { fontSize: px(52), color: 'rgba(255, 141, 26, 0.8)' },
  full: textStyles.tiny,
  levels: { flex: 1 },
  level: { height: px(13), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  stars: { width: px(50), flexDirection: 'row', justifyContent: 'flex-end' },
  track: {
    flex: 1,
    height: px(5),
    borderRadius: px(3),
    overflow: 'hidden',
    backgroundColor: 'rgba(158, 158, 158, 0.1)',
  },
  bar: { height: '100%', borderRadius: px(3), backgroundColor: colors.star },
  count: { marginTop: px(6), fontSize: px(11), color: colors.textHint, textAlign: 'right' },
});

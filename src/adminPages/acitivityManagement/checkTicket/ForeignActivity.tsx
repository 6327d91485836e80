import { StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { FeeMode, type TicketCheckInfo } from '@/shared/api/types';

const tags: Record<number, string> = {
  [FeeMode.FREE]: '免费活动',
  [FeeMode.PAID]: '付费活动',
  [FeeMode.DEPOSIT]: '防鸽活动',
  [FeeMode.CONDITIONAL]: '防鸽活动',
};

/** The activity that a ticket belongs to, when it isn't the one at whose door it was shown. */
export function ForeignActivity({ activity }: { activity?: Partial<TicketCheckInfo['activityBase']> }) {
  const { activityName, activityTimeStr, activityMeetLocation, activityPosterUrl, activityCategory } =
    activity ?? {};
  const tag = tags[activityCategory ?? 0];
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {activityName}
        </Text>
        <Text style={styles.note}>{activityTimeStr}</Text>
        <Text numberOfLines={1} style={styles.note}>
          {activityMeetLocation}
        </Text>
        {tag && <Text style={styles.tag}>{tag}</Text>}
      </View>
      {!!activityPosterUrl && (
        <Image source={{ uri: activityPosterUrl }} resizeMode="cover" style={styles.poster} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    marginTop: px(14),
    padding: px(10),
    borderRadius: px(10),
    flexDirection: 'row',
    backgroundColor: colors.groundBox,
  },
  texts: { flex: 1, alignItems: 'flex-start' },
  name: { ...textStyles.strong, lineHeight: px(20) },
  note: { ...textStyles.tiny, marginTop: px(4) },
  tag: {
    marginTop: px(6),
    paddingHorizontal: px(5),
    borderRadius: px(4),
    overflow: 'hidden',
    backgroundColor: colors.brandTint,
    fontSize: px(10),
    lineHeight: px(16),
    color: colors.brand,
  },
  poster: { width: px(50), height: px(50), marginLeft: px(10), borderRadius: px(6) },
});

import { StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { getImageURI_square } from '@/services/upload';
import type { DraftItem } from '@/shared/api/types';
import { CardAction } from './parts/CardAction';

interface Props {
  draftInfo: DraftItem;
  toEditDraft(draftId: number, activityPaymentType: number): void;
  onDelete(draftId: number): void;
}

/** An activity that isn't published yet, as far as its organiser got. */
export function DraftCell({ draftInfo, toEditDraft, onDelete }: Props) {
  const { draftId, activityPaymentType, activityPosterUrl } = draftInfo;
  const { activityName, activityTimeStr, activityMeetLocation } = draftInfo;
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        {activityPosterUrl ? (
          <Image
            source={{ uri: getImageURI_square(activityPosterUrl, 270) }}
            resizeMode="cover"
            style={styles.cover}
          />
        ) : (
          <View style={styles.cover}>
            <Icon name="$icon_common_loading" size={px(30)} />
          </View>
        )}
        <View style={styles.texts}>
          <Text numberOfLines={2} style={activityName ? styles.name : styles.missingName}>
            {activityName || '未设置活动名'}
          </Text>
          <View style={styles.lines}>
            <Text numberOfLines={1} style={styles.line}>
              {activityTimeStr || '未设置时间'}
            </Text>
            <Text numberOfLines={1} style={styles.line}>
              {activityMeetLocation || '未设置地点'}
            </Text>
          </View>
        </View>
      </View>
      <View style={styles.actions}>
        <CardAction kind="edit" of={activityName} onPress={() => toEditDraft(draftId, activityPaymentType)} />
        <CardAction kind="delete" of={activityName} onPress={() => onDelete(draftId)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  top: { flexDirection: 'row', gap: px(12), paddingVertical: px(15) },
  cover: {
    width: px(90),
    height: px(90),
    borderRadius: px(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
  texts: { flex: 1, minWidth: 0, justifyContent: 'space-between' },
  name: { ...textStyles.heading, lineHeight: px(22) },
  missingName: { fontSize: px(15), lineHeight: px(22), color: colors.textMuted },
  lines: { gap: px(4) },
  line: { ...textStyles.note, lineHeight: px(17) },
  actions: {
    height: px(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: px(18),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
});

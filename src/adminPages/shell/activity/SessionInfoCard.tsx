import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { ActivityGroupSession } from '@/shared/api/types';

export const SESSION_HEIGHT = px(82);

/** When and where a session is, and what it has sold. */
export const SessionInfoCard = ({ data, isHistory }: { data: ActivityGroupSession; isHistory: boolean }) => (
  <View style={styles.block}>
    <View style={styles.mark} />
    <View style={styles.texts}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.time}>
          {data.activityTimeStr}
        </Text>
        {!isHistory && <Text style={styles.recent}>新增{data.latelyBuyerNum}人购买</Text>}
      </View>
      <Text numberOfLines={1} style={styles.note}>
        {data.activityLocation}
      </Text>
      <Text style={styles.note}>
        已售 {data.soldTicketNumber}张{'    '}收款 ¥{data.incomeAmount}
      </Text>
    </View>
    {isHistory && <Icon name="$img_common_yiyanpiao" size={px(60)} />}
  </View>
);

const styles = StyleSheet.create({
  block: {
    height: SESSION_HEIGHT,
    marginTop: px(10),
    paddingRight: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: px(8),
    overflow: 'hidden',
    backgroundColor: colors.groundBox,
  },
  mark: {
    width: px(3),
    height: px(14),
    marginTop: px(13),
    alignSelf: 'flex-start',
    borderRadius: px(2),
    backgroundColor: colors.brand,
  },
  texts: { flex: 1, minWidth: 0, marginLeft: px(9), gap: px(4) },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: px(8) },
  time: { ...textStyles.strong, flexShrink: 1, lineHeight: px(20) },
  recent: {
    flexShrink: 0,
    paddingHorizontal: px(5),
    borderRadius: px(3),
    overflow: 'hidden',
    fontSize: px(10),
    lineHeight: px(16),
    color: colors.link,
    backgroundColor: colors.linkTint,
  },
  note: { ...textStyles.note, lineHeight: px(17) },
});

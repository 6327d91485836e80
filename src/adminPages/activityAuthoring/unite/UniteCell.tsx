import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { UniteCommunity } from '@/shared/api/types';
import { INVITE_STATUS } from '@/shared/api/types/authoring';
import { CommunityPicture } from './CommunityPicture';

/** An invitation that came to nothing says nothing. */
const answers: Partial<Record<number, string>> = {
  [INVITE_STATUS.INVITED]: '已邀请，待对方同意',
  [INVITE_STATUS.ACCEPT]: '同意联名',
  [INVITE_STATUS.REJECT]: '拒绝联名',
};

/** A community of a joint activity, with what it says to the invitation. */
export function UniteCell({ uniteCommunityItem }: { uniteCommunityItem: UniteCommunity }) {
  const { communityName, inviteStatus = -1 } = uniteCommunityItem;
  const answer = answers[inviteStatus];
  return (
    <View style={styles.row}>
      <CommunityPicture communityInfo={uniteCommunityItem} size={44} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={textStyles.strong}>
          {communityName}
        </Text>
        {!!answer && <Text style={textStyles.note}>{answer}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: px(64),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
    backgroundColor: colors.ground,
  },
  texts: { flex: 1, minWidth: 0, gap: px(6) },
});

/*
 * Draws one of two boxes for a membership status, or nothing. followText decides which: any text
 * it gives is shown as a plain label, and when it gives none the box becomes a button that calls
 * subscribeCommunnity. The component keeps no state, so the label changes once the owner passes a
 * new status.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { followText } from '@/services/followText';

interface Props {
  /** None until the community is known. */
  communityMembershipStatus?: number | null;
  subscribeCommunnity: () => void;
}

/** Follows a community, or tells how the user stands to it. */
export function CommunityJoinBtn({ communityMembershipStatus: status, subscribeCommunnity }: Props) {
  // Tests for null and undefined by name, so that a status of 0 still reaches followText.
  if (status === undefined || status === null) return null;
  const text = followText(status);
  if (text)
    return (
      <View style={[styles.box, styles.settled]}>
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  return (
    <Pressable role="button" style={[styles.box, styles.open]} onPress={subscribeCommunnity}>
      <Icon name="$avtivity-community-add" size={12} />
      <Text style={styles.text}>关注</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    height: px(27),
    minWidth: px(59),
    paddingHorizontal: px(8),
    flexDirection: 'row',
    gap: px(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(5),
  },
  settled: { backgroundColor: colors.groundDisabled, pointerEvents: 'none' },
  open: { backgroundColor: colors.brand },
  text: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
});

/*
 * Draws nothing while the membership status is unknown, a plain label when `followText` has a word
 * for the status, and otherwise a button that calls back to follow.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Tap } from '@/platform/tap';
import { followText } from '@/services/followText';

interface Props {
  /** None until the community is known. */
  communityMembershipStatus?: number | null;
  subscribeCommunnity(): void;
}

/** Follows a community, or tells how the user stands to it. */
export function CommunityJoinBtn({ communityMembershipStatus: status, subscribeCommunnity }: Props) {
  // Tested against undefined and null, not for truth, because a status of 0 is a known one and
  // must still reach `followText`.
  if (status === undefined || status === null) return null;
  const label = followText(status);
  if (label) return <Text style={[styles.box, styles.label]}>{label}</Text>;
  return (
    <Tap role="button" style={[styles.box, styles.button]} onPress={subscribeCommunnity}>
      <Icon name="$avtivity-community-add" size={12} />
      <Text style={styles.text}>关注</Text>
    </Tap>
  );
}

/**
 * The label's line height equals the height of the box, px(28), which centres its single line
 * without any flex rules.
 */
const styles = StyleSheet.create({
  box: { width: px(60), height: px(28), marginLeft: px(14), borderRadius: px(5), overflow: 'hidden' },
  label: { ...textStyles.note, backgroundColor: colors.groundBox, lineHeight: px(28), textAlign: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(4),
    backgroundColor: colors.brand,
  },
  text: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
});

/*
 * Draws up to two tags, one for a member's role and one for a friend, each on its own condition.
 * They come in a fragment, so the parent decides how they are laid out. A manager's tag is grey
 * like the friend's, while other roles take the given background and blue text.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { MembershipStatus } from '@/shared/api/types';

/** What a member is in the community. */
export const MemberRole = {
  OWNER: MembershipStatus.OWNER,
  FANS: MembershipStatus.FOLLOWER,
  MANAGER: MembershipStatus.ADMINISTRATOR,
} as const;

interface Props {
  /**
   * Empty for no role tag. The `!!` at its use matters: React Native does not accept a bare string
   * outside `Text`.
   */
  title: string;
  /** A `MemberRole`. */
  type: number;
  isFriend?: boolean;
  /**
   * Has no effect for a manager, whose tag keeps its grey.
   */
  backgroundColor?: string;
  /**
   * Reaches the role tag alone, and comes last, so it can override even the grey; `textStyle` does
   * the same for its text.
   */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Tells a member's role, and that they are a friend. */
export function TagCell({
  title,
  type,
  isFriend,
  backgroundColor = colors.groundBox,
  style,
  textStyle,
}: Props) {
  const isGrey = type === MemberRole.MANAGER;
  return (
    <>
      {!!title && (
        <View style={[styles.tag, isGrey ? styles.grey : { backgroundColor }, style]}>
          <Text style={[styles.text, isGrey ? styles.greyText : styles.blueText, textStyle]}>{title}</Text>
        </View>
      )}
      {isFriend && (
        <View style={[styles.tag, styles.grey]}>
          <Text style={[styles.text, styles.greyText]}>好友</Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  tag: {
    marginRight: px(4),
    paddingVertical: px(3),
    paddingHorizontal: px(7),
    borderRadius: px(4),
  },
  grey: { backgroundColor: colors.groundPage },
  text: { fontSize: px(11), fontWeight: 'bold' },
  greyText: { color: colors.textMuted },
  blueText: { color: colors.link },
});

/*
 * Shows a person's sex as an icon, alone or in a coloured pill with a short text. SexTag builds on
 * SexIcon, which draws nothing unless the sex is F or M.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

interface Props {
  userSex?: string;
  /** An age or a constellation. */
  text?: string;
  /**
   * Already converted, as the default px(12) is.
   */
  iconSize?: number;
}

/** The pill beside a name in a list of people. */
export function SexTag({ userSex, text, iconSize = px(12) }: Props) {
  const isMale = userSex === 'M';
  // A text alone is enough for the pill: "28" with no known sex gives the text without an icon, on
  // the base tint.
  if (!text && !isMale && userSex !== 'F') return null;
  return (
    <View style={[styles.pill, isMale && styles.male]}>
      <SexIcon userSex={userSex} size={iconSize} />
      {!!text && <Text style={[styles.text, isMale && styles.maleText]}>{text}</Text>}
    </View>
  );
}

/** Nothing for a user who keeps it private. */
export function SexIcon({ userSex, size = px(12) }: { userSex?: string; size?: number }) {
  if (userSex !== 'F' && userSex !== 'M') return null;
  return <Icon name={userSex === 'F' ? '$sign_up_female' : '$sign_up_male'} size={size} />;
}

const styles = StyleSheet.create({
  pill: {
    paddingVertical: px(2),
    paddingHorizontal: px(4),
    borderRadius: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.femaleTint,
  },
  male: { backgroundColor: colors.linkTint },
  text: { marginLeft: px(2), fontSize: px(10), fontWeight: 'bold', color: colors.female },
  maleText: { color: colors.link },
});

/*
 * Draws a pill with an icon, its colours chosen by sex, and puts the text beside the icon when
 * there is one. It keeps no state and is drawn again only when a prop changes.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

interface Props {
  userSex?: string;
  /** A zodiac sign, or an age. */
  constellationName?: string;
}

/** A small tag after a user's name: the sex, and what the server tells of the age. */
export const Constellation = memo(function Constellation({ userSex, constellationName }: Props) {
  // Only exactly "M" gives the male look; any other value, or none, gives the female one.
  const isMale = userSex === 'M';
  // A text of nothing but spaces counts as none, so the tag shrinks to its icon instead of showing
  // a gap.
  const hasName = !!constellationName?.trim();
  return (
    <View
      style={[
        styles.tag,
        { backgroundColor: isMale ? colors.linkTint : colors.femaleTint },
        hasName ? styles.withName : styles.iconOnly,
      ]}
    >
      <Icon name={isMale ? '$sign_up_male' : '$icon_common_female'} size={12} />
      {hasName && (
        <Text style={[styles.name, { color: isMale ? colors.link : colors.female }]}>
          {constellationName}
        </Text>
      )}
    </View>
  );
});

/**
 * `iconOnly` is as wide as `tag` is high, which makes the tag round when it holds no text.
 */
const styles = StyleSheet.create({
  tag: {
    height: px(18),
    borderRadius: 20,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  withName: { paddingHorizontal: px(5) },
  iconOnly: { width: px(18) },
  name: { marginLeft: px(2), fontSize: px(10), fontWeight: 'bold' },
});

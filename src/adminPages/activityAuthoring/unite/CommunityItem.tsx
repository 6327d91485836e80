/*
 * Draws one row of a list in which communities are picked, with a check mark, the picture and the
 * name, in which the search word is highlighted. Whether it is selected comes in with the data,
 * and a press only reports the community, so the parent keeps the selection. The memo skips a
 * render only while all three props stay the same.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { UniteCommunity } from '@/shared/api/types';
import { CommunityPicture } from './CommunityPicture';

interface Props {
  /**
   * The selection is part of this object, so the parent must pass a new one when it changes;
   * altering the old one in place would leave the memoised row as it was.
   */
  communityInfo: UniteCommunity & { isSelected: boolean };
  searchWord: string;
  /**
   * Called for a selected row as well as an unselected one; the parent decides what the press
   * does.
   */
  onPress(communityInfo: UniteCommunity): void;
}

/** A community that can be chosen. */
export const CommunityItem = memo(function CommunityItem({ communityInfo, searchWord, onPress }: Props) {
  const { communityName, isSelected } = communityInfo;
  return (
    <Pressable
      role="checkbox"
      aria-label={communityName}
      aria-checked={isSelected}
      style={styles.row}
      onPress={() => onPress(communityInfo)}
    >
      <View style={[styles.mark, !isSelected && styles.ring]}>
        {isSelected && <Icon name="$radio" size={px(16)} />}
      </View>
      <CommunityPicture communityInfo={communityInfo} size={50} />
      <HighLightText target={searchWord} highLightStyle={styles.found} style={styles.name}>
        {communityName}
      </HighLightText>
    </Pressable>
  );
});

/**
 * The mark keeps its 16 points in both states, with either the ring or the icon, so picking a row
 * doesn't shift the picture or the name. With minWidth 0 the name can shrink within the space that
 * is left.
 */
const styles = StyleSheet.create({
  row: {
    height: px(64),
    marginHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
  },
  mark: { width: px(16), height: px(16), borderRadius: px(8) },
  ring: { borderWidth: 1, borderColor: colors.textHint },
  name: { ...textStyles.strong, flex: 1, minWidth: 0 },
  found: { color: colors.link },
});

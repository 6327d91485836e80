/*
 * Draws one pressable band with a few avatars, the number of members and an arrow. It keeps no
 * state and leaves the navigation to its caller.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { Avatar } from '@/components/cells/Avatar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { infoStyles } from './infoStyles';

interface Props {
  /** Pictures of the newest members. */
  newSubscribedMember: string[];
  memberNumber: number;
  /**
   * Mentioned only above 0: 120 members with 3 friends read "120成员 (3个好友)", with none just
   * "120成员".
   */
  commonFriendsNum: number;
  toCommunityMembe: () => void;
}

/**
 * The most avatars drawn; a shorter list shows all it has.
 */
const SHOWN = 5;

/** The way to a community's members. */
export const CommunityMember = ({
  newSubscribedMember,
  memberNumber,
  commonFriendsNum,
  toCommunityMembe,
}: Props) => (
  <Pressable role="link" style={[infoStyles.band, styles.band]} onPress={toCommunityMembe}>
    <Avatar images={newSubscribedMember.slice(0, SHOWN)} size={24} interval={8} />
    <Text numberOfLines={1} style={styles.text}>
      {memberNumber}成员{commonFriendsNum > 0 && ` (${commonFriendsNum}个好友)`}
    </Text>
    <Icon name="$iconRight" size={px(12)} />
  </Pressable>
);

/**
 * The text fills the space between avatars and arrow, so it is what gets cut when room is short.
 */
const styles = StyleSheet.create({
  band: {
    height: px(44),
    marginTop: px(20),
    paddingHorizontal: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
  },
  text: { flex: 1, fontSize: px(13), fontWeight: 'bold', color: colors.textOnDark, textAlign: 'right' },
});

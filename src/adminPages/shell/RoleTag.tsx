import { StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { type CommunityToB, MembershipStatus } from '@/shared/api/types';

/** What the user is in a community; an owner stands out. */
export function RoleTag({ community }: { community: Partial<CommunityToB> }) {
  if (!community.userIdentity) return null;
  const isOwner = community.membershipStatusId === MembershipStatus.OWNER;
  return <Text style={[styles.tag, isOwner && styles.owner]}>{community.userIdentity}</Text>;
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'center',
    paddingHorizontal: px(6),
    borderRadius: px(4),
    overflow: 'hidden',
    fontSize: px(11),
    lineHeight: px(18),
    color: colors.textMuted,
    backgroundColor: colors.lineSoft,
  },
  owner: { color: colors.link, backgroundColor: colors.linkTint },
});

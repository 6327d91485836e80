/*
 * Draws a row with two separate press areas: the person, which calls toOthersHome, and a right
 * block, which calls addFriend. RequestState fills the right block with the state of a friend
 * request and any remark. Both handlers are optional and receive the whole userInfo. The two areas
 * are siblings, so a press on one does not set off the other.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { SexTag } from '@/components/cells/SexTag';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { LinearGradient } from '@/platform/gradient';
import { getImageURI_square } from '@/services/upload';
import { FriendApplyStatus } from '@/shared/api/types';
import type { UserCellInfo, UserCellProps } from './types';

/** What became of a friend request. */
const closedRequest: Record<number, string> = {
  [FriendApplyStatus.ADDED]: '已添加',
  [FriendApplyStatus.EXPIRED]: '已过期',
};

/**
 * A pending request shows the agree label only when isAgree is set; an added or expired one gets
 * its wording from closedRequest. Other statuses find nothing there and are dropped by the !!
 * test. remarkContent follows, whatever the status. The agree label has no handler of its own: a
 * press on it is taken by the right block around it. The default of -1 gives the lookup a number
 * when no status came.
 */
function RequestState({ applyStatus = -1, isAgree, remarkContent }: UserCellInfo) {
  return (
    <>
      {applyStatus === FriendApplyStatus.PENDING && isAgree && (
        <LinearGradient
          colors={gradients.brand}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.state}
        >
          <Text style={[styles.stateText, styles.agreeText]}>同意</Text>
        </LinearGradient>
      )}
      {[closedRequest[applyStatus], remarkContent].map(
        (text) =>
          !!text && (
            <View key={text} style={styles.state}>
              <Text style={styles.stateText}>{text}</Text>
            </View>
          ),
      )}
    </>
  );
}

/** A row in a list of people. */
export const UserCellNormal = memo(function UserCellNormal({
  userInfo,
  searchText,
  renderTag,
  toOthersHome,
  addFriend,
}: UserCellProps) {
  const { remarkName, userNick, extUserInfo, ticketName, remarkContent } = userInfo;
  // Uses || rather than ??, so an empty remark falls back to the nickname. When there is a remark,
  // the nickname moves to a line of its own below.
  const name = remarkName || userNick || '';
  // -1 is the value that hides the block; a missing relationStatusId differs from it and so keeps
  // the block. A remark shows the block even at -1.
  const hasRightBlock = userInfo.relationStatusId !== -1 || !!remarkContent;

  // For a friend the right block can still be pressed, but addFriend is then not called. The sex
  // is drawn only together with extUserInfo, as SexTag sits behind that test.
  return (
    <View style={[styles.row, userInfo.SwipeableStyle]}>
      <Pressable
        role="button"
        aria-label={name}
        style={styles.person}
        onPress={() => toOthersHome?.(userInfo)}
      >
        <View style={styles.avatarBox}>
          <VerifiedPicture
            uri={getImageURI_square(userInfo.userAvatarUrl, 150)}
            verified={userInfo.verified}
            style={styles.avatar}
          />
        </View>
        <View style={styles.texts}>
          <View style={styles.nameLine}>
            <HighLightText target={searchText} highLightStyle={styles.found} style={styles.name}>
              {name}
            </HighLightText>
            {!!extUserInfo && (
              <View style={styles.sexTag}>
                <SexTag userSex={userInfo.userSex} text={extUserInfo} />
              </View>
            )}
            {userInfo.isFriend && <Text style={styles.friendTag}>好友</Text>}
            {renderTag?.()}
          </View>
          {!!remarkName && (
            <Text numberOfLines={1} style={styles.note}>
              昵称：{userNick}
            </Text>
          )}
          {!!ticketName && (
            <Text numberOfLines={1} style={styles.note}>
              {ticketName}
            </Text>
          )}
        </View>
      </Pressable>
      {hasRightBlock && (
        <Pressable
          role="button"
          style={styles.right}
          onPress={() => !userInfo.isFriend && addFriend?.(userInfo)}
        >
          <RequestState {...userInfo} />
        </Pressable>
      )}
    </View>
  );
});

/**
 * agreeText sets only a colour and must come after stateText in the style list, or the pale grey
 * would stay.
 */
const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  person: { flex: 1, minWidth: 0, paddingVertical: px(7), flexDirection: 'row', alignItems: 'center' },
  avatarBox: { marginRight: px(15) },
  avatar: { width: px(50), height: px(50), borderRadius: px(25), backgroundColor: colors.groundPicture },
  texts: { flex: 1, minWidth: 0 },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: px(126), marginRight: px(6) },
  found: { color: colors.link },
  sexTag: { marginRight: px(8) },
  friendTag: {
    width: px(34),
    height: px(18),
    borderRadius: px(4),
    overflow: 'hidden',
    backgroundColor: colors.brandTint,
    fontSize: px(11),
    lineHeight: px(18),
    fontWeight: 'bold',
    color: colors.brand,
    textAlign: 'center',
  },
  note: { ...textStyles.tiny, marginTop: px(6) },
  right: { flexDirection: 'row', alignItems: 'center' },
  state: { width: px(60), paddingVertical: px(7), borderRadius: px(4), backgroundColor: colors.ground },
  stateText: { fontSize: px(12), fontWeight: 'bold', color: '#E0E0E0', textAlign: 'center' },
  agreeText: { color: colors.textOnDark },
});

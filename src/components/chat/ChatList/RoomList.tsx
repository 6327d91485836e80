import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { TimeAgo } from '@/components/cells/TimeAgo';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Constellation } from '@/components/form/Constellation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { ChatListItem } from '@/services/chat/records';
import { getImageURI_compress } from '@/services/upload';
import { ChatType } from '@/shared/api/types';
import { lastMessageText } from './lastMessageText';

interface Props {
  chatList: ChatListItem;
  handleClick(chatList: ChatListItem): void;
}

function Title({ userInfo, communityInfo }: ChatListItem) {
  if (typeof userInfo?.userId === 'number')
    return (
      <>
        <Text numberOfLines={1} style={[styles.name, styles.userName]}>
          {userInfo.remarkName || userInfo.userNick}
        </Text>
        <Constellation userSex={userInfo.userSex} constellationName={userInfo.extUserInfo ?? ''} />
        {userInfo.strangerMessage === 1 && <Text style={styles.stranger}>陌生人</Text>}
      </>
    );
  if (typeof communityInfo?.communityId !== 'number') return null;
  return (
    <>
      <Text numberOfLines={1} style={[styles.name, styles.communityName]}>
        {communityInfo.communityName}
      </Text>
      <Text style={styles.official}>圈子官方</Text>
    </>
  );
}

/** One chat with its last message. */
export const RoomList = memo(function RoomList({ chatList, handleClick }: Props) {
  const { userInfo, communityInfo, chatType, message, readNum } = chatList;
  const picture = userInfo?.userAvatarUrl || communityInfo?.communityProfilePictureUrl;
  const name = userInfo?.remarkName || (userInfo?.userNick ?? communityInfo?.communityName);
  return (
    <Pressable role="button" aria-label={name} style={styles.row} onPress={() => handleClick(chatList)}>
      <View>
        <VerifiedPicture
          uri={getImageURI_compress(picture)}
          verified={chatType === ChatType.SINGLE && userInfo?.verified === true}
          style={styles.avatar}
        />
        {communityInfo?.officalCommunityFlag && (
          <View style={styles.vip}>
            <Icon name="$icon_find_vip" size={16} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Title {...chatList} />
          {!!message.createTime && <TimeAgo time={message.createTime} style={styles.time} />}
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.message}>
            {lastMessageText(message)}
          </Text>
          {readNum > 0 && <CountBadge count={readNum} />}
        </View>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    height: 64,
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
    backgroundColor: colors.ground,
  },
  avatar: { width: 50, height: 50, borderRadius: 25, backgroundColor: colors.groundPicture },
  vip: { position: 'absolute', right: 0, bottom: 0 },
  texts: { flex: 1, minWidth: 0, gap: px(6) },
  line: { height: 20, flexDirection: 'row', alignItems: 'center', gap: px(5) },
  name: { ...textStyles.strong, flexShrink: 1, lineHeight: 20 },
  userName: { maxWidth: 120 },
  communityName: { maxWidth: 150 },
  stranger: textStyles.tiny,
  official: { fontSize: px(11), color: colors.brand },
  time: { marginLeft: 'auto' },
  message: { ...textStyles.note, flexShrink: 1, width: 230, marginRight: 'auto', lineHeight: 18 },
});

import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SexIcon } from '@/components/cells/SexTag';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import type { UserCellProps } from './types';

const ORGANISER = 2;

/** The author's line at the head of a post, a notice or an answer. */
export const UserCellDynamic = memo(function UserCellDynamic({ userInfo, toOthersHome }: UserCellProps) {
  const { userNick = '', remarkName, datetime } = userInfo;
  const name = remarkName ? `${userNick}(${remarkName})` : userNick;

  return (
    <Pressable
      role="button"
      aria-label={name}
      style={[styles.row, userInfo.SwipeableStyle]}
      onPress={() => toOthersHome?.(userInfo)}
    >
      <View style={styles.avatarBox}>
        <Picture source={{ uri: userInfo.userAvatarUrl }} contentFit="cover" style={styles.avatar} />
        {userInfo.verified && (
          <View style={styles.verified}>
            <Icon name="$user_verify_icon" size={px(16)} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.nameLine}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {userInfo.answerType === ORGANISER && <Text style={styles.organiser}>主办方</Text>}
          <View style={styles.sex}>
            <SexIcon userSex={userInfo.userSex} />
          </View>
        </View>
        <Text style={styles.time}>{datetime}</Text>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { width: '100%', paddingVertical: px(7), flexDirection: 'row', alignItems: 'center' },
  avatarBox: { marginRight: px(9) },
  avatar: { width: px(36), height: px(36), borderRadius: px(18), backgroundColor: '#f5f5f5' },
  verified: { position: 'absolute', right: -px(2), bottom: -px(2) },
  texts: { flex: 1, minWidth: 0, marginLeft: px(8), paddingVertical: px(1) },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flexShrink: 1,
    maxWidth: px(166),
    height: px(22),
    fontSize: px(14),
    lineHeight: px(22),
    fontWeight: 'bold',
    color: 'rgba(26, 26, 26, 1)',
  },
  organiser: {
    width: px(31),
    height: px(13),
    marginLeft: px(7),
    borderWidth: px(0.5),
    borderColor: '#FF8D1A',
    borderRadius: px(2),
    fontSize: px(9),
    lineHeight: px(13) - 2 * px(0.5),
    fontWeight: 'bold',
    color: '#FF8D1A',
    textAlign: 'center',
  },
  sex: { marginLeft: px(4) },
  time: { fontSize: px(11), color: 'rgba(158, 158, 158, 1)' },
});

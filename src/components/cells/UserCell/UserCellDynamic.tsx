/*
 * Draws a pressable line with avatar, verified mark, name, organiser label, sex icon and time. Its
 * content comes from userInfo, and a press hands that same record to toOthersHome, if one is
 * given. memo compares props shallowly, so a changed userInfo has to be a new object to be drawn.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SexIcon } from '@/components/cells/SexTag';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { Tap } from '@/platform/tap';
import { getImageURI_square } from '@/services/upload';
import { AnswerType } from '@/shared/api/types';
import type { UserCellProps } from './types';

/** The author's line at the head of a post, a notice or an answer. */
export const UserCellDynamic = memo(function UserCellDynamic({ userInfo, toOthersHome }: UserCellProps) {
  const { userNick = '', remarkName, datetime } = userInfo;
  // Nickname "Ann" with remark "Bo" reads "Ann(Bo)"; without a remark, or with an empty one, the
  // nickname stands alone.
  const name = remarkName ? `${userNick}(${remarkName})` : userNick;

  return (
    <Tap
      role="button"
      aria-label={name}
      style={[styles.row, userInfo.SwipeableStyle]}
      onPress={() => toOthersHome?.(userInfo)}
    >
      <Picture
        source={{ uri: getImageURI_square(userInfo.userAvatarUrl, 100) }}
        contentFit="cover"
        style={styles.avatar}
      />
      {userInfo.verified && <Icon name="$user_verify_icon" size={px(16)} style={styles.verified} />}
      <View style={styles.texts}>
        <View style={styles.nameLine}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {userInfo.answerType === AnswerType.ORGANISER && <Text style={styles.organiser}>主办方</Text>}
          <SexIcon userSex={userInfo.userSex} />
        </View>
        <Text style={styles.time}>{datetime}</Text>
      </View>
    </Tap>
  );
});

/**
 * In design points the verified mark takes no width in the row: its 16 are offset by margins of
 * -14 and -2, so the texts start at the same place with or without it. The organiser label has a
 * border, so its line height leaves out the two hairlines to stay centred inside: 13 with
 * hairlines of 0.5 gives 12, if px leaves 13 unchanged.
 */
const styles = StyleSheet.create({
  row: { width: '100%', paddingVertical: px(7), flexDirection: 'row', alignItems: 'center' },
  avatar: { width: px(36), height: px(36), borderRadius: px(18), backgroundColor: colors.groundPicture },
  /** At the foot of the avatar, a little beyond it. */
  verified: { position: 'relative', top: px(12), marginLeft: -px(14), marginRight: -px(2) },
  texts: { flex: 1, minWidth: 0, marginLeft: px(17), paddingVertical: px(1) },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: px(166), height: px(22), lineHeight: px(22) },
  organiser: {
    width: px(31),
    height: px(13),
    marginLeft: px(3),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.brand,
    borderRadius: px(2),
    fontSize: px(9),
    lineHeight: px(13) - 2 * StyleSheet.hairlineWidth,
    fontWeight: 'bold',
    color: colors.brand,
    textAlign: 'center',
  },
  time: { ...textStyles.tiny, lineHeight: px(12) },
});

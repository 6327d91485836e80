import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { getDotWidth } from '@/components/cells/getDotWidth';
import { TimeAgo } from '@/components/cells/TimeAgo';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { SvgPicture } from '@/platform/svg';
import { noticePictures } from './noticePictures';

export interface NoticeInfo {
  messageType: string;
  roomName?: string;
  messageContent?: string;
  /** Milliseconds since the epoch. */
  createTime: number;
  messageNum?: number;
}

interface Props<Info extends NoticeInfo> {
  noticeInfo: Info;
  handleClick(noticeInfo: Info): void;
}

function Row<Info extends NoticeInfo>({ noticeInfo, handleClick }: Props<Info>) {
  const { messageType, roomName, messageContent, createTime, messageNum = 0 } = noticeInfo;
  const isQuestion = messageType === 'ASK';
  const picture = noticePictures[messageType];

  return (
    <Pressable
      role="button"
      aria-label={isQuestion ? '问大家' : roomName}
      style={styles.row}
      onPress={() => handleClick(noticeInfo)}
    >
      <View style={styles.picture}>
        {isQuestion && <Icon name="$message_askEveryone" size={px(50)} />}
        {picture && <SvgPicture document={picture} width={px(50)} height={px(50)} />}
      </View>
      <View style={styles.texts}>
        {isQuestion ? (
          <Text style={styles.questionTag}>问大家</Text>
        ) : (
          <Text numberOfLines={1} style={styles.name}>
            {roomName}
          </Text>
        )}
        <Text numberOfLines={1} style={styles.message}>
          {messageContent}
        </Text>
      </View>
      <View style={styles.right}>
        <TimeAgo time={createTime} style={styles.time} />
        <CountBadge count={messageNum} style={[styles.badge, { width: getDotWidth(messageNum) + px(1) }]} />
      </View>
    </Pressable>
  );
}

/** A row of the user side's activity and community notices. */
export const Notification = memo(Row) as typeof Row;

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: px(64),
    marginVertical: px(7),
    backgroundColor: colors.ground,
    flexDirection: 'row',
    alignItems: 'center',
  },
  picture: { marginHorizontal: px(15) },
  texts: { flex: 1, height: px(36), justifyContent: 'space-between' },
  name: { ...textStyles.strong, maxWidth: px(220), lineHeight: px(18) },
  message: { ...textStyles.note, maxWidth: px(220), lineHeight: px(16) },
  questionTag: {
    width: px(46),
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
  right: { width: px(77), height: px(36), paddingRight: px(15), justifyContent: 'space-between' },
  time: { textAlign: 'right' },
  badge: { height: px(16), lineHeight: px(16), alignSelf: 'flex-end' },
});

/*
 * Turns one entry of a conversation into what is drawn for it. Message chooses between a time, a
 * tip and a row by content type first and status second. BubbleRow puts the picture, the bubble
 * and the marks for sending or failing side by side, and Bubble picks the component for the
 * content type. What can be done with a message comes from the room's context, so only the message
 * and its side are passed down.
 */
import { memo, type ReactNode, useContext, useMemo, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useLater } from '@/hooks/useLater';
import { Icon } from '@/icons/Icon';
import { browserStyles } from '@/platform/browserStyles';
import { timeIntervalParsing } from '@/services/chat/chatTime';
import { UserType } from '@/services/storage/signInState';
import { type ChatMessageInfo, MessageContentType, MessageStatus } from '@/shared/api/types';
import { chatRoomCreateContextProps } from '../context';
import { Avatar } from './Avatar';
import { MessageActivity, MessageActivityArticle, MessageCommunity, MessageDynamic } from './cards';
import { MessageText } from './MessageText';
import { MessageTipText } from './MessageTipText';
import { MessageImage, MessageVideo } from './media';

interface Props {
  message: ChatMessageInfo;
  /**
   * Decides the side and the colours of the row. It is set by the caller and passed down as it is.
   */
  isMe: boolean;
}

const { TEXT, PICTURE, VIDEO, POST, COMMUNITY, ACTIVITY, ARTICLE, TIME_DIVIDER, STRANGER_NOTE } =
  MessageContentType;
const { SENT, SENDING, FAILED, RECALLED } = MessageStatus;

/** Most messages are sent before anybody would notice that they weren't. */
const SPINNER_DELAY_MS = 300;

/**
 * BubbleRow mounts this only while a text is being sent, so a message that goes back to SENDING
 * gets a new mark with a new wait.
 */
function SendingMark() {
  const isLate = useLater(SPINNER_DELAY_MS);
  return (
    isLate && (
      <View style={styles.mark}>
        <LoadingRotation size={15} color={colors.textMuted} />
      </View>
    )
  );
}

function TimeLine({ createTime }: Pick<ChatMessageInfo, 'createTime'>) {
  // The label is worked out again only for another createTime; a redraw for any other reason keeps
  // the wording it had.
  const label = useMemo(() => timeIntervalParsing(createTime), [createTime]);
  return <Text style={styles.time}>{label}</Text>;
}

function Bubble({ message, isMe }: Props) {
  const { PopoverRef, previewImages, messageHandleClick } = useContext(chatRoomCreateContextProps);
  const frame = useRef<View>(null);

  // The frame is measured at the moment of the press because its place in the window changes as
  // the list scrolls. measureInWindow gives the position before the size, while show takes the
  // size first, so the arguments change places here.
  const openMenu = () =>
    frame.current?.measureInWindow((pageX, pageY, width, height) =>
      PopoverRef.current?.show(width, height, pageX, pageY, isMe, message),
    );
  const card = { message, isMe, messageHandleClick, onLongPress: openMenu };
  // Functions, not elements, so that only the component for this message is created. A content
  // type without an entry leaves the bubble empty.
  const kinds: Record<number, () => ReactNode> = {
    [TEXT]: () => <MessageText message={message} isMe={isMe} />,
    [PICTURE]: () => <MessageImage message={message} isMe={isMe} />,
    // A video and the cards have a Pressable of their own that takes the touch before the frame
    // does, so they need openMenu handed to them. Texts and pictures leave a long press to the
    // frame.
    [VIDEO]: () => <MessageVideo message={message} isMe={isMe} onLongPress={openMenu} />,
    [POST]: () => <MessageDynamic {...card} />,
    [COMMUNITY]: () => <MessageCommunity {...card} />,
    [ACTIVITY]: () => <MessageActivity {...card} />,
    [ARTICLE]: () => <MessageActivityArticle {...card} />,
  };

  return (
    <Pressable
      ref={frame}
      style={[styles.bubble, isMe ? styles.ownBubble : styles.othersBubble]}
      onTouchStart={() => PopoverRef.current?.hide()}
      onPress={() => message.messageContentType === PICTURE && previewImages(message)}
      onLongPress={openMenu}
    >
      {kinds[message.messageContentType]?.()}
    </Pressable>
  );
}

/**
 * The children have the same order for both sides. For one's own messages ownRow reverses the
 * direction, which puts the picture at the right edge and the marks to the left of the bubble.
 */
function BubbleRow({ message, isMe }: Props) {
  const { currentCommunityInfo, userType, sendMessageAgain } = useContext(chatRoomCreateContextProps);
  const { uuid, messageStatus, isCommunityMsg, communityId } = message;
  // The writer's name stands above the bubble only on the organisers' side, for a message with
  // isCommunityMsg 0 that belongs to the community being managed.
  const isOfCommunity =
    userType === UserType.MANAGE && isCommunityMsg === 0 && communityId === currentCommunityInfo?.communityId;
  // Pictures and videos show their progress on the file itself, through State in media.tsx, so the
  // mark beside the bubble is kept for texts.
  const isSending = messageStatus === SENDING && message.messageContentType === TEXT;

  const bubble = <Bubble message={message} isMe={isMe} />;
  return (
    <View style={[styles.row, isMe && styles.ownRow]}>
      <Avatar message={message} isMe={isMe} />
      {isOfCommunity ? (
        <View style={[styles.column, isMe && styles.ownColumn]}>
          <Text numberOfLines={1} style={styles.writer}>
            {message.userNick}
          </Text>
          {bubble}
        </View>
      ) : (
        bubble
      )}
      {isSending && <SendingMark />}
      {isMe && messageStatus === FAILED && (
        <Pressable
          role="button"
          aria-label="重新发送"
          hitSlop={px(8)}
          style={styles.mark}
          onPress={() => sendMessageAgain(uuid)}
        >
          <Icon name="$icon_toast_alarm_red" size={20} />
        </Pressable>
      )}
    </View>
  );
}

function RecallTip({ message, isMe }: Props) {
  const { userInfo } = useContext(chatRoomCreateContextProps);
  const { userId, userNick, uuid, messageContentType } = message;
  // Compared with the signed-in user and not taken from isMe, because the two can differ. The tip
  // says 你 only when both hold, while the offer to edit again needs just this one.
  const isOwn = userId === userInfo.userId;
  return (
    <MessageTipText
      text={`${isMe && isOwn ? '你' : userNick}撤回了一条消息`}
      reedit={isOwn}
      uuid={uuid}
      messageContentType={messageContentType}
    />
  );
}

/** One row of a chat: a bubble with its writer's picture, a tip or a time. */
export const Message = memo(function Message({ message, isMe }: Props) {
  const { messageContentType: kind, messageStatus, createTime } = message;
  const isBubble = [SENT, SENDING, FAILED].some((status) => status === messageStatus);
  // The divider and the note are recognised by their type before any status is looked at, so the
  // status they carry has no effect. A message with a status outside the four known ones draws
  // nothing.
  if (kind === TIME_DIVIDER) return <TimeLine createTime={createTime} />;
  if (kind === STRANGER_NOTE) return <MessageTipText text="由于你们不是好友,在收到回复前你只能发送3条信息" />;
  if (messageStatus === RECALLED) return <RecallTip message={message} isMe={isMe} />;
  return isBubble && <BubbleRow message={message} isMe={isMe} />;
});

const styles = StyleSheet.create({
  row: { marginBottom: 15, flexDirection: 'row', alignItems: 'flex-start' },
  ownRow: { flexDirection: 'row-reverse' },
  column: { flexShrink: 1, minWidth: 0, alignItems: 'flex-start' },
  ownColumn: { alignItems: 'flex-end' },
  writer: { ...textStyles.tiny, marginHorizontal: px(10), marginBottom: px(4) },
  bubble: {
    flexShrink: 1,
    marginHorizontal: px(10),
    borderRadius: px(10),
    overflow: 'hidden',
    ...browserStyles.canBeHeld,
  },
  ownBubble: { borderTopRightRadius: px(2) },
  othersBubble: { borderTopLeftRadius: px(2) },
  mark: { marginBottom: px(2), alignSelf: 'flex-end' },
  time: { ...textStyles.note, marginBottom: 15, lineHeight: px(17), textAlign: 'center' },
});

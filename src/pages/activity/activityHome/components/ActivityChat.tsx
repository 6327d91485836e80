import { useNavigation } from '@react-navigation/native';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { Image } from '@/components/media/Image';
import { GrabBar } from '@/components/overlays/GrabBar';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { Popover, type PopoverHandle } from '@/components/overlays/Popover';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { deviceHeight, deviceWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { clipboard } from '@/platform/clipboard';
import { useModalFocus } from '@/platform/modalKeys';
import { isOk } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import { getImageURI_square } from '@/services/upload';
import { DiscussionLine } from '@/shared/api/types';
import { useActivityHome, useDiscussion } from '../context';
import type { HeldMessage } from '../useLeaveMessage';
import { ActivityChatMessage } from './ActivityChatMessage';
import { MessageInput, type MessageInputHandle, PLACEHOLDER } from './MessageInput';
import { opensAfter } from './sheetRules';
import { messageFieldStyles } from './styles';

export interface ActivityChatHandle {
  open(): void;
  close(): void;
}

interface Choice {
  id: number;
  text: string;
}

/** In a low window its head, with the way out, must stay on the screen. */
const modalHeight = Math.min(px(650), deviceHeight - px(17));
const SPRING = { damping: 100, mass: 1, stiffness: 1000 };
const OPENING = { ...SPRING, stiffness: 200 };
const [REPLY, COPY] = [1, 2];
const FILLED = 8;
/** Whoever reads further up stays there when a message comes; at the foot the list follows it. */
const READING = { minIndexForVisible: 0, autoscrollToTopThreshold: px(50) };
const NOTICE_HEIGHT = px(46);
const NOTICE =
  '【温馨提示】若出现争议或纠纷，为了更好地保障您的合法权益，芬洛只视平台内的聊天记录为有效证据。';

type SheetProps = ReturnType<typeof useDiscussion> & {
  memberStatus: number;
  hasNotice: boolean;
  hideNotice(): void;
  hide(): void;
  toUser(userId: number): void;
};

function Sheet({ leaveMessages, noMoreLeaveMessages, getLeaveMessages, ...props }: SheetProps) {
  const { sendActivityChatMessage, memberStatus, hasNotice, hideNotice, hide, toUser } = props;
  const { bottom } = useSafeAreaInsets();
  const [isClosing, setIsClosing] = useState(false);
  const list = useRef<FlatList<HeldMessage>>(null);
  const input = useRef<MessageInputHandle>(null);
  const menu = useRef<PopoverHandle<Choice>>(null);
  const chosen = useRef<HeldMessage>(undefined);
  const scroll = useRef({ farthest: 0, current: 0 });
  const offset = useSharedValue(0);
  const startOffset = useSharedValue(0);
  /** The list moves the sheet only where it can't scroll any further itself. */
  const canGesture = useSharedValue(false);

  useEffect(() => {
    offset.value = withSpring(-modalHeight, OPENING);
  }, [offset]);
  useEffect(() => {
    // The bubble that it belongs to moves.
    menu.current?.hide();
    if (leaveMessages.length >= FILLED) canGesture.value = false;
  }, [leaveMessages, canGesture]);

  const hideMenu = () => menu.current?.hide();
  /** Any touch ends it, and still does what it does otherwise. */
  const hideMenuOnTouch = () => {
    hideMenu();
    return false;
  };
  const close = () => {
    hideMenu();
    setIsClosing(true);
    offset.value = withSpring(0, SPRING, () => scheduleOnRN(hide));
  };
  useHardwardPress(() => {
    close();
    return true;
  });

  const updateGesture = () => {
    canGesture.value = scroll.current.farthest === scroll.current.current;
  };
  const drag = (isList: boolean) =>
    Gesture.Pan()
      .onStart(() => {
        startOffset.value = offset.value;
        scheduleOnRN(updateGesture);
      })
      .onUpdate(({ translationY }) => {
        if (isList && !(noMoreLeaveMessages && canGesture.value)) return;
        offset.value = Math.max(startOffset.value + translationY, -modalHeight);
      })
      .onEnd(({ velocityY, translationY }) => {
        if (isList && !(noMoreLeaveMessages && canGesture.value)) return;
        if (opensAfter(velocityY, translationY, offset.value, modalHeight))
          offset.value = withSpring(-modalHeight, SPRING);
        else scheduleOnRN(close);
      });

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    hideMenu();
    const { contentSize, layoutMeasurement, contentOffset } = nativeEvent;
    scroll.current = {
      farthest: Math.round(contentSize.height - layoutMeasurement.height),
      current: Math.round(contentOffset.y),
    };
  };

  const mention = ({ userNick }: HeldMessage) => input.current?.open(`@${userNick} `);
  const showMenu = (width: number, height: number, pageX: number, pageY: number, message: HeldMessage) => {
    chosen.current = message;
    const copy = { id: COPY, text: '复制' };
    const isOwn = message.userId === storageService.userId;
    menu.current?.show({ width, height, pageX, pageY }, isOwn ? [copy] : [{ id: REPLY, text: '回复' }, copy]);
  };
  const choose = ({ id }: Choice) => {
    hideMenu();
    if (!chosen.current) return;
    if (id !== COPY) mention(chosen.current);
    else if (chosen.current.messageContent) void clipboard.write(chosen.current.messageContent);
  };
  const send = async (text: string) => {
    const reply = await sendActivityChatMessage(text, memberStatus);
    if (isOk(reply)) setTimeout(() => list.current?.scrollToOffset({ offset: 0, animated: true }), 10);
    else input.current?.open(text);
  };

  const place = useAnimatedStyle(() => ({ transform: [{ translateY: modalHeight + offset.value }] }));
  return (
    <View ref={useModalFocus()} role="dialog" aria-modal aria-label="讨论" style={StyleSheet.absoluteFill}>
      {!isClosing && (
        <Animated.View entering={FadeIn} exiting={FadeOut} style={styles.overlay}>
          <Pressable aria-label="关闭" tabIndex={-1} style={StyleSheet.absoluteFill} onPress={close} />
        </Animated.View>
      )}
      <Animated.View style={[styles.sheet, place]} onStartShouldSetResponderCapture={hideMenuOnTouch}>
        <GestureDetector gesture={drag(false)}>
          <View style={styles.head}>
            <GrabBar />
            <Text style={styles.title}>讨论</Text>
          </View>
        </GestureDetector>
        <GestureDetector gesture={Gesture.Simultaneous(drag(true), Gesture.Native())}>
          <FlatList
            ref={list}
            inverted
            bounces={false}
            data={leaveMessages}
            maintainVisibleContentPosition={READING}
            keyExtractor={({ uuid }) => uuid}
            contentContainerStyle={styles.messages}
            scrollEventThrottle={16}
            onScroll={onScroll}
            onMomentumScrollEnd={updateGesture}
            onEndReachedThreshold={0.3}
            onEndReached={() => {
              canGesture.value = false;
              void getLeaveMessages();
            }}
            ListFooterComponent={
              <View style={[styles.end, hasNotice && styles.belowNotice]}>
                {!noMoreLeaveMessages && leaveMessages.length > 0 && <LoadingRotation size={20} />}
              </View>
            }
            renderItem={({ item }) =>
              item.messageType === DiscussionLine.MESSAGE ? (
                <ActivityChatMessage
                  message={item}
                  onPress={({ userId }) => toUser(userId)}
                  onLongPressUserHeader={mention}
                  onLongPressMessage={showMenu}
                />
              ) : (
                <Text style={styles.system}>{item.messageContent}</Text>
              )
            }
          />
        </GestureDetector>
        {hasNotice && (
          <View style={styles.notice}>
            <Text style={styles.noticeText}>{NOTICE}</Text>
            <Pressable role="button" aria-label="关闭提示" hitSlop={10} onPress={hideNotice}>
              <Icon name="$icon_xiaoxi_delect" size={px(24)} />
            </Pressable>
          </View>
        )}
        <View style={[styles.foot, { paddingBottom: px(8) + bottom / 2 }]}>
          <Pressable role="button" style={messageFieldStyles.field} onPress={() => input.current?.open()}>
            <Image
              source={{ uri: getImageURI_square(storageService.userInfo.userAvatarUrl, 100) }}
              resizeMode="cover"
              style={messageFieldStyles.avatar}
            />
            <Text style={styles.placeholder}>{PLACEHOLDER}</Text>
          </Pressable>
          <View style={messageFieldStyles.send}>
            <Text style={messageFieldStyles.sendText}>发送</Text>
          </View>
        </View>
      </Animated.View>
      <Popover ref={menu} actionHandleClick={choose} />
      <MessageInput ref={input} sendMessage={(text) => void send(text)} />
    </View>
  );
}

/** The whole discussion, in a sheet that comes back when the user returns to the page. */
export function ActivityChat({ ref }: { ref?: Ref<ActivityChatHandle> }) {
  const navigation = useNavigation();
  const toUser = useToUser();
  const discussion = useDiscussion();
  const { activityMemberStatusId = 0 } = useActivityHome().activityCurrentUserInfo;
  const [isOpen, setIsOpen] = useState(false);
  const [isFocused, setIsFocused] = useState(true);
  const [hasNotice, setHasNotice] = useState(true);
  useImperativeHandle(ref, () => ({ open: () => setIsOpen(true), close: () => setIsOpen(false) }), []);
  useEffect(() => {
    const stops = [
      navigation.addListener('blur', () => setIsFocused(false)),
      navigation.addListener('focus', () => setIsFocused(true)),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation]);

  if (!isOpen || !isFocused) return null;
  return (
    <Portal onFailed={() => setIsOpen(false)}>
      <Sheet
        {...discussion}
        memberStatus={activityMemberStatusId}
        hasNotice={hasNotice}
        hideNotice={() => setHasNotice(false)}
        hide={() => setIsOpen(false)}
        toUser={toUser}
      />
    </Portal>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.dim },
  sheet: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: deviceWidth,
    height: modalHeight,
    borderTopLeftRadius: px(16),
    borderTopRightRadius: px(16),
    backgroundColor: colors.ground,
    overflow: 'hidden',
  },
  head: { alignItems: 'center', paddingBottom: px(12) },
  title: textStyles.title,
  messages: { paddingTop: px(10) },
  end: { height: px(30), alignItems: 'center', justifyContent: 'center' },
  belowNotice: { marginTop: NOTICE_HEIGHT },
  system: {
    ...textStyles.note,
    alignSelf: 'center',
    marginBottom: px(15),
    paddingVertical: px(4),
    paddingHorizontal: px(10),
    borderRadius: px(4),
    lineHeight: px(18),
    backgroundColor: 'rgba(0, 0, 0, 0.03)',
  },
  notice: {
    position: 'absolute',
    top: px(56),
    left: 0,
    width: '100%',
    height: NOTICE_HEIGHT,
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    backgroundColor: colors.star,
  },
  noticeText: { flex: 1, fontSize: px(12), lineHeight: px(16), color: colors.textOnDark },
  foot: {
    paddingTop: px(8),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    borderTopWidth: 1,
    borderColor: colors.lineSoft,
  },
  placeholder: { fontSize: px(13), color: colors.textHint },
});

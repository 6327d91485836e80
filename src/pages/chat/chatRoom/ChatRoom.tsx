/*
 * Puts together the header, message list, input bar and popover of one conversation and shares its
 * data through a context. `useChatRoom` supplies the room's data and actions,
 * `useKeyboardAnimated` the moving styles and heights, and both are merged into the context value.
 * When the room's data has no id, a note takes the place of the list and the bar. Touching the
 * messages hides the popover and lowers the keyboard area.
 */
import { useMemoizedFn } from 'ahooks';
import { useMemo, useRef } from 'react';
import { Keyboard, StatusBar, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Empty } from '@/components/list/Empty';
import { colors } from '@/fe-design/colors';
import { useKeyboardAnimated } from '@/hooks/useKeyboardAnimated';
import type { PageProps } from '@/navigation/types';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { type BottomBoxHandle, BottomBoxThread } from './BottomBoxThread';
import { type ChatRoomContext, chatRoomCreateContextProps } from './context';
import { Header } from './Header';
import { MessageList } from './MessageList';
import { Popover } from './Popover';
import { useChatRoom } from './useChatRoom';

export type Params = { roomId: string };

/** A conversation between two people, or between somebody and a community. */
export default function ChatRoom({ route }: PageProps<Params>) {
  const { roomId } = route.params;
  // The list's ref and loader are taken out here because `room` is spread into the context, and
  // only the list below needs these two.
  const { flatListRef, showOlder, ...room } = useChatRoom(roomId);
  const { chatRoomData, PopoverRef, userType } = room;
  const { chatLiistStyle, keyboardHeightChanged, ...keyboardArea } = useKeyboardAnimated();
  const { stopKeyboardHeightChanged, setKeyboardHeight, keyboardeAreaStyle } = keyboardArea;
  // The bar owns its text; this handle lets the page replace it.
  const bar = useRef<BottomBoxHandle>(null);

  const reeditHandleClick = useMemoizedFn((uuid: string) => {
    const message = chatStorageService.findMessage(roomId, uuid);
    // A message that is no longer stored leaves the field as it is.
    if (message) bar.current?.setValue(message.messageContent);
  });

  // Runs when the finger goes down, before it is clear whether a tap or a scroll follows, so the
  // popover hides in both cases.
  const beginTap = useMemoizedFn(() => {
    PopoverRef.current?.hide();
    keyboardHeightChanged(0);
  });
  // Runs only when the touch has turned out to be a tap, so scrolling through the messages doesn't
  // dismiss the keyboard from here.
  const endTap = useMemoizedFn(() => {
    Keyboard.dismiss();
    keyboardHeightChanged(0);
  });
  // Gesture callbacks may run on the UI thread, so `scheduleOnRN` carries the calls over to the
  // React Native thread. Both functions keep their identity, and with it the gesture object lasts
  // across renders.
  const tap = useMemo(
    () =>
      Gesture.Tap()
        .onBegin(() => scheduleOnRN(beginTap))
        .onEnd(() => scheduleOnRN(endTap)),
    [beginTap, endTap],
  );

  // These two, with the room data and the user type, are what renews the context. Any further
  // value that isn't a stable function must join the dependencies below, or the consumers go on
  // seeing the old one.
  const { currentCommunityInfo, userInfo } = room;
  // biome-ignore lint/correctness/useExhaustiveDependencies: all functions stay the same.
  const context = useMemo(
    (): ChatRoomContext => ({
      ...room,
      stopKeyboardHeightChanged,
      setKeyboardHeight,
      keyboardeAreaStyle,
      reeditHandleClick,
    }),
    [chatRoomData, currentCommunityInfo, userType, userInfo],
  );

  // The list and the bar move up together in one animated view, while the header and the popover
  // stay outside it.
  return (
    <chatRoomCreateContextProps.Provider value={context}>
      <View style={styles.page}>
        <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
        <Header />
        {chatRoomData.roomId ? (
          <Animated.View style={[styles.moving, chatLiistStyle]}>
            <GestureDetector gesture={tap}>
              <View role="log" style={styles.messages}>
                <MessageList ref={flatListRef} roomId={roomId} onEndReached={showOlder} />
              </View>
            </GestureDetector>
            <BottomBoxThread ref={bar} roomId={roomId} />
          </Animated.View>
        ) : (
          <Empty emptyIcon="$img_blank_empty" emptyText="找不到这个聊天，可能已被删除" />
        )}
        <Popover ref={PopoverRef} actionHandleClick={room.messagePopoveractionHandleClick} />
      </View>
    </chatRoomCreateContextProps.Provider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.groundBox },
  moving: { flex: 1 },
  messages: { flex: 1 },
});

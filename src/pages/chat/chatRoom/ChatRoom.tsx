import { useMemoizedFn } from 'ahooks';
import { useMemo, useRef } from 'react';
import { Keyboard, StatusBar, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboardAnimated } from '@/hooks/useKeyboardAnimated';
import type { PageProps } from '@/navigation/types';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { UserType } from '@/services/storage/signInState';
import { type BottomBoxHandle, BottomBoxThread } from './BottomBoxThread';
import { type ChatRoomContext, chatRoomCreateContextProps } from './context';
import { Header } from './Header';
import { Message } from './messages/Message';
import { Popover } from './Popover';
import { messageRows } from './rows';
import { StrangerCard } from './StrangerCard';
import { useChatRoom } from './useChatRoom';

export type Params = { roomId: string };

/** A conversation between two people, or between somebody and a community. */
export default function ChatRoom({ route }: PageProps<Params>) {
  const { roomId } = route.params;
  const { flatListRef, showOlder, ...room } = useChatRoom(roomId);
  const { chatRoomData, PopoverRef, userType } = room;
  const { chatLiistStyle, keyboardHeightChanged, ...keyboardArea } = useKeyboardAnimated();
  const { stopKeyboardHeightChanged, setKeyboardHeight, keyboardeAreaStyle } = keyboardArea;
  const bar = useRef<BottomBoxHandle>(null);

  const reeditHandleClick = useMemoizedFn((uuid: string) => {
    const message = chatStorageService.findMessage(roomId, uuid);
    if (message) bar.current?.setValue(message.messageContent);
  });

  const beginTap = useMemoizedFn(() => {
    PopoverRef.current?.hide();
    keyboardHeightChanged(0);
  });
  const endTap = useMemoizedFn(() => {
    Keyboard.dismiss();
    keyboardHeightChanged(0);
  });
  const tap = useMemo(
    () =>
      Gesture.Tap()
        .onBegin(() => scheduleOnRN(beginTap))
        .onEnd(() => scheduleOnRN(endTap)),
    [beginTap, endTap],
  );

  const { userInfo: partner, communityInfo, messages } = chatRoomData;
  const { currentCommunityInfo, userInfo } = room;
  // The rows are drawn anew with the context: a new message must leave it as it is.
  // biome-ignore lint/correctness/useExhaustiveDependencies: all functions stay the same.
  const context = useMemo(
    (): ChatRoomContext => ({
      ...room,
      chatRoomData: { userInfo: partner, communityInfo },
      stopKeyboardHeightChanged,
      setKeyboardHeight,
      keyboardeAreaStyle,
      reeditHandleClick,
    }),
    [partner, communityInfo, currentCommunityInfo, userType, userInfo],
  );
  const rows = useMemo(() => messages && messageRows(messages), [messages]);
  const isStranger = userType === UserType.USER && partner?.strangerMessage === 1;

  return (
    <chatRoomCreateContextProps.Provider value={context}>
      <View style={styles.page}>
        <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
        <Header />
        <Animated.View style={[styles.moving, chatLiistStyle]}>
          <GestureDetector gesture={tap}>
            <View role="log" style={styles.messages}>
              {rows && (
                <RecyclerFlatList
                  ref={flatListRef}
                  inverted
                  data={rows}
                  forceNonDeterministicRendering
                  renderItem={({ item }) => (
                    <View style={styles.row}>
                      <Message message={item.message} isMe={item.message.isMe} />
                    </View>
                  )}
                  renderFooter={() =>
                    isStranger && partner ? <StrangerCard userInfo={partner} /> : <View style={styles.top} />
                  }
                  onEndReached={showOlder}
                  onScroll={() => PopoverRef.current?.hide()}
                  scrollViewProps={{ keyboardShouldPersistTaps: 'handled' }}
                />
              )}
            </View>
          </GestureDetector>
          <BottomBoxThread ref={bar} />
        </Animated.View>
        <Popover ref={PopoverRef} actionHandleClick={room.messagePopoveractionHandleClick} />
      </View>
    </chatRoomCreateContextProps.Provider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.groundBox },
  moving: { flex: 1 },
  messages: { flex: 1 },
  row: { paddingHorizontal: px(15) },
  top: { height: px(20) },
});

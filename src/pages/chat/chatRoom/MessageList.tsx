import { useAtomValue } from 'jotai';
import { type Ref, useContext, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { px } from '@/fe-design/px';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { UserType } from '@/services/storage/signInState';
import { chatRoomCreateContextProps } from './context';
import { Message } from './messages/Message';
import { messageRows } from './rows';
import { StrangerCard } from './StrangerCard';

interface Props {
  roomId: string;
  onEndReached(): void;
  ref: Ref<RecyclerFlatListRef>;
}

/** What comes while the chat is open slides into its place. */
const arriving = {
  animationName: css.keyframes({ from: { opacity: 0, transform: [{ translateY: px(10) }] } }),
  animationDuration: 200,
};

/** The messages, the newest at the foot. Above the first one a stranger is introduced. */
export function MessageList({ roomId, onEndReached, ref }: Props) {
  const { messages } = useAtomValue(chatStorageService.shownRoom(roomId));
  const { chatRoomData, userType, PopoverRef } = useContext(chatRoomCreateContextProps);
  const rows = useMemo(() => messages && messageRows(messages), [messages]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message moves the bubble to which the menu points.
  useEffect(() => PopoverRef.current?.hide(), [messages]);
  const [openedAt] = useState(Date.now);
  const { userInfo } = chatRoomData;
  const isStranger = userType === UserType.USER && userInfo?.strangerMessage === 1;
  if (!rows) return null;

  return (
    <RecyclerFlatList
      ref={ref}
      inverted
      data={rows}
      forceNonDeterministicRendering
      renderItem={({ item: { message } }) => {
        const row = <Message message={message} isMe={message.isMe} />;
        if (message.createTime < openedAt) return row;
        return (
          <Animated.View key={message.uuid} style={arriving}>
            {row}
          </Animated.View>
        );
      }}
      renderFooter={() => (isStranger ? <StrangerCard userInfo={userInfo} /> : <View style={styles.top} />)}
      onEndReached={onEndReached}
      onScroll={() => PopoverRef.current?.hide()}
      scrollViewProps={{ keyboardShouldPersistTaps: 'handled', contentContainerStyle: styles.content }}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: px(15) },
  top: { height: px(20) },
});

import { StackActions, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Provider } from 'jotai';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { appStore } from '@/services/appStore';
import { assembleSendMessage } from '@/services/chat/chatMessages';
import { createRoomId } from '@/services/chat/chatRooms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import ChatRoom from '../src/pages/chat/chatRoom/ChatRoom';
import { type ChatMessageInfo, MessageContentType, MessageStatus } from '../src/shared/api/types';
import { startPage } from './Page';

const FRIEND = 5;
const roomId = createRoomId(0, null, FRIEND);
const PAUSE_EVERY = 20;
const userInfo = {
  userId: FRIEND,
  userNick: '苏晴',
  userAvatarUrl: '/picture/woman/5.png',
  userSex: 'F',
  verified: true,
  strangerMessage: 0,
  extUserInfo: '',
};
const words = '周末一起去爬山吧，早上六点在地铁口见，记得多带一件外套和一瓶水，山顶风大';

function message(number: number): ChatMessageInfo {
  const isMe = number % 3 === 0;
  const common = {
    ...assembleSendMessage({
      messageContent: `第${number}条 ${words.slice(0, (number * 7) % words.length)}`,
    }),
    uuid: `bench-${number}`,
    messageId: number,
    messageStatus: MessageStatus.SENT,
    createTime: Date.now() - (6000 - number) * 60_000,
    isMe,
    userId: isMe ? 1 : FRIEND,
    userNick: isMe ? '林小满' : userInfo.userNick,
    userAvatarUrl: isMe ? '/picture/woman/1.png' : userInfo.userAvatarUrl,
  };
  if (number % PAUSE_EVERY === 0) return { ...common, messageContentType: MessageContentType.TIME_DIVIDER };
  if (number % PAUSE_EVERY !== 7) return common;
  const picture = { fileWidth: 111, fileHeight: 83, videoCoverUrl: '', type: 'png', fileStatus: 1 };
  const fileUrl = `/picture/outdoor/bench${number % 40}.png`;
  return { ...common, messageContentType: MessageContentType.PICTURE, media: [{ ...picture, fileUrl }] };
}

/** Stores as many messages as the address asks for. What is stored already opens as after a restart. */
function fill(count: number) {
  if (chatStorageService.checkChatRoom(roomId)) return;
  chatStorageService.creatChatRoom({ roomId, chatType: 0, userInfo, communityInfo: null });
  for (let newest = 1; newest <= count; newest += 50) {
    const numbers = Array.from({ length: 50 }, (_, i) => newest + i);
    chatStorageService.putMessages(roomId, numbers.map(message).reverse());
  }
}

const Stack = createNativeStackNavigator();

function Door() {
  const navigation = useNavigation();
  const [isFilled, setIsFilled] = useState(false);
  useEffect(() => {
    fill(Number(location.hash.slice(1)));
    setIsFilled(true);
  }, []);
  return (
    <View style={styles.door}>
      {isFilled && (
        <Pressable
          role="button"
          onPress={() => navigation.dispatch(StackActions.push('ChatRoom', { roomId }))}
        >
          <Text>打开聊天</Text>
        </Pressable>
      )}
    </View>
  );
}

/** A chat with many messages, behind a button. */
startPage(() => (
  <Provider store={appStore}>
    <SafeAreaProvider>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Door" component={Door} />
        <Stack.Screen name="ChatRoom" component={ChatRoom as never} />
      </Stack.Navigator>
    </SafeAreaProvider>
  </Provider>
));

const styles = StyleSheet.create({ door: { flex: 1, alignItems: 'center', justifyContent: 'center' } });

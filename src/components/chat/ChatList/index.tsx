import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchInput, type SearchInputHandle } from '@/components/form/SearchInput';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { keyboard } from '@/platform/keyboard';
import { Tap } from '@/platform/tap';
import { globalAtoms } from '@/services/atoms';
import type { ChatListItem } from '@/services/chat/records';
import { RoomList } from './RoomList';
import { SecrchResult } from './SecrchResult';
import { useChatList } from './useChatList';

const SLOT_HEIGHT = 74;

/** The chats of the user, or of the community that the user works for. */
export function ChatList() {
  const navigation = useNavigation();
  const communityId = useAtomValue(globalAtoms.CommunityToB)?.communityId;
  const { chatRoomLists, deleteChatList, onchange, text, onLayout, height } = useChatList();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const search = useRef<SearchInputHandle>(null);

  useFocusEffect(
    useCallback(() => {
      const endOverlap = keyboard.letOverlap();
      search.current?.clear();
      return () => {
        endOverlap();
        search.current?.clear();
      };
    }, []),
  );

  const open = useMemoizedFn(({ roomId }: ChatListItem) => {
    navigation.navigate('ChatRoom', { roomId });
    closeRows();
  });
  const remove = (roomId: string) => {
    closeRows();
    deleteChatList(roomId);
  };

  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchInput ref={search} placeholderText="搜索用户名/昵称" onChangeText={onchange} />
      </View>
      <Tap style={styles.list} onLayout={onLayout} onPress={closeRows}>
        <RecyclerFlatList
          data={chatRoomLists}
          itemHeight={SLOT_HEIGHT}
          onScroll={closeOnScroll}
          renderItem={({ item, index }) => (
            <SwipeableRow
              key={item.roomId}
              {...swipeRow(index)}
              {...redAction('删除', () => remove(item.roomId))}
            >
              <RoomList chatList={item} handleClick={open} />
            </SwipeableRow>
          )}
          emptyHeight={height || undefined}
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="还没有聊天" />}
        />
        {text !== '' && (
          <View style={[styles.results, { height }]}>
            <SecrchResult text={text} communityId={communityId} />
          </View>
        )}
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  search: { marginVertical: px(10), marginHorizontal: px(15) },
  list: { flex: 1 },
  results: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: colors.ground },
});

import { useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AtUser, AtUserItem } from '@/components/cells/AtUserItem';
import { Button } from '@/components/form/Button';
import { SearchBar } from '@/components/form/SearchBar';
import { SelectedBar } from '@/components/form/SelectedBar';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The friends chosen to be mentioned, in place of those chosen before. */
    addUser: AtUser[];
  }
}

export type Params = { atUser?: AtUser[] } | undefined;

const MOST = 5;
const TYPING_PAUSE_MS = 500;

/** Lets the user choose the friends whom a comment or a post mentions. */
export default function FriendSearch({ route, navigation }: PageProps<Params>) {
  const [searchText, setSearchText] = useState('');
  const [chosen, setChosen] = useState(route.params?.atUser ?? []);
  const reload = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { toast } = useToast();
  const { data, listProps, onUpdate } = useRefreshService({
    service: apiCatalogue.getUserPostAtFriendsList,
    rowKey: ({ userId }) => userId,
    // The number differs with each request, so that no cache answers it.
    optionsFn: () => ({ a: Math.random() * 100, name: searchText, size: 15 }),
  });

  const reloadSoon = useMemoizedFn(() => {
    clearTimeout(reload.current);
    reload.current = setTimeout(() => void onUpdate(), TYPING_PAUSE_MS);
  });
  useUpdateEffect(reloadSoon, [searchText]);
  useEffect(() => () => clearTimeout(reload.current), []);

  const isChosen = (user: AtUser) => chosen.some(({ userId }) => userId === user.userId);
  const toggle = useMemoizedFn((user: AtUser) => {
    if (isChosen(user)) return setChosen(chosen.filter(({ userId }) => userId !== user.userId));
    if (chosen.length >= MOST) return toast(`最多选择${MOST}人`);
    setChosen([...chosen, { ...user, isSelected: true, selected: true }]);
  });

  const finish = () => {
    eventBus.emit('addUser', chosen);
    navigation.goBack();
  };

  return (
    <Container backgroundColor="#FFF">
      <Header title="@" leftRender={() => <Icon name="$icon_delect" size={20} />} />
      <View style={styles.search}>
        <SearchBar
          placeholder="请输入用户名或昵称"
          showBackButton={false}
          hideSafeArea
          onChange={setSearchText}
          onClosePress={() => setSearchText('')}
          searchEvent={reloadSoon}
        />
      </View>
      <SelectedBar data={chosen} onPress={toggle} />
      <View style={styles.list}>
        <RecyclerFlatList
          {...listProps}
          data={data.map((user) => ({ ...user, isSelected: isChosen(user) }))}
          itemHeight={px(74)}
          renderItem={({ item }) => <AtUserItem userInfo={item} searchText={searchText} onPress={toggle} />}
          emptyRender={() => (
            <Empty
              emptyIcon="$icon_find_empty"
              emptyText={searchText ? '暂时搜索不到相关结果哦~' : '还没有朋友'}
              containerStyle={styles.empty}
            />
          )}
        />
      </View>
      <View style={styles.footer}>
        <Button
          title={chosen.length > 0 ? `完成(${chosen.length}/${MOST})` : '完成'}
          containerStyle={styles.done}
          textStyle={styles.doneText}
          onPress={finish}
        />
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { marginTop: px(15), marginHorizontal: px(15) },
  list: { flex: 1 },
  empty: { justifyContent: 'flex-start', paddingTop: px(90) },
  footer: { paddingVertical: px(12), alignItems: 'center', borderTopWidth: 0.4, borderColor: 'lightgray' },
  done: { width: '100%', maxWidth: px(335), height: px(44), borderRadius: px(22) },
  doneText: { fontSize: px(15), fontWeight: '400' },
});

import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AtUser, AtUserItem } from '@/components/cells/AtUserItem';
import { Button } from '@/components/form/Button';
import { SearchBar } from '@/components/form/SearchBar';
import { SelectedBar } from '@/components/form/SelectedBar';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import type { PagedList } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { UserRow } from '@/services/api/types';
import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The people chosen to be mentioned, in place of those chosen before. */
    addUser: AtUser[];
  }
}

interface MentionPickerProps {
  /** Chosen from the start. */
  atUser?: AtUser[];
  /** The people found by `searchText`. */
  people: PagedList<UserRow>;
  searchText: string;
  onSearch: (text: string) => void;
  /** What stands where nobody was found, for a search and without one. */
  emptyTexts: readonly [string, string];
  /** Whether nobody may be chosen, too. */
  allowsNobody?: boolean;
}

const MOST = 5;

/** Lets the user choose whom a comment or a post mentions. */
export function MentionPicker({
  atUser = [],
  people,
  searchText,
  onSearch,
  emptyTexts,
  allowsNobody = false,
}: MentionPickerProps) {
  const navigation = useNavigation();
  const [chosen, setChosen] = useState(atUser);
  const { toast } = useToast();

  const isChosen = (user: AtUser) => chosen.some(({ userId }) => userId === user.userId);
  const toggle = useMemoizedFn((user: AtUser) => {
    if (isChosen(user)) return setChosen(chosen.filter(({ userId }) => userId !== user.userId));
    if (chosen.length >= MOST) return toast(`最多选择${MOST}人`);
    setChosen([...chosen, { ...user, isSelected: true, selected: true }]);
  });

  const canFinish = allowsNobody || chosen.length > 0;
  const finish = () => {
    if (!canFinish) return;
    eventBus.emit('addUser', chosen);
    navigation.goBack();
  };

  return (
    <Container backgroundColor={colors.ground}>
      <Header title="@" leftRender={() => <Icon name="$icon_delect" size={20} />} />
      <View style={styles.search}>
        <SearchBar
          placeholder="请输入用户名或昵称"
          showBackButton={false}
          hideSafeArea
          onChange={onSearch}
          onClosePress={() => onSearch('')}
          searchEvent={() => void people.onUpdate(false)}
        />
      </View>
      <SelectedBar data={chosen} onPress={toggle} />
      <View style={styles.list}>
        <RecyclerFlatList
          {...people.listProps}
          data={people.data.map((user) => ({ ...user, isSelected: isChosen(user) }))}
          itemHeight={px(74)}
          renderItem={({ item }) => <AtUserItem userInfo={item} searchText={searchText} onPress={toggle} />}
          emptyRender={() => (
            <Empty
              emptyIcon={searchText ? '$icon_find_empty' : '$img_blank_empty'}
              emptyText={emptyTexts[searchText ? 0 : 1]}
              containerStyle={styles.empty}
            />
          )}
        />
      </View>
      <View style={styles.footer}>
        <Button
          title={chosen.length > 0 ? `完成(${chosen.length}/${MOST})` : '完成'}
          look={canFinish ? 'full' : 'grey'}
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

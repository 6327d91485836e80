import { useMemoizedFn } from 'ahooks';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AtUser, AtUserItem } from '@/components/cells/AtUserItem';
import { SearchBar } from '@/components/form/SearchBar';
import { SelectedBar } from '@/components/form/SelectedBar';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { madeOf } from '@/components/list/rowIdentity';
import type { PagedList } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import type { IconName } from '@/icons/names';

interface Props<Person extends AtUser> {
  /** The page's `Header`, where it may end the choice. */
  header: ReactNode;
  /** In the order in which they were chosen. The choice outlives each search. */
  chosen: readonly Person[];
  onChoose(chosen: Person[]): void;
  /** How many may be chosen. */
  most?: number;
  /** Why this person may not be chosen; nothing for those who may. */
  refusalOf?(person: Person): string | undefined;
  /** The people found by `searchText`. */
  people: PagedList<Person>;
  searchText: string;
  onSearch(text: string): void;
  placeholder?: string;
  /** What stands where nobody was found, for a search and without one. */
  emptyTexts: readonly [string, string];
  /** The picture there without a search, where it is another one. */
  emptyIcon?: IconName;
  /** Shows people as a community knows them, by nickname and public ID, not by what the viewer calls them. */
  asMembers?: boolean;
  /** What stands at the foot of the page. */
  children?: ReactNode;
}

/** A page for choosing people from a list that can be searched. */
export function PeoplePicker<Person extends AtUser>({
  header,
  chosen,
  onChoose,
  most = Number.POSITIVE_INFINITY,
  refusalOf,
  people,
  searchText,
  onSearch,
  placeholder = '请输入用户名或昵称',
  emptyTexts,
  emptyIcon,
  asMembers = false,
  children,
}: Props<Person>) {
  const { toast } = useToast();

  const toggle = useMemoizedFn(({ userId }: AtUser) => {
    const others = chosen.filter((person) => person.userId !== userId);
    if (others.length < chosen.length) return onChoose(others);
    const person = people.data.find((person) => person.userId === userId);
    if (!person) return;
    const refusal = refusalOf?.(person);
    if (refusal !== undefined) return toast(refusal);
    if (chosen.length >= most) return toast(`最多选择${most}人`);
    onChoose([...chosen, { ...person, isSelected: true, selected: true }]);
  });

  const reasonOf = useMemoizedFn((person: Person) => refusalOf?.(person));
  const rows = useMemo(() => {
    const chosenIds = new Set(chosen.map(({ userId }) => userId));
    return people.data.map((person) =>
      madeOf(person, {
        ...person,
        isSelected: chosenIds.has(person.userId),
        ...(asMembers && { remarkName: '', isShowID: true, canAdd: reasonOf(person) === undefined }),
      }),
    );
  }, [people.data, chosen, asMembers, reasonOf]);

  return (
    <Container backgroundColor={colors.ground}>
      {header}
      <View style={styles.search}>
        <SearchBar
          placeholder={placeholder}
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
          data={rows}
          itemHeight={px(74)}
          renderItem={({ item }) => <AtUserItem userInfo={item} searchText={searchText} onPress={toggle} />}
          emptyRender={() => (
            <Empty
              emptyIcon={searchText ? undefined : emptyIcon}
              emptyText={emptyTexts[searchText ? 0 : 1]}
              containerStyle={styles.empty}
            />
          )}
        />
      </View>
      {children}
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { marginTop: px(15), marginHorizontal: px(15) },
  list: { flex: 1 },
  empty: { justifyContent: 'flex-start', paddingTop: px(90) },
});

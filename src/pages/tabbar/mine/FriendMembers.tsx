import { StyleSheet, View } from 'react-native';
import { SearchInput } from '@/components/form/SearchInput';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useTyped } from '@/hooks/useTyped';
import { apiCatalogue } from '@/services/api';
import { PeopleList } from './PeopleList';

export type Params = undefined;

const PAGE_SIZE = 10;

/** The friends whose nickname or remark holds the text. */
function SearchList({ text }: { text: string }) {
  const found = useRefreshService({
    service: apiCatalogue.getUserFriendListByKeyword,
    optionsFn: () => ({ keyword: text, size: PAGE_SIZE }),
    rowKey: ({ userId }) => userId,
    restartOn: text,
  });
  return <PeopleList people={found} searchText={text} />;
}

/** The signed-in user's friends. */
export default function FriendMembers() {
  const [text, search] = useTyped();
  const friends = useRefreshService({
    service: apiCatalogue.getUserFriendList,
    optionsFn: () => ({ size: PAGE_SIZE }),
    rowKey: ({ userId }) => userId,
  });
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="我的好友" />
      <View style={styles.search}>
        <SearchInput placeholderText="搜索我的好友" onChangeText={search} />
      </View>
      <View style={styles.lists}>
        <PeopleList people={friends} />
        {text !== '' && (
          // The list below stays where it was scrolled to.
          <View style={styles.found}>
            <SearchList text={text} />
          </View>
        )}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { paddingVertical: px(10), paddingHorizontal: px(15) },
  lists: { flex: 1 },
  found: { ...StyleSheet.absoluteFill, backgroundColor: colors.ground },
});

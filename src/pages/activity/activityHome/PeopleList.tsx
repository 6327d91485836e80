import { StyleSheet, View } from 'react-native';
import { UserCell } from '@/components/cells/UserCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import type { useRefreshService } from '@/components/list/useRefreshService';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import type { UserRow } from '@/shared/api/types';

interface Props {
  title: string;
  emptyText: string;
  list: ReturnType<typeof useRefreshService<UserRow, object>>['listProps'];
}

/** People around an activity, one in a row. */
export function PeopleList({ title, emptyText, list }: Props) {
  const toUser = useToUser();
  return (
    <View style={styles.page}>
      <Header title={title} />
      <RecyclerFlatList
        {...list}
        itemHeight={px(74)}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText={emptyText} />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <UserCell userInfo={{ ...item, relationStatusId: -1 }} toOthersHome={() => toUser(item.userId)} />
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  row: { paddingHorizontal: px(15) },
});

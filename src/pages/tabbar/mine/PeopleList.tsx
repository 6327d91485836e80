import { useMemoizedFn } from 'ahooks';
import { StyleSheet, View } from 'react-native';
import { UserCell } from '@/components/cells/UserCell';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import type { PagedList } from '@/components/list/useRefreshService';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import type { UserRow } from '@/shared/api/types';

const ROW_HEIGHT = 74;

type PersonRow = UserRow & { relationStatusId: number };

/** People, page by page; each row leads to that person's page. */
export function PeopleList({
  people,
  searchText,
}: {
  people: Pick<PagedList<UserRow>, 'listProps'>;
  searchText?: string;
}) {
  const toUser = useToUser();
  const open = useMemoizedFn(({ userId, isDelete }: PersonRow) => toUser(userId, isDelete));
  return (
    <RecyclerFlatList
      {...people.listProps}
      itemHeight={ROW_HEIGHT}
      scrollViewProps={{ bounces: false }}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <UserCell
            userInfo={{ ...(item as UserRow), relationStatusId: -1 }}
            searchText={searchText}
            toOthersHome={open}
          />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: px(15) } });

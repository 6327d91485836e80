import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useTyped } from '@/hooks/useTyped';
import { eventBus } from '@/services/eventBus';
import type { ApiResult } from '@/shared/api/types';
import type { ExtraInfo } from './editor/editorState';

interface LinkPickerProps<Row> {
  title: string;
  placeholder: string;
  load: (request: { name: string; page: number; size: number }) => Promise<ApiResult<Row[]> | undefined>;
  rowKey: (row: Row) => unknown;
  rowHeight: number;
  renderRow: (row: Row, searchText: string, pick: () => void) => ReactNode;
  /** How the picked row is handed to the editor. */
  toExtra: (row: Row) => ExtraInfo;
  /** What stands where nothing was found. */
  notFound: string;
  /** What stands there without a search, if it is something else. */
  nothingYet?: string;
}

const PAGE_SIZE = 10;

/** A searchable list, from which one thing is linked to a post. */
export function LinkPicker<Row extends object>(props: LinkPickerProps<Row>) {
  const { title, placeholder, load, rowKey, rowHeight, renderRow, toExtra, notFound, nothingYet } = props;
  const navigation = useNavigation();
  const [name, search] = useTyped();
  const { listProps, onUpdate } = useRefreshService<Row, { name: string; size: number }>({
    service: load,
    optionsFn: () => ({ name, size: PAGE_SIZE }),
    rowKey,
    restartOn: name,
  });

  const pick = (row: Row) => {
    eventBus.emit('addExtraInfo', toExtra(row));
    navigation.goBack();
  };
  return (
    <Container backgroundColor={colors.ground}>
      <Header title={title} />
      <View style={styles.search}>
        <SearchBar
          placeholder={placeholder}
          showBackButton={false}
          hideSafeArea
          onChange={search}
          onClosePress={() => search('')}
          searchEvent={() => void onUpdate(false)}
        />
      </View>
      <RecyclerFlatList
        {...listProps}
        itemHeight={rowHeight}
        forceNonDeterministicRendering
        renderItem={({ item }) => renderRow(item as Row, name, () => pick(item as Row))}
        emptyRender={() => (
          <Empty
            emptyIcon={name || !nothingYet ? '$icon_find_empty' : '$img_blank_empty'}
            emptyText={(!name && nothingYet) || notFound}
            containerStyle={styles.empty}
          />
        )}
      />
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { marginVertical: px(12), marginHorizontal: px(15) },
  empty: { height: px(300) },
});

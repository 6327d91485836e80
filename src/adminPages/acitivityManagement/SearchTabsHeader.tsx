import { type ComponentProps, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { SearchBar, type SearchBarHandle } from '@/components/form/SearchBar';
import { px } from '@/fe-design/px';
import { TabsHeader } from './TabsHeader';

type Props = Omit<ComponentProps<typeof TabsHeader>, 'onFocused'> & { onSearch: (text: string) => void };

/** The head of a tab whose own tabs list people. Each of them begins without a search. */
export function SearchTabsHeader({ onSearch, ...head }: Props) {
  const searchBar = useRef<SearchBarHandle>(null);
  return (
    <>
      <TabsHeader {...head} onFocused={() => searchBar.current?.clear()} />
      <SearchBar
        ref={searchBar}
        hideSafeArea
        showBackButton={false}
        placeholder="请输入用户名或票号"
        containerStyle={styles.search}
        onChange={onSearch}
        searchEvent={onSearch}
        onClosePress={() => onSearch('')}
      />
    </>
  );
}

const styles = StyleSheet.create({ search: { paddingHorizontal: px(15) } });

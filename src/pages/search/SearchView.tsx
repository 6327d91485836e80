/*
 * Holds the state of the search page and decides what fills it: EmptySearch while searchWord is
 * empty, SearchResultTabs otherwise. Words from the field, the history and the popular list all
 * enter through search, which records the word and then makes it current. The history lives both
 * in React state and in SearchService, and keep is the one place here that writes the two
 * together. The user's location is fetched alongside and handed to the results once known.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { Keyboard, StatusBar, StyleSheet, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { getLocation } from '@/services/location';
import type { LocationInfo } from '@/shared/api/types';
import { EmptySearch } from './EmptySearch';
import { SearchResultTabs } from './results/SearchResultTabs';
import { SearchService, withSearched } from './searchHistory';

export type Params = undefined;

interface HeaderProps {
  onSearch: (word: string) => void;
  searchWord: string;
  setSearchWord: (word: string) => void;
}

/**
 * Closing the field clears the word, which brings EmptySearch back. The history is left alone.
 */
const SearchHeader = ({ onSearch, searchWord, setSearchWord }: HeaderProps) => (
  <SearchBar
    placeholder="搜索关键字"
    defaultText={searchWord}
    searchEvent={onSearch}
    onClosePress={() => setSearchWord('')}
    containerStyle={styles.header}
  />
);

/**
 * Created once for the module, so every mount of the page uses the same service.
 */
const service = new SearchService();

/** Finds activities, communities, people and posts. */
export default function Search() {
  // The function form reads the stored words at the first render and not at each later one.
  const [history, setHistory] = useState(() => service.getSearchHistory());
  // Takes only the starting value from the history. Later changes go through setShowHistory.
  const [showHistory, setShowHistory] = useState(history.length > 0);
  const [searchWord, setSearchWord] = useState('');
  const [userLocation, setUserLocation] = useState<LocationInfo>();
  useEffect(() => {
    let isOpen = true;
    // The results don't wait for the location: they are rendered with undefined first and get the
    // place when it arrives, unless the page has been closed by then.
    void getLocation().then((place) => isOpen && setUserLocation(place));
    return () => {
      isOpen = false;
    };
  }, []);

  // Replaces the whole history, in state for the screen and in the service for the next visit. An
  // empty list goes through removeAllHistory instead of being saved as a list.
  const keep = (words: string[]) => {
    setHistory(words);
    if (words.length > 0) service.updateHistory(words);
    else service.removeAllHistory();
  };
  // useMemoizedFn gives the function a lasting identity while its body still sees the latest
  // history. With a plain useCallback and no dependencies, each search would build on the history
  // of the first render.
  const search = useMemoizedFn((word: string) => {
    // A tapped word leaves the field its keyboard, which would lie over what is found.
    Keyboard.dismiss();
    keep(withSearched(history, word));
    setSearchWord(word);
    // Needed after a full removal has hidden the block: the word just searched is in the history
    // again and should show when the field is cleared.
    setShowHistory(true);
  });

  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <SearchHeader onSearch={search} searchWord={searchWord} setSearchWord={setSearchWord} />
      {searchWord ? (
        <SearchResultTabs searchWord={searchWord} userLocation={userLocation} />
      ) : (
        <EmptySearch
          searchHistory={history}
          showHistory={showHistory}
          setShowHistory={setShowHistory}
          setHistory={keep}
          onSearch={search}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  header: { paddingRight: px(16) },
});

/*
 * Lets the user pick a city from a list grouped by letter, from the block of popular cities above
 * it, or by typing. The loaded regions become rows with heights, behind one extra row for the
 * header. Typed text lays a second list of matches over the first, which stays mounted beneath.
 * All three ways end in the same function, which reports the name and closes the page, so a choice
 * counts once.
 */
import { useMemo, useRef, useState } from 'react';
import { FlatList, Image, Pressable, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SearchBar, type SearchBarHandle } from '@/components/form/SearchBar';
import { LetterColumn, PINYIN_LETTERS } from '@/components/list/LetterColumn';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { RegionListItem } from '@/shared/api/types';
import { type CityRow, isCity, searchCities, toRows } from './cityRows';
import { HotCity } from './HotCity';
import hotBadge from './hot-city.png';

export type Params =
  | {
      /** Receives the chosen city's name; the page then closes by itself. */
      getCity?: (name: string) => void;
    }
  | undefined;

/**
 * The list is told its header's height in advance, so this must equal the height of the block that
 * HotCity draws.
 */
const HOT_CITY_HEIGHT = px(150);

/** Has the user choose the city whose activities the home page shows. */
export default function SelectCity({ navigation, route }: PageProps<Params>) {
  const { data, ...state } = useRecord(apiCatalogue.getRegionList);
  // Holds the trimmed text; typing only spaces leaves it empty, and no results are laid over the
  // list.
  const [searched, setSearched] = useState('');
  const list = useRef<RecyclerFlatListRef>(null);
  const searchBar = useRef<SearchBarHandle>(null);
  // A ref and not state, because it must hold at once: a second tap may come before the next
  // render.
  const isChosen = useRef(false);

  // The caller receives the name before the page goes back. Without a callback the page just
  // closes.
  const seelectCity = ({ name = '' }: Pick<RegionListItem, 'name'>) => {
    // A second tap while the page closes would go back once more.
    if (isChosen.current) return;
    isChosen.current = true;
    route.params?.getCity?.(name);
    navigation.goBack();
  };

  // Memoised so that typing, which renders the page again, doesn't hand the list new rows each
  // time.
  const regions = useMemo(() => toRows(data ?? []), [data]);
  // The header takes index 0 and moves each region down by one.
  const rows = useMemo(() => [{ type: 'HEADER' }, ...regions], [regions]);
  // Serves as the list's footer and as the empty state of the results, so a search without data
  // shows the loading state and not that nothing matches. Once data has come, even an empty list,
  // it is false.
  const waiting = !data && (
    <View style={styles.waiting}>
      <RecordState {...state} />
    </View>
  );
  // Looks for the row whose pinyin is the letter itself: "S" finds the row { pinyin: 'S' } and not
  // "Shanghai". At index 0 of regions it stands at index 1 of the rows, hence the added one. A
  // letter without a row gives -1 and the list stays put.
  const jumpTo = (letter: string) => {
    const index = regions.findIndex(({ pinyin }) => pinyin === letter);
    if (index >= 0) list.current?.scrollToIndex({ index: index + 1 });
  };

  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <SearchBar
        ref={searchBar}
        placeholder="搜索"
        containerStyle={styles.searchBar}
        onChange={(text) => setSearched(text.trim())}
        onClosePress={() => {
          // Emptying the text takes the results away and uncovers the list where it was left.
          setSearched('');
          searchBar.current?.blur();
        }}
      />
      <View style={styles.body}>
        <RecyclerFlatList
          ref={list}
          data={rows}
          headerHeight={HOT_CITY_HEIGHT}
          renderHeader={() => <HotCity seelectCity={seelectCity} />}
          renderFooter={() => waiting}
          renderItem={({ item }) => {
            const region = item as unknown as CityRow;
            // A row without an id is a letter heading; it can't be pressed.
            if (!isCity(region)) return <Text style={styles.letter}>{region.pinyin}</Text>;
            return (
              <Pressable role="button" style={styles.city} onPress={() => seelectCity(region)}>
                <Text style={styles.name}>{region.name}</Text>
                {region.isHot && <Image source={hotBadge} style={styles.badge} />}
              </Pressable>
            );
          }}
        />
        <LetterColumn letters={PINYIN_LETTERS} onChoose={jumpTo} />
        {searched !== '' && (
          <FlatList
            // Other matches begin at the top. A list that only got shorter would scroll, which closes the keyboard.
            key={searched}
            style={styles.results}
            data={searchCities(regions, searched)}
            keyExtractor={({ id }) => String(id)}
            keyboardDismissMode="on-drag"
            ListEmptyComponent={waiting || <Text style={styles.result}>无匹配城市</Text>}
            renderItem={({ item }) => (
              <Pressable role="button" onPress={() => seelectCity(item)}>
                <Text style={styles.result}>{item.name}</Text>
              </Pressable>
            )}
          />
        )}
      </View>
    </View>
  );
}

/**
 * A letter's px(35) repeats the height that toRows gives its row, so the two must change together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  searchBar: { paddingRight: px(15) },
  body: { flex: 1 },
  city: {
    flex: 1,
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    backgroundColor: colors.ground,
  },
  name: textStyles.body,
  badge: { width: px(29), height: px(14) },
  letter: {
    height: px(35),
    lineHeight: px(35),
    paddingHorizontal: px(15),
    fontSize: px(14),
    fontWeight: 'bold',
    color: colors.textMuted,
    backgroundColor: colors.groundBox,
  },
  waiting: { height: px(240) },
  results: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, backgroundColor: colors.ground },
  result: { ...textStyles.body, height: px(35), lineHeight: px(35), paddingHorizontal: px(15) },
});

/*
 * Searches all kinds at once and shows the beginning of each as a ResultSection. SearchAllTab
 * turns the shared search context into a query, and FirstFound loads it, splits the answer into
 * sections and chooses between spinner, empty or failed state, and list.
 */
import { useNavigation } from '@react-navigation/native';
import { useContext, useMemo, useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { ListState } from '@/components/list/ListState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import { useMouseScroll } from '@/platform/mouseScroll';
import { apiCatalogue } from '@/services/api';
import { SEARCH_TYPE } from '@/shared/api/types';
import { ResultSection } from './ResultSection';
import { queryOf, SearchContext, type SearchTab, sectionsOf, tabOf } from './search';

const SECTION_SIZE = 5;

/** The first things found of every kind. */
export function SearchAllTab() {
  // The query is turned into text for the key, since a fresh object with the same content should
  // not restart the search. When the text differs, FirstFound is mounted anew and its loaded data
  // and scroll position go with the old one.
  const query = queryOf(useContext(SearchContext));
  // Another search begins anew.
  return <FirstFound key={JSON.stringify(query)} query={query} />;
}

function FirstFound({ query }: { query: ReturnType<typeof queryOf> }) {
  // This component is rendered inside a tab screen, so navigate switches to the neighbouring tab
  // that tabOf names for the section.
  const navigation = useNavigation<{ navigate(tab: SearchTab): void }>();
  const { data, isLoading, hasFailed, load } = useRecord(() =>
    apiCatalogue.searchAll({ ...query, type: SEARCH_TYPE.All, page: 1, size: SECTION_SIZE }),
  );
  // Keeps the same sections until data changes. ResultSection resets its local rows when it gets a
  // new array, so rebuilding the sections at each render could undo what the user has just
  // changed.
  const sections = useMemo(() => (data ? sectionsOf(data) : []), [data]);
  const hasResult = sections.length > 0;
  const page = useRef<ScrollView>(null);
  // The ScrollView exists only when something was found, so the hook is told by hasResult when
  // there is a page to attach to.
  useMouseScroll(page, hasResult);
  // The spinner is for loading with nothing to show yet. If data is already there, a further load
  // leaves the list standing.
  if (isLoading && !data)
    return <ActivityIndicator size="large" color={colors.brand} style={styles.waiting} />;
  // An empty answer and a failed load both end here. ListState gets hasFailed to tell them apart,
  // and its retry runs the same query again.
  if (!hasResult)
    return (
      <View style={styles.none}>
        <ListState data={[]} hasFailed={hasFailed} onRetry={() => void load()} />
      </View>
    );
  return (
    <ScrollView ref={page} showsVerticalScrollIndicator={false} style={styles.page}>
      {sections.map((section) => (
        <ResultSection
          key={section.type}
          section={section}
          searchWord={query.keyword}
          showMore={() => navigation.navigate(tabOf(section.type))}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  // As high as in the tabs beside it.
  none: { paddingTop: 10 },
  waiting: { marginTop: px(200) },
});

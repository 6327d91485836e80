import { useNavigation } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { ListState } from '@/components/list/ListState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useMouseScroll } from '@/platform/mouseScroll';
import { apiCatalogue, isOk } from '@/services/api';
import { SEARCH_TYPE } from '@/shared/api/types';
import { ResultSection } from './ResultSection';
import { type FoundSection, queryOf, SearchContext, type SearchTab, sectionsOf, tabOf } from './search';

const SECTION_SIZE = 5;

/** The first things found of every kind. */
export function SearchAllTab() {
  const navigation = useNavigation<{ navigate(tab: SearchTab): void }>();
  const search = useContext(SearchContext);
  const [attempt, setAttempt] = useState(0);
  /** What was found for which search; an answer to an earlier one is never shown. */
  const [answer, setAnswer] = useState<{ search: object; attempt: number; sections?: FoundSection[] }>();
  const answers = useRef(0);
  useEffect(() => {
    let isWanted = true;
    const query = { ...queryOf(search), type: SEARCH_TYPE.All, page: 1, size: SECTION_SIZE };
    void apiCatalogue.searchAll(query).then((reply) => {
      if (!isWanted) return;
      answers.current += 1;
      setAnswer({ search, attempt, sections: isOk(reply) ? sectionsOf(reply.data) : undefined });
    });
    return () => {
      isWanted = false;
    };
  }, [search, attempt]);

  const page = useRef<ScrollView>(null);
  const isAnswered = answer?.search === search && answer.attempt === attempt;
  const sections = isAnswered ? answer.sections : undefined;
  const hasResult = !!sections && sections.length > 0;
  useMouseScroll(page, hasResult);
  if (!isAnswered) return <ActivityIndicator size="large" color={colors.brand} style={styles.waiting} />;
  if (!hasResult)
    return (
      <View style={styles.none}>
        <ListState data={[]} hasFailed={!sections} onRetry={() => setAttempt(attempt + 1)} />
      </View>
    );
  return (
    <ScrollView ref={page} showsVerticalScrollIndicator={false} style={styles.page}>
      {sections.map((section) => (
        <ResultSection
          // Each answer begins with its own rows.
          key={`${answers.current} ${section.type}`}
          section={section}
          searchWord={search.searchWord}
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

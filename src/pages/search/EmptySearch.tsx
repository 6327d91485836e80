/*
 * Fills the search page while no word is being searched: the earlier words on top, if they are to
 * be shown, and the popular ones below. The list of words and its visibility belong to the parent,
 * and this component keeps only the delete mode. A tapped word from either list goes out through
 * onSearch, while removals go out through setHistory as a whole new list.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { showAlert } from '@/platform/alert';
import { useMouseScroll } from '@/platform/mouseScroll';
import { HistorySearch } from './HistorySearch';
import { HotSearch } from './HotSearch';

interface Props {
  searchHistory: string[];
  /**
   * Kept apart from the list's length: the parent decides when the block appears, and removeAll
   * switches it off together with clearing the words.
   */
  showHistory: boolean;
  setShowHistory: (isShown: boolean) => void;
  /**
   * Receives the complete list that is to remain, not the word to remove. An empty list clears the
   * history.
   */
  setHistory: (words: string[]) => void;
  onSearch: (word: string) => void;
}

/** What stands there before anything is searched. */
export function EmptySearch({ searchHistory, showHistory, setShowHistory, setHistory, onSearch }: Props) {
  // Swaps the bin icon for the two text buttons and is passed on to HistorySearch, where words
  // then can't be searched but can be removed.
  const [deleteMode, setDeleteMode] = useState(false);
  const page = useRef<ScrollView>(null);
  useMouseScroll(page);
  // Both calls are needed: the first empties the list, the second takes away the heading and its
  // buttons, which depend on showHistory and not on the number of words.
  const removeAll = () => {
    setHistory([]);
    setShowHistory(false);
  };
  // Nothing is removed until the second button is pressed. The first has no onPress and so leaves
  // the list untouched.
  const askToRemoveAll = () =>
    showAlert('全部删除么', '删除后无法恢复', [{ text: '取消' }, { text: '删除', onPress: removeAll }]);

  // With 'handled', a tap on a word reaches its Pressable even while the keyboard is up; by
  // default the first tap would just close the keyboard. Removal goes by place and builds a new
  // array: removing place 1 from three words keeps places 0 and 2.
  return (
    <ScrollView
      ref={page}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      {showHistory && (
        <View style={styles.history}>
          <View style={styles.head}>
            <Text role="heading" style={styles.title}>
              历史搜索
            </Text>
            {deleteMode ? (
              <View style={styles.actions}>
                <Pressable role="button" hitSlop={8} onPress={askToRemoveAll}>
                  <Text style={styles.removeAll}>全部删除</Text>
                </Pressable>
                <Pressable role="button" hitSlop={8} onPress={() => setDeleteMode(false)}>
                  <Text style={styles.done}>完成</Text>
                </Pressable>
              </View>
            ) : (
              <Pressable
                role="button"
                aria-label="删除历史搜索"
                hitSlop={10}
                onPress={() => setDeleteMode(true)}
              >
                <Icon name="$icon_common_delete" size={px(16)} />
              </Pressable>
            )}
          </View>
          <HistorySearch
            searchHistory={searchHistory}
            deleteMode={deleteMode}
            onSearch={onSearch}
            onRemove={(index) => setHistory(searchHistory.filter((_, place) => place !== index))}
          />
        </View>
      )}
      <Text role="heading" style={styles.title}>
        热门搜索
      </Text>
      <HotSearch onSearch={onSearch} />
    </ScrollView>
  );
}

/**
 * The head has a fixed height, so changing between the icon and the text buttons doesn't shift the
 * words beneath it.
 */
const styles = StyleSheet.create({
  content: { paddingTop: px(16), paddingHorizontal: px(16) },
  history: { marginBottom: px(28) },
  head: { height: px(22), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...textStyles.heading, lineHeight: px(22) },
  actions: { flexDirection: 'row', gap: px(16) },
  removeAll: { fontSize: px(13), color: colors.alert },
  done: textStyles.hint,
});

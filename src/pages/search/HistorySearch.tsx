/*
 * Shows the earlier search words as chips, cut to as many as shownWhenFolded allows for the
 * device's width until the user unfolds them. In delete mode the whole list is shown, each chip
 * gets a removal button and tapping the word itself does nothing. The component changes no words:
 * it reports a tapped word or the place to remove, and the parent sends back a new list.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import { shownWhenFolded } from './searchHistory';

interface Props {
  searchHistory: string[];
  onSearch: (word: string) => void;
  deleteMode: boolean;
  /**
   * The index counts in searchHistory. It may be taken from the shown chips because these are the
   * full list or its beginning, so places agree in both.
   */
  onRemove: (index: number) => void;
}

interface ItemProps {
  title: string;
  index: number;
  deleteMode: boolean;
  onPress: (word: string) => void;
  onClosePress: (index: number) => void;
}

/**
 * The word and the removal icon are separate Pressables side by side, so a tap on the icon can't
 * also start a search.
 */
const HistoryItem = ({ title, index, deleteMode, onPress, onClosePress }: ItemProps) => (
  <View style={styles.chip}>
    <Pressable role="button" disabled={deleteMode} style={styles.word} onPress={() => onPress(title)}>
      <Text numberOfLines={1} style={styles.text}>
        {title}
      </Text>
    </Pressable>
    {deleteMode && (
      <Pressable role="button" aria-label={`删除${title}`} hitSlop={8} onPress={() => onClosePress(index)}>
        <Icon name="$icon_search_delete" size={px(12)} />
      </Pressable>
    )}
  </View>
);

/** The words searched before: two lines of them, until they are unfolded. */
export function HistorySearch({ searchHistory, onSearch, deleteMode, onRemove }: Props) {
  // Holds the very list that was unfolded instead of a flag. The comparison below is by identity,
  // so any new array from the parent, even one with equal words, counts as folded without an
  // effect to reset it.
  const [unfolded, setUnfolded] = useState<string[]>();
  const fitting = shownWhenFolded(searchHistory, deviceWidth);
  // Another list is folded again.
  const isUnfolded = unfolded === searchHistory;
  // With 12 words of which 7 fit, the folded view shows places 0 to 6, while delete mode or
  // unfolding shows all 12. Delete mode needs the full list so that every word can be reached.
  const shown = deleteMode || isUnfolded ? searchHistory : searchHistory.slice(0, fitting);
  // The toggle appears only if folding would hide something, and not in delete mode, where it
  // would have no effect. Words are the keys, so the list should hold each one once.
  return (
    <View style={styles.chips}>
      {shown.map((word, index) => (
        <HistoryItem
          key={word}
          title={word}
          index={index}
          deleteMode={deleteMode}
          onPress={onSearch}
          onClosePress={onRemove}
        />
      ))}
      {fitting < searchHistory.length && !deleteMode && (
        <Pressable
          role="button"
          aria-label={isUnfolded ? '收起' : '展开'}
          hitSlop={5}
          style={styles.toggle}
          onPress={() => setUnfolded(isUnfolded ? undefined : searchHistory)}
        >
          <View style={isUnfolded && styles.upwards}>
            <Icon name="$btn_message_expand" size={px(12)} />
          </View>
        </Pressable>
      )}
    </View>
  );
}

/**
 * shownWhenFolded is given the words and the width but none of these measures, so check its count
 * after changing the padding, gap or font size here. A long word is cut to one line, since the
 * chip stops at the full width and the word may shrink.
 */
const styles = StyleSheet.create({
  chips: { marginTop: px(12), flexDirection: 'row', flexWrap: 'wrap', gap: px(9) },
  chip: {
    maxWidth: '100%',
    height: px(30),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    borderRadius: px(15),
    backgroundColor: colors.groundBox,
  },
  word: { flexShrink: 1, height: '100%', justifyContent: 'center' },
  text: { fontSize: px(13), color: colors.textSoft },
  toggle: {
    width: px(30),
    height: px(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(15),
    backgroundColor: colors.groundBox,
  },
  upwards: { transform: [{ rotate: '180deg' }] },
});

/*
 * Loads the popular search words once when mounted and lists them with their rank. A spinner
 * stands in until the answer is there, and a tapped row hands its word to onSearch.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue, isOk } from '@/services/api';

/**
 * Compared with the place counted from zero, so places 0, 1 and 2, shown as 1, 2 and 3, get the
 * alert colour.
 */
const LEADING = 3;

/** What others search for. */
export function HotSearch({ onSearch }: { onSearch: (word: string) => void }) {
  // Undefined means still waiting, while an empty array means there is nothing to show. The two
  // must stay distinct, or the spinner would not end.
  const [words, setWords] = useState<string[]>();
  useEffect(() => {
    // Belongs to this run of the effect. The cleanup turns it off, so a reply that comes after
    // unmounting is dropped.
    let isOpen = true;
    void apiCatalogue.getHotSearchList().then((reply) => {
      // A refused reply becomes an empty list, which ends the spinner and makes the card disappear
      // without a message.
      if (isOpen) setWords(isOk(reply) ? reply.data : []);
    });
    return () => {
      isOpen = false;
    };
  }, []);
  if (!words) return <ActivityIndicator color={colors.brand} style={styles.waiting} />;
  // Comes after the waiting check, because words may be undefined until then. The heading above is
  // drawn by the parent and stays.
  if (words.length === 0) return null;
  return (
    <LinearGradient colors={['rgba(255, 87, 51, 0.08)', '#FFF']} locations={[0, 0.4]} style={styles.card}>
      {words.map((word, place) => (
        <Pressable key={word} role="button" style={styles.row} onPress={() => onSearch(word)}>
          <Text style={[styles.place, place < LEADING && styles.leading]}>{place + 1}</Text>
          <Text numberOfLines={1} style={styles.word}>
            {word}
          </Text>
        </Pressable>
      ))}
    </LinearGradient>
  );
}

/**
 * The rank has a fixed width so that the words line up, and the word takes the rest of the row,
 * where minWidth 0 lets a long one be cut.
 */
const styles = StyleSheet.create({
  waiting: { marginTop: px(40) },
  card: {
    marginTop: px(12),
    marginBottom: px(30),
    paddingVertical: px(10),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.lineSoft,
  },
  row: { height: px(44), flexDirection: 'row', alignItems: 'center' },
  place: { width: px(30), fontSize: px(15), fontWeight: 'bold', color: colors.textMuted },
  leading: { color: colors.alert },
  word: { ...textStyles.strong, flex: 1, minWidth: 0 },
});

/*
 * Draws the emoji as rows of buttons and reports the one pressed. The outer component turns the
 * caller's callback into one of lasting identity, without which the memoised grid would be drawn
 * again on each keystroke in the input bar.
 */
import { useMemoizedFn } from 'ahooks';
import { memo } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import emojiRows from '@/components/posts/emojiList';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { emojiSize } from '@/platform/emojiSize';

/**
 * The first emoji of a row is that row's key, so no two rows may begin alike.
 * `keyboardShouldPersistTaps` lets a press reach its emoji even while a keyboard is open.
 */
const Rows = memo(function Rows({ onchange }: { onchange(emoji: string): void }) {
  return (
    <ScrollView keyboardShouldPersistTaps="always" showsVerticalScrollIndicator={false}>
      {emojiRows.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((emoji) => (
            <Pressable key={emoji} role="button" style={styles.cell} onPress={() => onchange(emoji)}>
              <Text style={styles.emoji}>{emoji}</Text>
            </Pressable>
          ))}
        </View>
      ))}
    </ScrollView>
  );
});

/** The emoji in the keyboard's place. Typing doesn't draw them anew. */
export const Emoji = ({ onchange }: { onchange(emoji: string): void }) => (
  <Rows onchange={useMemoizedFn(onchange)} />
);

/**
 * Cells have a fixed size and the remaining width goes between them, so a row with fewer emoji has
 * wider gaps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  cell: { width: px(40), height: px(40), alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: emojiSize, color: colors.text },
});

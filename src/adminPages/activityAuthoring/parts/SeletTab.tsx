/*
 * Draws a radio group of cards and reports the value of the one pressed. The choice is held by the
 * parent: a card looks chosen only once the new value comes back as selected.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { onKeys } from '@/platform/keys';

interface Props {
  name: string;
  /**
   * Values must differ within a group and lines within a card, since both serve as React keys.
   */
  cards: readonly { value: number; title: string; lines: readonly string[] }[];
  /**
   * Undefined, or a value that no card has, leaves all cards unchosen.
   */
  selected: number | undefined;
  onSelect(value: number): void;
}

/** One of several ways, each explained on a card of its own. */
export const SeletTab = ({ name, cards, selected, onSelect }: Props) => (
  <View role="radiogroup" aria-label={name} style={styles.row}>
    {cards.map(({ value, title, lines }) => {
      const isChosen = value === selected;
      // The space key selects too, as is usual for radio buttons; pressing the chosen card reports
      // its value again.
      return (
        <Pressable
          key={value}
          role="radio"
          aria-label={title}
          aria-checked={isChosen}
          style={[styles.card, isChosen && styles.chosen]}
          onPress={() => onSelect(value)}
          {...onKeys({ ' ': () => onSelect(value) })}
        >
          <Text style={textStyles.heading}>{title}</Text>
          {lines.map((line) => (
            <Text key={line} style={styles.line}>
              {line}
            </Text>
          ))}
          {isChosen && (
            <View style={styles.mark}>
              <Icon name="$icon_fabu_SEL" size={px(28)} />
            </View>
          )}
        </Pressable>
      );
    })}
  </View>
);

/**
 * The border is there from the start, transparent, so choosing a card colours it without shifting
 * the content. The mark lies in the corner and is cut to its rounding by overflow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: px(15), marginHorizontal: px(15) },
  card: {
    flex: 1,
    minHeight: px(82),
    paddingVertical: px(16),
    paddingHorizontal: px(12),
    borderRadius: px(10),
    borderWidth: 1,
    borderColor: 'transparent',
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  chosen: { borderColor: colors.brand },
  line: { ...textStyles.tiny, marginTop: px(6), lineHeight: px(16) },
  mark: { position: 'absolute', top: 0, right: 0 },
});

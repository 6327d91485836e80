import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** The letters that Chinese names are filed under: no syllable begins with I, U or V. */
export const PINYIN_LETTERS = [...'ABCDEFGHJKLMNOPQRSTWXYZ'];

interface Props {
  letters: readonly string[];
  /** Brings the group of that letter to the top of the list. */
  onChoose: (letter: string) => void;
}

/** The letters at the right edge of a list, over its rows. Its parent holds the list and nothing else. */
export function LetterColumn({ letters, onChoose }: Props) {
  return (
    <View style={styles.column}>
      {letters.map((letter) => (
        <Pressable
          key={letter}
          role="button"
          aria-label={`跳到${letter}`}
          style={styles.button}
          onPress={() => onChoose(letter)}
        >
          <Text style={styles.letter}>{letter}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: px(10),
    width: px(20),
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  // On a low screen they stand closer together, so that the last one can be reached.
  button: { flexShrink: 1, height: px(20), justifyContent: 'center' },
  letter: {
    fontSize: px(12),
    lineHeight: px(14),
    fontWeight: 'bold',
    color: colors.textMuted,
    textAlign: 'center',
  },
});

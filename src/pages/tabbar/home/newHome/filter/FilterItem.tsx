import { Pressable, StyleSheet, Text } from 'react-native';
import { px } from '@/fe-design/px';

interface Props {
  name: string;
  selected: boolean;
  onPress: () => void;
}

/** A chip of the feed's filter panels. */
export const FilterItem = ({ name, selected, onPress }: Props) => (
  <Pressable
    role="button"
    aria-label={name}
    aria-pressed={selected}
    style={[styles.chip, selected && styles.selected]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.text, selected && styles.selectedText]}>
      {name}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  chip: {
    width: px(78),
    height: px(32),
    margin: px(5),
    paddingHorizontal: px(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: px(0.5),
    borderColor: '#E5E5E5',
    borderRadius: px(6),
    backgroundColor: 'white',
  },
  selected: { borderColor: '#FF8D1A', backgroundColor: '#FF8D1A' },
  text: { fontSize: px(13), color: 'black' },
  selectedText: { color: 'white' },
});

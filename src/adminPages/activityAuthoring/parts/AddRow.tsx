/*
 * Draws a pressable row of icon and title that hands each press to its caller; whether there is
 * room for another entry is the caller's to decide.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';

/** The last row of a card, which adds one before it. */
export const AddRow = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={title}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon name="$icon_sheet_add" size={px(16)} />
    <Text style={textStyles.body}>{title}</Text>
  </Pressable>
);

/**
 * Height and gap equal those of the rows in ContactModule, so both line up within a card.
 */
const styles = StyleSheet.create({
  row: { height: px(48), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  pressed: { opacity: 0.85 },
});

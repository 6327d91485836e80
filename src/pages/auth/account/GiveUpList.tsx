import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { GiveUpOption } from './giveUpOptions';

function markOf({ selected, disabled }: GiveUpOption) {
  if (!selected) return '$option_selected_radiobox';
  return disabled ? '$option_selected_disabled' : '$option_selected';
}

interface Props {
  options: readonly GiveUpOption[];
  onSelect: (id: number) => void;
}

/** The points to confirm, one below the other. */
export function GiveUpList({ options, onSelect }: Props) {
  return options.map((option) => (
    <View key={option.id} style={styles.point}>
      <View style={styles.head}>
        <View style={styles.number}>
          <Text style={styles.numberText}>{option.id}</Text>
        </View>
        <Text style={styles.title}>{option.title}</Text>
        <Pressable
          role="checkbox"
          aria-label={`确认舍弃：${option.title}`}
          aria-checked={option.selected}
          disabled={option.disabled}
          hitSlop={10}
          style={styles.mark}
          onPress={() => onSelect(option.id)}
        >
          {!option.disabled && <Text style={styles.confirm}>确认舍弃</Text>}
          <Icon name={markOf(option)} size={px(18)} />
        </Pressable>
      </View>
      <Text style={styles.content}>{option.content}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  point: { marginTop: px(24), paddingHorizontal: px(15) },
  head: { flexDirection: 'row', alignItems: 'center' },
  number: {
    width: px(16),
    height: px(16),
    marginRight: px(8),
    borderRadius: px(8),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.link,
  },
  numberText: { fontSize: px(11), lineHeight: px(16), color: colors.textOnDark },
  title: { flex: 1, fontSize: px(14), fontWeight: 'bold', color: colors.text },
  mark: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  confirm: { fontSize: px(12), color: colors.alert },
  content: {
    marginTop: px(8),
    marginLeft: px(24),
    fontSize: px(14),
    lineHeight: px(20),
    color: colors.textMuted,
  },
});

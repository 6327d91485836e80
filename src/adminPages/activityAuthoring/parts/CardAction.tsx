import { Pressable, StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

const looks = {
  edit: { title: '编辑', icon: '$icon_common_bianji', color: colors.brand },
  delete: { title: '删除', icon: '$icon_common_delete', color: colors.alert },
} as const;

interface Props {
  kind: keyof typeof looks;
  /** What it is done to, for those who can't see the card. */
  of: string;
  onPress(): void;
}

/** What can be done to the card on whose last line it stands. */
export function CardAction({ kind, of, onPress }: Props) {
  const { title, icon, color } = looks[kind];
  return (
    <Pressable
      role="button"
      aria-label={`${title}${of}`}
      hitSlop={px(9)}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} size={px(16)} />
      <Text style={[styles.title, { color }]}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  title: { fontSize: px(13) },
  pressed: { opacity: 0.85 },
});

/*
 * Draws an icon with a text below it, centred in the space it is given, with defaults for both.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';

interface EmptyProps {
  /** An icon's name. */
  emptyIcon?: IconName;
  emptyText?: string;
  /**
   * Applied after `box`, so it can replace the `flex: 1` by which the view fills its parent.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** What stands where a list has nothing to show. */
export function EmptyContainer({
  emptyIcon = '$icon_find_empty',
  emptyText = '竟然啥也搜不到',
  containerStyle,
}: EmptyProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      <View style={styles.icon}>
        <Icon name={emptyIcon} size={140} />
      </View>
      <Text style={styles.text}>{emptyText}</Text>
    </View>
  );
}

/**
 * `memo` compares props shallowly: a `containerStyle` written inline is a new object each time and
 * brings a new render, one from a `StyleSheet` doesn't.
 */
export const Empty = memo(EmptyContainer);

const styles = StyleSheet.create({
  box: { flex: 1, justifyContent: 'center' },
  icon: { alignItems: 'center' },
  text: { ...textStyles.hint, marginTop: px(20), paddingHorizontal: px(20), textAlign: 'center' },
});

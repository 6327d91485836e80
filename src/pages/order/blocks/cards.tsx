/*
 * Holds the white blocks from which the pages of an order are built: a titled text, a row that
 * leads elsewhere and the closing bar with its buttons. They keep no state; what they show and
 * what a tap does comes in through their props. They share one card style, which is exported too,
 * so that other blocks can stand on the same ground.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';

/** The white card on which each part of an order stands. */
export const cardStyle = {
  marginTop: px(10),
  paddingHorizontal: px(15),
  borderRadius: px(10),
  backgroundColor: colors.ground,
} as const;

/**
 * A hairline as wide as its parent; inside a card it ends at the card's side padding.
 */
export const SplitView = () => <View style={styles.split} />;

interface ApplyViewProps {
  title: string;
  reason?: string;
  /**
   * Applied after the default style, so its values win. It has no effect when `renderReason` draws
   * the text.
   */
  reasonStyle?: StyleProp<TextStyle>;
  renderIcon?: () => ReactNode;
  /** Takes the place of the reason. */
  renderReason?: () => ReactNode;
}

/** A titled text. */
export const ApplyView = ({ title, reason, reasonStyle, renderIcon, renderReason }: ApplyViewProps) => (
  <View style={styles.card}>
    <View style={styles.titleRow}>
      {renderIcon?.()}
      <Text style={styles.title}>{title}</Text>
    </View>
    <SplitView />
    {renderReason ? renderReason() : <Text style={[styles.reason, reasonStyle]}>{reason}</Text>}
  </View>
);

/** A row that leads elsewhere. */
export const LinkMenuCell = ({ title, onPress }: { title: string; onPress?: () => void }) => (
  <Pressable role="link" aria-label={title} style={[styles.card, styles.link]} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.titleRow}>
      <Text style={styles.more}>查看详情</Text>
      <Icon name="$icon_activity_next_home" size={10} />
    </View>
  </Pressable>
);

interface BottomViewProps {
  /**
   * Decides which of the other props count: 'waiting' uses `confirm` alone, while 'preCharge' uses
   * them all.
   */
  type: 'waiting' | 'preCharge';
  /** Whether there are earlier answers to look at. */
  preChargeHistory?: boolean;
  /**
   * Reached through the history button, which is drawn when `preChargeHistory` is true.
   */
  history?: () => void;
  confirm: () => void;
  isBusy?: boolean;
}

/** What ends an order's page: leaving the queue, or handing in the task. */
export function BottomView({ type, preChargeHistory, history, confirm, isBusy }: BottomViewProps) {
  // Here `confirm` means leaving the queue; below it means handing in the answer.
  if (type === 'waiting')
    return (
      <Pressable role="button" style={[styles.card, styles.leave, styles.lifted]} onPress={confirm}>
        <Text style={styles.leaveText}>退出候补</Text>
      </Pressable>
    );
  // The submit button takes the width that is left, so it fills the bar when there is no history
  // button.
  return (
    <View style={[styles.bar, styles.lifted]}>
      {preChargeHistory && (
        <Button title="提交历史" look="outlined" containerStyle={styles.history} onPress={history} />
      )}
      <Button title="提交" loading={isBusy} containerStyle={styles.submit} onPress={confirm} />
    </View>
  );
}

/**
 * `card` is the exported object itself, so a change to it reaches its users elsewhere too.
 * `lifted` has a negative vertical offset, which throws the shadow upwards onto the content above
 * the bar.
 */
const styles = StyleSheet.create({
  split: { width: '100%', height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  card: cardStyle,
  titleRow: { minHeight: px(44), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  title: { ...textStyles.strong, flexShrink: 1 },
  reason: { paddingVertical: px(12), fontSize: px(13), lineHeight: px(20), color: colors.textSoft },
  link: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: textStyles.note,
  lifted: { boxShadow: '0 -4px 15px rgba(0, 0, 0, 0.04)' },
  leave: { height: px(48), alignItems: 'center', justifyContent: 'center' },
  leaveText: { fontSize: px(15), fontWeight: 'bold', color: colors.alert },
  bar: {
    paddingVertical: px(12),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    gap: px(12),
    backgroundColor: colors.ground,
  },
  history: { width: px(122) },
  submit: { flex: 1 },
});

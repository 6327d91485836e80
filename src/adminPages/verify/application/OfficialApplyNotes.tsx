/*
 * Shows a short note with an icon for the steps that have one, and nothing for the others.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { Step } from './useOfficialApply';

/**
 * Keyed by step: a new entry is enough to give another step its note. The colour applies to the
 * text alone, so the icon must be chosen to match it.
 */
const notes: Record<number, { icon: IconName; text: string; color: string }> = {
  [Step.FORM]: {
    icon: '$icon_warn_black',
    text: '芬洛运营官将联系您并提供一对一的专业服务和接收与支付收款相关的重要信息',
    color: colors.text,
  },
  [Step.CHECK]: {
    icon: '$icon_management_redNotice',
    text: '请确保提交材料的真实性与准确性，如出现虚假信息将永久取消该账号的官V申请资格。',
    color: colors.alert,
  },
};

/** What to know below the form, and before it is sent. */
export function OfficialApplyNotes({ step }: { step: number }) {
  const note = notes[step];
  // A step without an entry, such as AGREEMENT, finds undefined here and takes up no space, not
  // even the margin.
  if (!note) return null;
  return (
    <View style={styles.note}>
      <View style={styles.icon}>
        <Icon name={note.icon} size={px(13)} />
      </View>
      <Text style={[styles.text, { color: note.color }]}>{note.text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { marginTop: px(35), marginHorizontal: px(30), flexDirection: 'row', gap: px(3) },
  icon: { marginTop: px(3) },
  text: { flex: 1, fontSize: px(12), lineHeight: px(18) },
});

import { StyleSheet, Text, View } from 'react-native';
import { FieldRow } from '@/components/form/Forms/field';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  label?: string;
  value?: string | number;
  /** Stands in the place of a value that is missing. */
  placeholder?: string;
  /** A warning beside the value. */
  tip?: string;
}

/** A field that can only be read. */
export const FactRow = ({ label, value, placeholder, tip }: Props) => (
  <FieldRow label={label} withLabel={label !== undefined}>
    <View style={styles.place}>
      <Text style={[styles.value, !value && styles.placeholder]}>{value || placeholder}</Text>
      {!!tip && <Text style={styles.tip}>{tip}</Text>}
    </View>
  </FieldRow>
);

const styles = StyleSheet.create({
  place: { flex: 1, minWidth: 0, flexDirection: 'row', justifyContent: 'space-between', gap: px(10) },
  value: { ...textStyles.body, flexShrink: 1, minWidth: 0, lineHeight: px(22), color: colors.textMuted },
  placeholder: { color: colors.textHint },
  tip: { fontSize: px(12), lineHeight: px(22), color: colors.alert },
});

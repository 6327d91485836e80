/*
 * Edits a landline number in two text fields, holding both halves in its own state and reporting
 * them together after each change. The parent joins them as it likes; the joined string it passes
 * back is not read again.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { TextField } from '@/platform/textField';

interface Props {
  /** Area code and number, joined by "-". An extension behind them isn't shown. */
  defalutValue?: string;
  onChangeText(area: string, phone: string): void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A landline's number in its two parts. */
export function TelephoneInput({ defalutValue = '', onChangeText, containerStyle }: Props) {
  // Splits once, at mount: "010-12345678" gives "010" and "12345678", and an empty string gives
  // two empty halves through the defaults. Later values of the prop don't reach the fields.
  const [[area = '', phone = ''], setParts] = useState(() => defalutValue.split('-'));
  // Each field passes its new text with the other's current half, so the callback gets the
  // complete pair.
  const change = (nextArea: string, nextPhone: string) => {
    setParts([nextArea, nextPhone]);
    onChangeText(nextArea, nextPhone);
  };
  return (
    <View style={[styles.row, containerStyle]}>
      <TextField
        aria-label="区号"
        placeholder="区号"
        keyboardType="numeric"
        maxLength={4}
        value={area}
        onChangeText={(text) => change(text, phone)}
        style={[styles.field, styles.area]}
      />
      <View style={styles.dash} />
      <TextField
        aria-label="座机号"
        placeholder="座机号"
        keyboardType="numeric"
        maxLength={8}
        value={phone}
        onChangeText={(text) => change(area, text)}
        style={[styles.field, styles.phone]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: px(8) },
  field: { ...textStyles.body, height: px(48), padding: 0 },
  area: { width: px(40) },
  dash: { width: px(8), height: 1, backgroundColor: colors.textHint },
  phone: { flex: 1, minWidth: 0 },
});

/*
 * A labelled text row whose text is owned by its parent and whose only state of its own is the red
 * mark. The mark is set from outside, through the handle that hintRef receives, and is cleared
 * here while typing.
 */
import { StyleSheet } from 'react-native';
import { MenuListInputCell } from '@/components/cells/MenuListCell';
import { ErrorHint, type ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import { useHintTextColor } from '@/components/form/useHintTextColor';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { validate } from '@/shared/validate';

interface Props {
  title: string;
  isBold?: boolean;
  value: string;
  onChangeText(text: string): void;
  /**
   * Has to accept null as well, which React passes when the handle goes away.
   */
  hintRef(handle: ErrorHintHandle | null): void;
}

/** The wording of a question, or of one of its options. Found wrong, its label is red until it reads like a name. */
export function InputForm({ title, isBold, value, onChangeText, hintRef }: Props) {
  const { hint, errorCallback, reset } = useHintTextColor();
  return (
    <ErrorHint ref={hintRef} error={errorCallback} style={styles.box}>
      <MenuListInputCell
        title={title}
        titleWidth={px(76)}
        titleStyle={[styles.title, isBold && styles.bold, hint && styles.wrong]}
        value={value}
        placeholder="请输入"
        style={styles.row}
        valueStyle={styles.text}
        onChangeText={(text) => {
          onChangeText(text);
          // Tests the text just typed, as value is still the one before it. Typing can clear the
          // mark but never sets it.
          if (hint && validate.nick(text)) reset();
        }}
      />
    </ErrorHint>
  );
}

/**
 * In the title's style list wrong comes after bold, so its colour wins when both apply.
 */
const styles = StyleSheet.create({
  box: { flex: 1, minWidth: 0 },
  row: { paddingHorizontal: 0 },
  title: { fontSize: px(14), color: colors.textSoft },
  bold: { fontWeight: 'bold', color: colors.text },
  wrong: { color: colors.alert },
  text: { fontSize: px(13) },
});

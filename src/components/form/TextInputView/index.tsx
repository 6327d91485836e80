/*
 * Draws a multi-line field held to a byte budget, with a counter below. Each edit passes through
 * `cleanText`, which splits it in two: the text the field shows, outer spaces included, and the
 * accepted text, which goes to the owner and feeds both the counter and the field's character
 * limit. The component keeps both as state, so the owner cannot replace the text after the first
 * render.
 */
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { TextField } from '@/platform/textField';
import { validate } from '@/shared/validate';
import { cleanText } from './cleanText';

interface Props {
  /** The text to begin with; read once. */
  textValue?: string;
  /**
   * Called on edits only, not with the initial text.
   */
  changeTextValue(text: string): void;
  /** The budget in bytes: a Chinese character takes 3, a Latin letter 1. */
  maxByteLen: number;
  /** Takes emoji and pictographic symbols out of the text. */
  beChineseEng?: boolean;
  placeholderText?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Applies to the card around the field; `textStyle` applies to the field itself.
   */
  inputStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A white card to write in, with the bytes used and allowed below it. */
export const TextInputView = memo(function TextInputView({
  textValue = '',
  changeTextValue,
  style,
  inputStyle,
  textStyle,
  ...initial
}: Props) {
  // The state keeps these settings as they were on the first render; a later change of the budget,
  // the symbol filter or the placeholder has no effect.
  const [{ maxByteLen, beChineseEng, placeholderText }] = useState(initial);
  const [text, setText] = useState(textValue);
  const [accepted, setAccepted] = useState(() => (beChineseEng ? validate.chineseEng(textValue) : textValue));

  const edit = (typed: string) => {
    // With a budget of 9, typing "北京 " shows the text with its space, hands on "北京" and counts
    // 6/9. Were the trimmed text shown instead, a space between two words could not be typed.
    const cleaned = cleanText(typed, maxByteLen, beChineseEng);
    setText(cleaned.shown);
    setAccepted(cleaned.accepted);
    changeTextValue(cleaned.accepted);
  };

  return (
    <View style={[styles.outer, style]}>
      <View style={[styles.card, inputStyle]}>
        <TextField
          multiline
          submitBehavior="blurAndSubmit"
          textAlignVertical="top"
          placeholder={placeholderText}
          placeholderTextColor={colors.textHint}
          value={text}
          maxLength={validate.getMaxLen(accepted, maxByteLen)}
          onChangeText={edit}
          style={[styles.field, textStyle]}
        />
      </View>
      <Text style={styles.count}>
        {validate.getByteLen(accepted)}/{maxByteLen}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  outer: { padding: px(15) },
  card: { height: px(147), padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  field: { flex: 1, paddingTop: 0, paddingBottom: 0, fontSize: px(15), lineHeight: px(22) },
  count: {
    paddingVertical: px(10),
    fontSize: px(11),
    color: colors.textHint,
    textAlign: 'right',
  },
});

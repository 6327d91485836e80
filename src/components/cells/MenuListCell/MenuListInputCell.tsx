/*
 * Keeps its own copy of the text for the field and reports edits to the owner. Typing goes through
 * edit, which stores what was typed and, given a maxLength, works out a new character limit and
 * passes on the text cut to that budget. When the owner hands back a changed value, the effect
 * puts it in the field and sets the limit anew.
 */
import { memo, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import { validate } from '@/shared/validate';
import { Arrow, RequiredStar } from './parts';
import type { InputCellProps } from './types';

/**
 * Used only for the field's limit when maxLength is missing; edit then passes the text on uncut.
 */
const DEFAULT_BUDGET = 90;

/** A row with a text field. The owner receives the text cut to its budget. */
export const MenuListInputCell = memo(function MenuListInputCell({
  title,
  titleStyle,
  titleWidth = px(73),
  style,
  value = '',
  valueStyle,
  required = false,
  isLink,
  iconSize = 10,
  placeholder,
  placeholderStyle,
  maxLength,
  keyboardType,
  onChangeText,
  hideRenderClear,
  textInputProps,
}: InputCellProps) {
  // A numeric value becomes a string, so 0 shows as "0".
  const [text, setText] = useState(String(value));
  const [characterLimit, setCharacterLimit] = useState<number>();

  // maxLength is listed too, since a new budget can change the limit for the same text.
  useEffect(() => {
    setText(String(value));
    setCharacterLimit(validate.getMaxLen(String(value), maxLength ?? DEFAULT_BUDGET));
  }, [value, maxLength]);

  const edit = (typed: string) => {
    setText(typed);
    if (!maxLength) return onChangeText?.(typed);
    setCharacterLimit(validate.getMaxLen(typed, maxLength));
    onChangeText?.(validate.subStringbyLength(typed, maxLength).subString);
  };
  // The limit was worked out for the old text, so it is lifted along with it.
  const clear = () => {
    setText('');
    setCharacterLimit(undefined);
    onChangeText?.('');
  };

  // The placeholder's colour is a prop of its own, so it is picked out of the flattened style.
  const placeholderColor = StyleSheet.flatten(placeholderStyle)?.color ?? colors.textHint;
  // textInputProps is spread last, so a value or onChangeText in it would replace the ones set
  // here.
  return (
    <View style={[styles.row, style]}>
      <View>
        {required && <RequiredStar />}
        <Text style={[styles.title, { width: titleWidth }, titleStyle]}>{title}</Text>
      </View>
      <TextField
        aria-label={title}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor}
        keyboardType={keyboardType}
        maxLength={characterLimit}
        value={text}
        onChangeText={edit}
        style={[styles.field, placeholderStyle, valueStyle]}
        {...textInputProps}
      />
      {text !== '' && !hideRenderClear && (
        <Pressable role="button" aria-label={`清除${title ?? ''}`} style={styles.clear} onPress={clear}>
          <Icon name="$close" />
        </Pressable>
      )}
      {isLink && <Arrow size={iconSize} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { height: px(48), paddingHorizontal: px(18), flexDirection: 'row', alignItems: 'center' },
  // Without a line height of its own it stands lower than what is typed beside it.
  title: { fontSize: px(16), lineHeight: px(22), color: 'rgba(56, 56, 56, 1)', textAlign: 'left' },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    margin: 0,
    padding: 0,
    fontSize: px(16),
    color: colors.text,
  },
  clear: { marginLeft: px(4), padding: px(2) },
});

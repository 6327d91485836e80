/*
 * Draws a search field that keeps its own text and reports every change of it by one route.
 * Typing, the clear button and the handle's `clear` all go through `edit`, so the owner hears of a
 * clearing as an edit to "". The owner cannot set the text, only empty it.
 */
import { useMemoizedFn } from 'ahooks';
import { memo, type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';

export interface SearchInputHandle {
  clear(): void;
}

interface Props {
  /**
   * Missing or empty, it gives way to the built-in placeholder, since `||` treats both alike.
   */
  placeholderText?: string;
  /** Receives the text after every edit, and "" when the field is cleared. */
  onChangeText?(text: string): void;
  ref?: Ref<SearchInputHandle>;
}

/** A rounded search field above a list. */
export const SearchInput = memo(function SearchInput({ placeholderText, onChangeText, ref }: Props) {
  const [text, setText] = useState('');

  // Keeps one identity across renders while calling the latest `onChangeText`, so the handle below
  // is built once and still reaches the current owner callback.
  const edit = useMemoizedFn((next: string) => {
    setText(next);
    onChangeText?.(next);
  });
  useImperativeHandle(ref, () => ({ clear: () => edit('') }), [edit]);

  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <Icon name="$icon_home_search" size={16} />
      </View>
      <TextField
        placeholder={placeholderText || '搜索圈子成员'}
        placeholderTextColor={colors.textHint}
        returnKeyType="search"
        value={text}
        onChangeText={edit}
        style={styles.field}
      />
      {text !== '' && (
        <Pressable role="button" aria-label="清除" style={styles.clear} onPress={() => edit('')}>
          <Icon name="$close" />
        </Pressable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: px(34),
    borderRadius: 50,
    backgroundColor: colors.groundPage,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { marginLeft: px(10), marginRight: px(5) },
  // A browser's field is 20 characters wide unless told that it may be narrower.
  field: { flex: 1, minWidth: 0, height: px(40), padding: 0, fontSize: px(14) },
  clear: { width: px(34), height: px(34), alignItems: 'center', justifyContent: 'center' },
});

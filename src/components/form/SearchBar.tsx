/*
 * Draws a search field that keeps its own text. Typing goes through `edit`, which tells the owner
 * and stores the text that the field then shows. The clear button and the handle share one
 * `clear`, which empties the text and reports through `onClosePress` instead. A changed
 * `defaultText` replaces whatever stands in the field, and submitting hands over the stored text
 * unless it is empty.
 */
import { useUpdateEffect } from 'ahooks';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useBackPress } from '@/hooks/useBackPress';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';

export interface SearchBarHandle {
  focus(): void;
  blur(): void;
  clear(): void;
}

interface Props {
  placeholder?: string;
  onChange?(text: string): void;
  /** Called when the text is cleared by the button or the handle; `onChange` is not. */
  onClosePress?(): void;
  /** The keyboard's search key, pressed with a text. */
  searchEvent?(text: string): void;
  defaultText?: string;
  showBackButton?: boolean;
  /** For a bar inside a page rather than at its top. */
  hideSafeArea?: boolean;
  autoFocus?: boolean;
  onFocus?(): void;
  onBlur?(): void;
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<SearchBarHandle>;
}

/** A search bar as wide as the page, with its way back. */
export function SearchBar({
  placeholder = '',
  onChange,
  onClosePress,
  searchEvent,
  defaultText = '',
  showBackButton = true,
  hideSafeArea = false,
  autoFocus = false,
  onFocus,
  onBlur,
  containerStyle,
  ref,
}: Props) {
  const topInset = useSafeAreaInsets().top;
  // The bar grows by the inset rather than squeezing its content: with an inset of 47 it is 47 +
  // px(44) high, and the padding takes up exactly the 47.
  const paddingTop = hideSafeArea ? 0 : topInset;
  const field = useRef<TextInput>(null);
  const [text, setText] = useState(defaultText);
  const goBack = useBackPress();

  // The first render is skipped because the state already starts with `defaultText`. Only a
  // changed value overwrites the typed text, and it does so without `onChange`: with the default
  // "a" and "ab" typed, another render with "a" leaves "ab" standing.
  useUpdateEffect(() => setText(defaultText), [defaultText]);

  const edit = (next: string) => {
    onChange?.(next);
    setText(next);
  };
  // An owner that keeps its own copy of the text, or results found by it, has to reset them in
  // `onClosePress`.
  const clear = () => {
    setText('');
    onClosePress?.();
  };
  // Without a dependency list the handle is rebuilt on every render, so its `clear` calls the
  // current `onClosePress`.
  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    blur: () => field.current?.blur(),
    clear,
  }));

  return (
    <View style={[styles.bar, { paddingTop, height: paddingTop + px(44) }, containerStyle]}>
      {showBackButton && (
        <Pressable role="button" aria-label="返回" hitSlop={10} style={styles.back} onPress={goBack}>
          <Icon name="$signUpBack" size={20} />
        </Pressable>
      )}
      <View style={styles.capsule}>
        <View style={styles.icon}>
          <Icon name="$icon_home_search" size={px(16)} />
        </View>
        <TextField
          ref={field}
          placeholder={placeholder}
          placeholderTextColor="rgba(212,212,212,1)"
          returnKeyType="search"
          maxLength={30}
          autoFocus={autoFocus}
          value={text}
          onChangeText={edit}
          onSubmitEditing={() => text && searchEvent?.(text)}
          onFocus={onFocus}
          onBlur={onBlur}
          style={styles.field}
        />
        {text !== '' && (
          <Pressable role="button" aria-label="清除" hitSlop={10} onPress={clear}>
            <Icon name="$close" size={px(16)} />
          </Pressable>
        )}
      </View>
    </View>
  );
}

/**
 * The field's `minWidth: 0` lets it shrink to make room for the clear button that appears beside
 * it.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.ground },
  back: { marginLeft: px(13), marginRight: px(7) },
  capsule: {
    flex: 1,
    height: px(34),
    paddingHorizontal: px(15),
    borderRadius: px(62),
    backgroundColor: colors.groundPage,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  icon: { marginRight: px(8) },
  field: { flex: 1, minWidth: 0, height: px(34), marginRight: px(12), paddingVertical: 0, fontSize: px(14) },
});

import { useMemoizedFn } from 'ahooks';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { CARET_COLOR, PLACEHOLDER_COLOR, type TextFieldProps } from './types';

const noAction = () => {};

/** While a text is being composed the field keeps it as a draft: writing another text into it would end the composing. */
export function TextField({
  ref,
  value,
  onChange,
  onChangeText,
  onSelectionChange,
  submitBehavior,
  onSubmitEditing,
  selectionColor = CARET_COLOR,
  scrollEnabled,
  style,
  ...others
}: TextFieldProps) {
  const field = useRef<TextInput>(null);
  const [draft, setDraft] = useState<string>();
  useImperativeHandle(ref, () => {
    const element = field.current!;
    const { clear, focus } = element;
    return Object.assign(element, {
      // Clearing the field gives up the word that is being composed, too.
      clear() {
        setDraft(undefined);
        clear.call(element);
      },
      // The browser would put the caret behind what the page has written meanwhile.
      focus() {
        focus.call(element);
        const input = element as unknown as HTMLInputElement;
        const end = input.value.length - behindCaret.current;
        // Some kinds of fields don't tell where their caret is.
        if (input.selectionEnd !== null) input.setSelectionRange(end, end);
      },
    });
  }, []);

  /** The text that the user has entered. */
  const entered = useRef(value);
  /** How much of the text stands behind the caret. */
  const behindCaret = useRef(0);

  const report = useMemoizedFn((text: string) => {
    entered.current = text;
    setDraft(undefined);
    onChangeText?.(text);
  });

  useEffect(() => {
    const element = field.current as unknown as HTMLInputElement;
    const enterDraft = () => report(element.value);
    element.addEventListener('compositionend', enterDraft);
    return () => element.removeEventListener('compositionend', enterDraft);
  }, [report]);

  const { autoFocus } = others;
  useEffect(() => {
    if (!autoFocus) return;
    const element = field.current as unknown as HTMLInputElement;
    let nextTry = 0;
    // What is about to fade in stays hidden for a frame or two, and can't have the focus until then.
    const takeFocus = () => {
      if (getComputedStyle(element).visibility === 'hidden') nextTry = requestAnimationFrame(takeFocus);
      else element.focus();
    };
    takeFocus();
    return () => cancelAnimationFrame(nextTry);
  }, [autoFocus]);

  const readSelection: TextInputProps['onSelectionChange'] = (event) => {
    const { value: shown } = field.current as unknown as HTMLInputElement;
    behindCaret.current = shown.length - event.nativeEvent.selection.end;
    onSelectionChange?.(event);
  };
  // As on phones, the caret stays before the same characters when the page itself changes the text, and the page is told.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each text.
  useLayoutEffect(() => {
    if (value === undefined || value === entered.current) return;
    entered.current = value;
    const end = Math.max(0, value.length - behindCaret.current);
    const element = field.current as unknown as HTMLInputElement;
    if (document.activeElement === element) element.setSelectionRange(end, end);
    const nativeEvent = { selection: { start: end, end } };
    onSelectionChange?.({ nativeEvent } as Parameters<typeof readSelection>[0]);
  }, [value]);

  const readEdit: TextInputProps['onChange'] = (event) => {
    onChange?.(event);
    const { text } = event.nativeEvent;
    if ((event.nativeEvent as unknown as InputEvent).isComposing) setDraft(text);
    else report(text);
  };

  const endsOnReturn = submitBehavior === 'blurAndSubmit';
  return (
    <TextInput
      placeholderTextColor={PLACEHOLDER_COLOR}
      {...others}
      ref={field}
      value={value === undefined ? undefined : (draft ?? value)}
      onChange={readEdit}
      onSelectionChange={readSelection}
      blurOnSubmit={submitBehavior && endsOnReturn}
      // With a listener the browser's return key submits; without one it would still add a line break.
      onSubmitEditing={onSubmitEditing ?? (endsOnReturn ? noAction : undefined)}
      style={[
        style,
        { caretColor: selectionColor, outlineStyle: 'none' } as object,
        // As on phones, a field that doesn't scroll, or only from some height on, grows with its lines.
        others.multiline &&
          (scrollEnabled === false || StyleSheet.flatten(style)?.maxHeight !== undefined) &&
          ({ fieldSizing: 'content', resize: 'none' } as object),
      ]}
    />
  );
}

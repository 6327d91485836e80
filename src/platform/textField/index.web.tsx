import { useMemoizedFn } from 'ahooks';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { CARET_COLOR, PLACEHOLDER_COLOR, type TextFieldProps } from './types';

const noAction = () => {};

/** While a text is being composed the field keeps it as a draft: writing another text into it would end the composing. */
export function TextField({
  ref,
  value,
  onChange,
  onChangeText,
  submitBehavior,
  onSubmitEditing,
  selectionColor = CARET_COLOR,
  scrollEnabled,
  style,
  ...others
}: TextFieldProps) {
  const field = useRef<TextInput>(null);
  const [draft, setDraft] = useState<string>();
  useImperativeHandle(ref, () => field.current!, []);

  const report = useMemoizedFn((text: string) => {
    setDraft(undefined);
    onChangeText?.(text);
  });

  useEffect(() => {
    const element = field.current as unknown as HTMLInputElement;
    const enterDraft = () => report(element.value);
    element.addEventListener('compositionend', enterDraft);
    return () => element.removeEventListener('compositionend', enterDraft);
  }, [report]);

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
      blurOnSubmit={submitBehavior && endsOnReturn}
      // With a listener the browser's return key submits; without one it would still add a line break.
      onSubmitEditing={onSubmitEditing ?? (endsOnReturn ? noAction : undefined)}
      style={[
        style,
        { caretColor: selectionColor, outlineStyle: 'none' } as object,
        // As on phones, a field that doesn't scroll grows with its lines.
        others.multiline && scrollEnabled === false && ({ fieldSizing: 'content', resize: 'none' } as object),
      ]}
    />
  );
}

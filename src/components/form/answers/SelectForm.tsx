/*
 * Draws a title with one radio row per option, inside an `ErrorHint`. The choice isn't kept here:
 * what is selected comes in with `options`, and a tap only reports its index through `change`. The
 * one state of its own is the red title. The form receives a handle at layout and calls `show` on
 * it, which leads to `errorCallback`; the red goes once an option becomes selected.
 */
import { useEffect, useRef } from 'react';
import {
  type LayoutChangeEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Radio } from '@/components/form/Radio';
import { useHintTextColor } from '@/components/form/useHintTextColor';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { CustomQuestionOption } from '@/shared/api/types';
import { ErrorHint, type ErrorHintHandle } from './ErrorHint';

/** Called at every layout of a question, with its handle for the form. */
export type OnQuestionLayout = (event: LayoutChangeEvent, handle: ErrorHintHandle | null) => void;

interface SelectFormProps {
  title: string;
  options: CustomQuestionOption[];
  /** The place of the tapped option. */
  change: (index: number) => void;
  onLayout?: OnQuestionLayout;
  /** Whether the taps mean something. */
  isReadOnly?: boolean;
  /**
   * The caller's styles are applied after the built-in ones and so win over them; only the red of
   * a wrong title comes after `titleStyle`.
   */
  style?: StyleProp<ViewStyle>;
  lineStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  radioTextStyle?: StyleProp<TextStyle>;
}

/** A question with choices. Whether one or several can be taken is up to who holds them. */
export function SelectForm(props: SelectFormProps) {
  const { title, options, change, onLayout, isReadOnly, style, lineStyle, titleStyle, radioTextStyle } =
    props;
  const { hint, errorCallback, reset } = useHintTextColor();
  // `ErrorHint` makes a new handle at each render, but one that the form got at an earlier layout
  // still works: it reads the same box and calls the same `errorCallback`.
  const handle = useRef<ErrorHintHandle>(null);
  const hasChoice = options.some(({ selected }) => selected);
  // Runs when `hasChoice` flips, not at each tap: going from one selected option to two changes
  // nothing here. `reset` must stay the same function between renders, or a mark put on an
  // answered question would be wiped at the next render.
  useEffect(() => {
    if (hasChoice) reset();
  }, [hasChoice, reset]);
  return (
    <ErrorHint
      ref={handle}
      error={errorCallback}
      style={[styles.box, style]}
      onLayout={(event) => onLayout?.(event, handle.current)}
    >
      <View style={[styles.titleRow, lineStyle]}>
        <Text style={[styles.title, titleStyle, hint && styles.wrong]}>{title}</Text>
      </View>
      {options.map(({ content, selected }, i) => (
        <Pressable
          key={i}
          role="radio"
          aria-checked={selected}
          disabled={isReadOnly}
          style={styles.option}
          onPress={() => change(i)}
        >
          <Radio select={selected} />
          <Text style={[styles.optionText, radioTextStyle]}>{content}</Text>
        </Pressable>
      ))}
    </ErrorHint>
  );
}

const styles = StyleSheet.create({
  box: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line, paddingBottom: px(8) },
  titleRow: { paddingVertical: px(12) },
  title: textStyles.strong,
  wrong: { color: colors.alert },
  option: { minHeight: px(36), flexDirection: 'row', alignItems: 'center', gap: px(10) },
  optionText: { ...textStyles.bodySmall, width: px(280), lineHeight: px(19) },
});

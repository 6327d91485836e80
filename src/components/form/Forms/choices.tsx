import { useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { onKeys } from '@/platform/keys';
import { FieldRow, useExtraUpdate } from './field';
import { isAbsent } from './fieldValue';

function Mark({ isChecked, editable = true }: { isChecked: boolean; editable?: boolean }) {
  const icon = editable ? (
    <Icon name="$radio" size={px(15)} />
  ) : (
    <Icon name="$option_selected_disabled" size={px(18)} />
  );
  return <View style={[styles.mark, !isChecked && styles.ring]}>{isChecked && icon}</View>;
}

interface Choice {
  value: unknown;
  title: string;
}

interface NormalRadioProps {
  label?: string;
  selection: readonly Choice[];
  defalutValue?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: the value of one of the page's own choices.
  onChange?(valid: boolean, value: any): void;
  editable?: boolean;
  keyName?: string;
  validation?: unknown;
  store?: unknown;
}

/** One choice out of several. The page moves the mark: it answers a press with a new `defalutValue`. */
export function NormalRadio({
  label,
  selection,
  defalutValue,
  onChange,
  editable = true,
  keyName,
}: NormalRadioProps) {
  const [selected, setSelected] = useState<unknown>();

  useEffect(() => {
    if (!isAbsent(defalutValue)) setSelected(defalutValue);
  }, [defalutValue]);

  const choose = (value: unknown) => {
    if (editable) onChange?.(true, value);
  };
  useExtraUpdate(keyName, choose);

  return (
    <FieldRow label={label}>
      <View role="radiogroup" aria-label={label} style={styles.choices}>
        {selection.map(({ value, title }) => {
          const isChecked = selected !== undefined && String(value) === String(selected);
          return (
            <Pressable
              key={String(value)}
              role="radio"
              aria-label={title}
              aria-checked={isChecked}
              disabled={!editable}
              style={styles.choice}
              onPress={() => choose(value)}
              {...onKeys({ ' ': () => choose(value) })}
            >
              <Mark isChecked={isChecked} />
              <Text style={styles.title}>{title}</Text>
            </Pressable>
          );
        })}
      </View>
    </FieldRow>
  );
}

interface SingalRadioProps {
  label?: string;
  checked?: boolean;
  onChange?(checked: boolean): void;
  editable?: boolean;
  customStyle?: StyleProp<ViewStyle>;
}

/** A tick with its label. */
export function SingalRadio({
  label,
  checked = false,
  onChange,
  editable = true,
  customStyle,
}: SingalRadioProps) {
  const [isChecked, setIsChecked] = useState(checked);
  useEffect(() => setIsChecked(checked), [checked]);

  const press = () => {
    if (!editable) return;
    setIsChecked(!isChecked);
    onChange?.(!isChecked);
  };
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={isChecked}
      disabled={!editable}
      style={[styles.choice, customStyle]}
      onPress={press}
      {...onKeys({ ' ': press })}
    >
      <Mark isChecked={isChecked} editable={editable} />
      <Text style={styles.title}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  choices: { height: px(22), flexDirection: 'row', alignItems: 'center' },
  choice: { flexDirection: 'row', alignItems: 'center', marginRight: px(18) },
  title: { fontSize: px(14) },
  mark: {
    width: px(15),
    height: px(15),
    marginRight: px(6),
    borderRadius: px(7.5),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { borderWidth: 1, borderColor: colors.brand },
});

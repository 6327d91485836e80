import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { cloneDeep } from 'es-toolkit/object';
import { useEffect, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { FieldRow, useExtraUpdate, useSubmitField } from './field';
import { isAbsent, isEmpty } from './fieldValue';

interface Props {
  label?: string;
  placeholder?: string;
  /** The page that picks the value. Without a `pageName` a press calls `onClick`. */
  behavior: { pageName: string; params?: object };
  onClick?(): void;
  /** Hears of each picked value; what it returns is shown in its place. */
  // biome-ignore lint/suspicious/noExplicitAny: each picking page returns a value of its own kind.
  onCallback(valid: boolean, value: any): unknown;
  // biome-ignore lint/suspicious/noExplicitAny: as above.
  validation?(value: any): boolean;
  defalutValue?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: as above.
  format?(value: any): string;
  isRequired?: boolean;
  emptyText?: string;
  editable?: boolean;
  keyName?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  store?: unknown;
}

/** A value that is picked on another page, or in a picker. */
export function CallbackInput({
  label,
  placeholder,
  behavior,
  onClick,
  onCallback,
  validation,
  defalutValue,
  format,
  isRequired = false,
  emptyText = '请填写',
  editable = true,
  keyName,
  containerStyle,
  textStyle,
}: Props) {
  const { navigate } = useNavigation() as unknown as { navigate(name: string, params: object): void };
  const [value, setValue] = useState<unknown>();
  const [isValid, setIsValid] = useState(true);
  const [showsEmptyHint, setShowsEmptyHint] = useState(false);

  useEffect(() => {
    if (!isAbsent(defalutValue)) setValue(defalutValue);
  }, [defalutValue]);

  const take = useMemoizedFn((picked: unknown) => {
    const valid = !validation || validation(picked);
    setIsValid(valid);
    setValue(onCallback(valid, picked) ?? picked);
  });
  useExtraUpdate(keyName, take);

  useSubmitField(() => {
    const isPositiveNumber = typeof value === 'number' && value > 0;
    const isMissing = isRequired && isEmpty(isPositiveNumber ? String(value) : value);
    if (isMissing) setShowsEmptyHint(true);
    return isMissing;
  });

  const press = () => {
    // The opened page may change its parameters; the next opening starts from the form's own again.
    const { pageName, params } = cloneDeep(behavior);
    if (pageName) navigate(pageName, { ...params, callback: take });
    else onClick?.();
  };

  const hint = !editable ? '未设置' : showsEmptyHint ? emptyText : placeholder || '请选择';
  return (
    <FieldRow label={label} isWrong={!isValid} style={containerStyle} labelStyle={textStyle}>
      <Pressable role="button" aria-label={label} disabled={!editable} style={styles.place} onPress={press}>
        {value ? (
          <Text numberOfLines={1} style={[styles.value, !editable && styles.readOnly]}>
            {format ? format(value) : String(value)}
          </Text>
        ) : (
          <Text style={showsEmptyHint ? styles.emptyHint : styles.placeholder}>{hint}</Text>
        )}
        {editable && (
          <View style={styles.arrow}>
            <Icon name="$icon_common_back_white" size={px(16)} />
          </View>
        )}
      </Pressable>
    </FieldRow>
  );
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    height: px(22),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  value: { width: px(196), flexShrink: 1, fontSize: px(14) },
  readOnly: { color: colors.textMuted },
  placeholder: { fontSize: px(14), color: colors.textHint },
  emptyHint: { fontSize: px(14), color: colors.alert },
  arrow: { marginLeft: px(5) },
});

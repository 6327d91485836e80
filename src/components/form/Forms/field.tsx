import { useMemoizedFn } from 'ahooks';
import { createContext, type ReactNode, useContext, useEffect } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useAppEvent } from '@/hooks/useAppEvent';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Reaches every shown field whose `keyName` is `childrenKey`. */
    updateChildren: { childrenKey: string; value: unknown };
  }
}

/** Shows its hint and returns true when the field is required and empty. */
export type SubmitField = () => boolean;

/** A section's list of the fields it asks on submit. Returns the way off the list. */
export const SectionContext = createContext<((submit: SubmitField) => () => void) | undefined>(undefined);

/** Lets the section around the field ask it whether it is filled. */
export function useSubmitField(submit: SubmitField) {
  const join = useContext(SectionContext);
  const latestSubmit = useMemoizedFn(submit);
  useEffect(() => join?.(latestSubmit), [join, latestSubmit]);
}

/** Takes the values that a page pushes into the field by its key. */
export function useExtraUpdate(keyName: string | undefined, update: (value: unknown) => void) {
  useAppEvent('updateChildren', ({ childrenKey, value }) => {
    if (keyName && childrenKey === keyName) update(value);
  });
}

interface FieldRowProps {
  label?: string;
  withLabel?: boolean;
  /** The last value failed its validation. */
  isWrong?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  children: ReactNode;
}

export function FieldRow({ label, withLabel = true, isWrong, style, labelStyle, children }: FieldRowProps) {
  return (
    <View style={[styles.row, style]}>
      {withLabel && (
        <Text numberOfLines={1} style={[styles.label, isWrong && styles.wrong, labelStyle]}>
          {label}
        </Text>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 0, width: px(100), fontSize: px(14), color: colors.textSoft },
  wrong: { color: 'red' },
});

import {
  Children,
  isValidElement,
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useRef,
} from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { eventBus } from '@/services/eventBus';
import { SectionContext, type SubmitField } from './field';

export interface FormBoxHandle {
  /** True when a required field is empty: the check has failed. Every such field then shows its hint. */
  submit(): boolean;
  /** Puts a value into the fields of that key. */
  updateChildren(childrenKey: string, value: unknown): void;
}

interface Props {
  children?: ReactNode;
  sectionTitle?: string;
  /** A grey note beside the title. */
  dsecription?: string;
  /** The gap below every field but the last. */
  intervalHeight?: number;
  containerStyle?: StyleProp<ViewStyle>;
  childrenWraperStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FormBoxHandle>;
}

/** A titled section of a form. */
export function FormBox({
  children,
  sectionTitle,
  dsecription,
  intervalHeight,
  containerStyle,
  childrenWraperStyle,
  ref,
}: Props) {
  const submits = useRef(new Set<SubmitField>());
  const join = useCallback((submit: SubmitField) => {
    submits.current.add(submit);
    return () => {
      submits.current.delete(submit);
    };
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      // Every field is asked, so that all the empty ones show their hints at once.
      submit: () => [...submits.current].filter((submit) => submit()).length > 0,
      updateChildren: (childrenKey, value) => eventBus.emit('updateChildren', { childrenKey, value }),
    }),
    [],
  );

  const fields = Children.toArray(children).filter(isValidElement);
  return (
    <View style={[styles.outer, containerStyle]}>
      {!!sectionTitle && (
        <View style={styles.heading}>
          <Text role="heading" style={styles.title}>
            {sectionTitle}
          </Text>
          {!!dsecription && (
            <Text numberOfLines={1} style={styles.description}>
              {dsecription}
            </Text>
          )}
        </View>
      )}
      <View style={styles.card}>
        <SectionContext.Provider value={join}>
          {fields.map((field, index) => (
            <View
              key={field.key}
              style={[
                index < fields.length - 1 && { marginBottom: intervalHeight || px(22) },
                childrenWraperStyle,
              ]}
            >
              {field}
            </View>
          ))}
        </SectionContext.Provider>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  outer: { marginHorizontal: px(15) },
  heading: { flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: px(15), marginBottom: px(10) },
  title: { fontSize: px(16), fontWeight: 'bold', lineHeight: px(24), marginRight: px(8) },
  description: { ...textStyles.note, flex: 1, lineHeight: px(19) },
  card: {
    paddingHorizontal: px(15),
    paddingVertical: px(11),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
});

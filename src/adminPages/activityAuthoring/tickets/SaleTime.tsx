/*
 * Lets the organiser choose between the usual moment and a time of their own for one end of a
 * ticket's sale. It holds no state: the choice, the time and the error mark come from the parent,
 * which is told of each change through the callbacks.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SingalRadio } from '@/components/form/Forms';
import { FieldRow } from '@/components/form/Forms/field';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { choiceRow } from './choiceRow';

interface Props {
  label: string;
  /** What holds unless a time is set. */
  usual: string;
  /**
   * Decides which radio is checked and whether the time can be seen and pressed. A time that was
   * set may stay in the props while this is false; it is just not shown.
   */
  isCustom: boolean;
  /** "YYYY-MM-DD HH:mm", or nothing yet. */
  time: string;
  isWrong: boolean;
  /**
   * Gets the opposite of the current isCustom, whichever of the two radios reports it.
   */
  onChange(isCustom: boolean): void;
  /**
   * Can be reached only while isCustom is true, since the pressable text isn't rendered otherwise.
   */
  onPickTime(): void;
}

/** When the sale of a ticket kind starts, or stops. */
export const SaleTime = ({ label, usual, isCustom, time, isWrong, onChange, onPickTime }: Props) => (
  <FieldRow label={label} isWrong={isWrong} style={choiceRow.row} labelStyle={choiceRow.label}>
    <View style={choiceRow.choices}>
      <SingalRadio label={usual} checked={!isCustom} onChange={() => onChange(!isCustom)} />
      <View style={choiceRow.choice}>
        <SingalRadio label="自定义" checked={isCustom} onChange={() => onChange(!isCustom)} />
        {isCustom && (
          <Pressable role="button" aria-label={`选择${label}`} hitSlop={px(8)} onPress={onPickTime}>
            <Text style={time ? styles.time : styles.missing}>{time || '请选择时间'}</Text>
          </Pressable>
        )}
      </View>
    </View>
  </FieldRow>
);

/**
 * The two differ only in colour, so the text keeps its size when a picked time replaces 请选择时间.
 */
const styles = StyleSheet.create({
  time: { fontSize: px(14), color: colors.text },
  missing: { fontSize: px(14), color: colors.textHint },
});

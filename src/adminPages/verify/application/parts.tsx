/*
 * Supplies the building blocks of the application page: titled cards, and rows for typing,
 * following a link or choosing. Place ties a row to the checks: it looks up the fault for its
 * place in the context, shows the hint below the row and registers a handle under the same place.
 * Input and link rows wrap themselves in a Place; a choice row doesn't, so it shows no fault by
 * itself.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import type { InputCellProps } from '@/components/cells/MenuListCell/types';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { onKeys } from '@/platform/keys';
import { useApplyForm } from './ApplyFormContext';
import type { FormPlace } from './checks';

const TITLE_WIDTH = px(104);

/**
 * Section turns tip and onHelp into booleans before they guard their elements: React Native
 * rejects bare text in a View, and an empty tip would be one.
 */
interface SectionProps {
  title: string;
  /** A grey note beside the title. */
  tip?: string;
  /** Explains what is asked for here. */
  onHelp?: () => void;
  children: ReactNode;
}

/** A titled card of the application. */
export const Section = ({ title, tip, onHelp, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      <Text role="heading" style={textStyles.title}>
        {title}
      </Text>
      {!!onHelp && (
        <Pressable role="button" aria-label={`${title}说明`} hitSlop={px(12)} onPress={onHelp}>
          <Icon name="$apply_help" size={px(12)} />
        </Pressable>
      )}
      {!!tip && (
        <Text numberOfLines={1} style={styles.tip}>
          {tip}
        </Text>
      )}
    </View>
    <View style={styles.card}>{children}</View>
  </View>
);

/** A place of the form, which says below itself what is wrong with it. */
export function Place({ place, children }: { place: FormPlace; children: ReactNode }) {
  const { faults, setHintRef } = useApplyForm();
  // The first fault wins where a place has several: an enterprise with a licence name but no
  // account name sees the mismatch, not the later hint about a blank name.
  const fault = faults.find((entry) => entry.place === place);
  // React calls the ref with null on unmounting, and also between renders as the function is new
  // each time, so setHintRef has to accept null.
  return (
    <ErrorHint ref={(handle) => setHintRef(place, handle)}>
      {children}
      {!!fault && (
        <Text role="alert" style={styles.fault}>
          {fault.hint}
        </Text>
      )}
    </ErrorHint>
  );
}

/**
 * Only a wish to the keyboard, which pasted text goes around, so InputRow makes the text large
 * itself as well. A final 'x' becomes 'X', which matters because the identity number check refuses
 * the small letter.
 */
const codeField = { autoCapitalize: 'characters', autoCorrect: false } as const;

interface InputRowProps extends Pick<InputCellProps, 'placeholder' | 'maxLength' | 'keyboardType'> {
  place: FormPlace;
  title: string;
  value: string;
  /**
   * Only takes away the mark of a required field; whether an empty value passes is decided in the
   * checks.
   */
  isOptional?: boolean;
  /** A number with capital letters: small ones become large. */
  isCode?: boolean;
  onChange: (text: string) => void;
}

/**
 * The props named here are kept from the cell; the rest is spread last and would win over those
 * set before it.
 */
export const InputRow = ({ place, isOptional, isCode, onChange, ...cell }: InputRowProps) => (
  <Place place={place}>
    <MenuListCell
      type={MenuItemType.INPUT}
      required={!isOptional}
      titleWidth={TITLE_WIDTH}
      titleStyle={styles.title}
      valueStyle={styles.text}
      textInputProps={isCode ? codeField : undefined}
      onChangeText={(text) => onChange(isCode ? text.toUpperCase() : text)}
      {...cell}
    />
  </Place>
);

interface LinkRowProps {
  place: FormPlace;
  title: string;
  value: string;
  onPress: () => void;
}

/** A value that is chosen elsewhere. */
export const LinkRow = ({ place, title, value, onPress }: LinkRowProps) => (
  <Place place={place}>
    <MenuListCell
      title={title}
      required
      isLink
      value={value}
      placeholder="请选择"
      onClick={onPress}
      style={styles.row}
      valueStyle={styles.text}
    />
  </Place>
);

interface ChoiceRowProps<Value> {
  title: string;
  /**
   * The values serve as React keys, so they have to differ from one another.
   */
  choices: readonly { value: Value; name: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** Two choices side by side. */
export const ChoiceRow = <Value extends number>({
  title,
  choices,
  value,
  onChange,
}: ChoiceRowProps<Value>) => (
  <MenuListCell
    title={title}
    required
    style={styles.row}
    renderCustom={() => (
      <View role="radiogroup" aria-label={title} style={styles.choices}>
        {choices.map((choice) => {
          const isChosen = choice.value === value;
          // Shared by a press and the space key, so both act alike; choosing the chosen one again
          // calls onChange too.
          const choose = () => onChange(choice.value);
          // Choices stand px(32) apart and each touch area reaches px(8) to the side, so
          // neighbours keep px(16) between them and don't overlap.
          return (
            <Pressable
              key={choice.value}
              role="radio"
              aria-label={choice.name}
              aria-checked={isChosen}
              hitSlop={{ top: px(14), bottom: px(14), left: px(8), right: px(8) }}
              style={styles.choice}
              onPress={choose}
              {...onKeys({ ' ': choose })}
            >
              <Icon
                name={isChosen ? '$icon_checkbox_active_gold' : '$icon_checkbox_unactive_gold'}
                size={px(15)}
              />
              <Text style={textStyles.body}>{choice.name}</Text>
            </Pressable>
          );
        })}
      </View>
    )}
  />
);

/**
 * The negative margin of a fault draws it up towards the row it belongs to.
 */
const styles = StyleSheet.create({
  section: { marginTop: px(20), marginHorizontal: px(15) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: px(6), marginBottom: px(10) },
  tip: { ...textStyles.note, flexShrink: 1 },
  card: { borderRadius: px(10), backgroundColor: colors.ground, paddingVertical: px(4) },
  fault: {
    marginTop: -px(6),
    marginBottom: px(8),
    marginHorizontal: px(18),
    fontSize: px(12),
    color: colors.alert,
  },
  title: { fontSize: px(14), color: colors.text },
  text: { fontSize: px(14), color: colors.text },
  row: { height: px(48), marginHorizontal: 0, paddingVertical: 0, paddingHorizontal: px(18) },
  choices: { flexDirection: 'row', gap: px(32) },
  choice: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
});

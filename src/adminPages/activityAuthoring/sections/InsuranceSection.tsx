/*
 * Lets the organiser offer an insurance to participants, choose its kind on linked wheels and see
 * the one chosen. The record keeps only the switch and two ids; the name shown, the names at which
 * the wheels begin and the view at the bottom all come from matching the record against the loaded
 * list. A pick runs the other way, from names to an entry and from the entry to its ids.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Switcher } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { textStyles } from '@/fe-design/textStyles';
import { useActivityForm } from '../record/ActivityContext';
import { currentInsurance, getInsuranceVOListByName } from '../record/insurance';
import { InsuranceView } from './InsuranceView';
import { Section } from './Section';
import { WheelField } from './WheelField';

interface Props {
  /** Asked at each press; true refuses it. */
  beforeEach?(): boolean;
  /** The project type was published, and stays. */
  isTypeFixed?: boolean;
}

/** Whether participants can buy an insurance, and which one. */
export function InsuranceSection({ beforeEach, isTypeFixed }: Props) {
  const { activityInfo, upDateActivityInfo, insuranceData, loadInsurances } = useActivityForm();
  // The switch writes only this flag. Turning it off hides the fields below but leaves both ids in
  // the record.
  const { enablePurchaseInsurance } = activityInfo;
  // May be missing, which leaves the field without a value and the insurance below undrawn.
  const current = currentInsurance(insuranceData, activityInfo);
  return (
    <Section name="insurance">
      <View>
        <Switcher
          label="保险购买"
          defalutValue={enablePurchaseInsurance}
          beforeEach={beforeEach}
          onChange={(_valid, isOn) => upDateActivityInfo({ enablePurchaseInsurance: isOn })}
        />
        <Text style={textStyles.note}>开启后，参与者可以自助选择购买第三方活动保险</Text>
      </View>
      {enablePurchaseInsurance && <View style={styles.line} />}
      {enablePurchaseInsurance && (
        <WheelField
          label="项目类型"
          value={current?.entry.insuranceActivityTypeName}
          entries={insuranceData.map(({ insuranceActivityTypeName: name, insuranceVOList }) => ({
            name,
            children: insuranceVOList.map((entry) => entry.insuranceActivityTypeName),
          }))}
          selected={current?.names}
          editable={!isTypeFixed}
          beforeEach={beforeEach}
          load={loadInsurances}
          onPick={(names) => {
            // Both ids are written in one update, so they can't come from different entries. Names
            // without an entry clear both to null.
            const entry = getInsuranceVOListByName(insuranceData, names);
            upDateActivityInfo({
              insuranceActivityTypeId: entry?.insuranceActivityTypeId || null,
              insuranceId: entry?.insuranceId || null,
            });
          }}
        />
      )}
      {enablePurchaseInsurance && current && <InsuranceView insuranceVOList={current.entry} />}
    </Section>
  );
}

const styles = StyleSheet.create({
  line: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
});

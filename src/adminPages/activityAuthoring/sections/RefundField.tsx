/*
 * Translates between the refund code in the record and the text on the wheel, by way of the loaded
 * list of conditions.
 */
import { useActivityForm } from '../record/ActivityContext';
import { WheelField } from './WheelField';

/** Until when participants get their money back. */
export function RefundField() {
  const { activityInfo, upDateActivityInfo, refundConditionTypeList, loadRefundConditions } =
    useActivityForm();
  // Undefined while the list is empty or lacks the code.
  const current = refundConditionTypeList.find(
    ({ code }) => code === activityInfo.activityRefundConditionType,
  )?.text;
  return (
    <WheelField
      label="退款政策"
      value={current}
      entries={refundConditionTypeList.map(({ text }) => text)}
      selected={current ? [current] : undefined}
      load={loadRefundConditions}
      onPick={([picked]) => {
        // The wheel reports a text, so its code is looked up; no match changes nothing.
        const chosen = refundConditionTypeList.find(({ text }) => text === picked);
        if (chosen) upDateActivityInfo({ activityRefundConditionType: chosen.code });
      }}
    />
  );
}

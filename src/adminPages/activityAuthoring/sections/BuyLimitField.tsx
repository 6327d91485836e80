/*
 * Shows the limit of the first ticket and writes a new one to every ticket of every session, so
 * the first can speak for all.
 */
import { NumberSelector } from '@/components/form/Forms';
import { MOST_FOR_ONE } from '@/shared/activityRules';
import { FeeMode } from '@/shared/api/types';
import { FactRow } from '../parts/FactRow';
import { useActivityForm } from '../record/ActivityContext';
import { changeTickets, fewestPeople, firstTicketOf } from '../record/changes';
import { useActivity } from '../record/useActivity';

/** How many places one person may take of an activity with a deposit. */
export function BuyLimitField({ editable }: { editable?: boolean }) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { testTicketBuyLimit } = useActivity();
  // Here the limit is a fixed text; nothing is written to the record.
  if (activityInfo.activityPaymentType === FeeMode.CONDITIONAL)
    return <FactRow label="每人限购" value="1" tip="每人仅可限购1张" />;
  // With sessions for 20 and 3 people, the validation gets 3 as the number to stay within.
  // onChange stores the limit whether or not it is valid.
  return (
    <NumberSelector
      label="每人限购 "
      minNum={1}
      maxNum={MOST_FOR_ONE}
      isRequired
      editable={editable}
      defalutValue={Number(firstTicketOf(activityInfo)?.ticketBuyLimit)}
      validation={(limit) => testTicketBuyLimit(limit, fewestPeople(activityInfo))}
      onChange={(_valid, ticketBuyLimit) => upDateActivityInfo(changeTickets({ ticketBuyLimit }))}
    />
  );
}

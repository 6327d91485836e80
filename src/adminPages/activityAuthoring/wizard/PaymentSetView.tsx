import { FeeMode } from '@/shared/api/types';
import { useActivityForm } from '../record/ActivityContext';
import { AvoidStandUp } from './AvoidStandUp';
import { Paid } from './Paid';

/** The second step: what participants pay. A free activity goes without it. */
export function PaymentSetView({ createType }: { createType: number }) {
  const { activityPaymentType } = useActivityForm().activityInfo;
  if (activityPaymentType === FeeMode.FREE) return null;
  return activityPaymentType === FeeMode.PAID ? <Paid createType={createType} /> : <AvoidStandUp />;
}

import { useToast } from '@/fe-design/toast/useToast';
import { FeeMode } from '@/shared/api/types';
import { useActivityForm, useCheck } from '../record/ActivityContext';
import { InsuranceSection } from '../sections/InsuranceSection';
import {
  ContactSection,
  SignUpFormSection,
  UniteSection,
  VisibilitySection,
  WaitSection,
} from '../sections/more';

/** The last step: who sees the activity, what participants fill in, and how they reach the organiser. */
export function MoreSetView() {
  const { activityInfo, isIncomplete } = useActivityForm();
  const { toast } = useToast();

  useCheck(({ enablePurchaseInsurance, insuranceActivityTypeId }) => {
    if (isIncomplete('contact')) {
      toast('请填写联系方式');
      return false;
    }
    if (!enablePurchaseInsurance || typeof insuranceActivityTypeId === 'number') return true;
    isIncomplete('insurance');
    toast('请选择保险项目类型');
    return false;
  });

  return (
    <>
      <VisibilitySection />
      <WaitSection />
      {activityInfo.activityPaymentType !== FeeMode.FREE && <InsuranceSection />}
      <SignUpFormSection placeholder="选填" />
      <ContactSection />
      <UniteSection />
    </>
  );
}

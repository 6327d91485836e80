import { useMemoizedFn } from 'ahooks';
import { isEqual } from 'es-toolkit/predicate';
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import type { ApplymentRecord } from '@/shared/api/types';
import { type Fault, faultsOf } from './checks';
import { type ApplyForm, emptyForm, type VerifyTypeCellType } from './form';
import { formOf, organizationOf, recordOf } from './record';
import { usePhoneProof } from './usePhoneProof';

export const Step = { AGREEMENT: 1, FORM: 2, CHECK: 3 } as const;

/** The page of the mini program to which a community's code leads. */
const COMMUNITY_PAGE = 'pages/com_roomlist/com_roomlist';
const PLACE_OF_CODE = 1;

/** An application for the official verification while it is written. It lives as long as its page. */
export function useOfficialApply(verifyType: VerifyTypeCellType) {
  const { community, communityId } = useCurrentCommunity();
  const [stepType, setStepType] = useState<number>(Step.AGREEMENT);
  const [checkAgreement, setCheckAgreement] = useState(false);
  const [form, showForm] = useState(emptyForm);
  /** What the form holds now, also before it is drawn. */
  const written = useRef(emptyForm);
  /** What it held before anybody wrote in it. */
  const untouched = useRef(emptyForm);
  /** The form was handed in with something missing: from now on it shows what is. */
  const [isMarked, setIsMarked] = useState(false);
  const { request } = useRequest();
  const { toast, toastError, toastSuccess } = useToast();

  const setForm = (next: ApplyForm) => {
    written.current = next;
    showForm(next);
  };
  const changeIn =
    <Part extends keyof ApplyForm>(part: Part) =>
    (changes: Partial<ApplyForm[Part]>) =>
      setForm({ ...written.current, [part]: { ...written.current[part], ...changes } });
  const handleContactChange = changeIn('contactData');
  const { handleCodeChange, confirmCode, whyRefused } = usePhoneProof(
    form.contactData.phone,
    handleContactChange,
  );

  /** Fills the form from an earlier application, as long as nobody has begun to write. */
  const fill = async (record: Partial<ApplymentRecord> | undefined) => {
    if (!record?.accountInfo) return;
    const name = record.accountInfo.bankAddressCode;
    const reply = await apiCatalogue.queryBankAddressCode({ name, type: PLACE_OF_CODE });
    if (!reply || !isEqual(written.current, untouched.current)) return;
    const filled = formOf(record, verifyType, reply.data ? reply.data.split('-') : []);
    if (!filled) return;
    untouched.current = filled;
    setForm(filled);
  };

  const getLastApplyInfo = useMemoizedFn(async () => {
    const organizationType = organizationOf(verifyType);
    const last = await apiCatalogue.queryRecentApplymentRecord({ communityId, organizationType });
    if (!isOk(last)) return;
    const filling = fill(last.data);
    // Its pictures can be shown for a while only: the second answer brings fresh addresses.
    const fresh = await apiCatalogue.asyncCacheApplyInfoEcho(last.data ?? {});
    await filling;
    if (isOk(fresh)) await fill(fresh.data);
  });

  const recordNow = () => recordOf(written.current, verifyType, community);

  /** Goes on to the check of the answers, or tells what is missing first. */
  const leaveForm = async (onFault: (fault: Fault) => void) => {
    Keyboard.dismiss();
    // Whoever has typed the code and goes on at once need not press again.
    const confirming = confirmCode();
    if (confirming) toast('请稍后，正在验证验证码的正确性');
    await confirming;
    const [first] = faultsOf(recordNow(), verifyType);
    setIsMarked(!!first);
    if (!first) return setStepType(Step.CHECK);
    const refusal = first.place === 'smsFlag' && whyRefused();
    if (refusal) toastError(refusal);
    else toast(first.text);
    onFault(first);
  };

  const submit = async (onAccepted: () => void) => {
    const reply = await request(async () => {
      const code = await apiCatalogue.getQrCode({ page: COMMUNITY_PAGE, communityId });
      // Without the code there is nothing to send; its answer tells why.
      if (!isOk(code)) return code;
      const record = recordNow();
      const salesSceneInfo = { ...record.salesSceneInfo, storeQrCode: code.data.qrCodeUrl };
      return apiCatalogue.applyForManualVerifying({ ...record, salesSceneInfo });
    });
    if (!reply) return;
    toastSuccess('官V申请已提交成功');
    onAccepted();
  };

  const handleToNext = useMemoizedFn(async (onAccepted: () => void, onFault: (fault: Fault) => void) => {
    if (stepType === Step.CHECK) return submit(onAccepted);
    if (stepType === Step.FORM) return leaveForm(onFault);
    if (!checkAgreement) return toast('请确认阅读并同意服务协议');
    setStepType(Step.FORM);
  });

  return {
    stepType,
    checkAgreement,
    disabledButton: stepType === Step.AGREEMENT && !checkAgreement,
    form,
    faults: isMarked && stepType === Step.FORM ? faultsOf(recordNow(), verifyType) : [],
    getLastApplyInfo,
    /** Whether somebody has written something that would be lost with the page. */
    isWritten: () => !isEqual(written.current, untouched.current),
    handleCheckAgreement: () => setCheckAgreement((isChecked) => !isChecked),
    handleToNext,
    handleToPrevStep: () => stepType === Step.CHECK && setStepType(Step.FORM),
    handleIntroChange: changeIn('communityIntro'),
    handleUserFormChange: changeIn('userInfoData'),
    handleEnterpriseChange: changeIn('enterpriseData'),
    handleContactChange,
    handleCodeChange,
    confirmCode,
  };
}

export type OfficialApply = ReturnType<typeof useOfficialApply>;

import { Activity, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FormScroll } from '@/components/page/FormScroll';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { catchSecondTap } from '@/fe-design/SecondTap';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { isOk } from '@/services/api';
import { MOST_DRAFTS } from '@/shared/activityRules';
import { CreateType } from '@/shared/api/types/authoring';
import { FormHeader } from './parts/FormHeader';
import { ActivityContext } from './record/ActivityContext';
import { useReferenceLists } from './record/useReferenceLists';
import { useSections } from './record/useSections';
import { BaseInfoView } from './wizard/BaseInfoView';
import { MoreSetView } from './wizard/MoreSetView';
import { PaymentSetView } from './wizard/PaymentSetView';
import { Step, StepBtnView, StepIndicatorView, stepsOf } from './wizard/steps';
import { type Start, useService } from './wizard/useService';

export type Params = Start & {
  /** Called when a draft was kept. */
  callback?(): void;
};

/** Leaving waits no longer to learn how many drafts there are. */
const COUNT_MS = 1500;

/** Makes an activity in up to three steps, and keeps it as a draft for whoever leaves half way. */
export default function CreateActivity({ route, navigation }: PageProps<Params>) {
  const { createType, callback } = route.params;
  const service = useService(route.params);
  const { activityInfo, upDateActivityInfo, getLatest, hasFailed, load } = service;
  const lists = useReferenceLists();
  const { ScrollViewRef, passes, ...sections } = useSections();
  const { toast } = useToast();
  const { request } = useRequest();
  const [stepId, setStepId] = useState<number>(Step.BASE);

  const { leave } = useKeepChanges({
    hasChanges: service.hasChanges,
    isWorthAsking: async () => {
      const late = new Promise<undefined>((resolve) => setTimeout(resolve, COUNT_MS, undefined));
      const reply = await Promise.race([service.getDraftCount().catch(() => undefined), late]);
      // A box that may be full must not cost anybody his work.
      return !isOk(reply) || !(reply.data >= MOST_DRAFTS);
    },
    title: '是否保存草稿箱',
    confirmText: '保存并离开',
    cancelText: '不保存离开',
    overlayClose: true,
    save: async () => {
      const draft = getLatest();
      if (!draft) return;
      if (await request(() => service.saveDraft(draft), { say: toast, onSuccess: callback }))
        navigation.goBack();
    },
  });

  const move = (by: number) => {
    const steps = stepsOf(activityInfo?.activityPaymentType);
    setStepId(steps[steps.indexOf(stepId) + by] ?? stepId);
    ScrollViewRef.current?.scrollTo({ y: 0, animated: false });
    // The buttons of the new step stand where those of the former one stood.
    catchSecondTap();
  };
  /** Goes on with the activity if the step is complete. What is still being typed belongs to it. */
  const goOn = (next: (record: NonNullable<typeof activityInfo>) => void) => {
    Keyboard.dismiss();
    const record = getLatest();
    if (record && passes(record)) next(record);
  };

  const stepMode = (step: number) => (step === stepId ? 'visible' : 'hidden');
  return (
    <Container backgroundColor={colors.groundPage}>
      <FormHeader title={createType === CreateType.DRAFT ? '编辑草稿' : '创建活动'} close={leave} />
      {activityInfo ? (
        <ActivityContext.Provider value={{ ...lists, ...sections, activityInfo, upDateActivityInfo }}>
          <FormScroll ref={ScrollViewRef} contentContainerStyle={styles.content}>
            <StepIndicatorView stepId={stepId} activityPaymentType={activityInfo.activityPaymentType} />
            <Activity mode={stepMode(Step.BASE)}>
              <BaseInfoView />
            </Activity>
            <Activity mode={stepMode(Step.PAYMENT)}>
              <PaymentSetView createType={createType} />
            </Activity>
            <Activity mode={stepMode(Step.MORE)}>
              <MoreSetView />
            </Activity>
          </FormScroll>
          <StepBtnView
            stepId={stepId}
            handleBackStep={() => move(-1)}
            handleNextStep={() => goOn(() => move(1))}
            handleNextView={() => goOn((record) => navigation.navigate('Preview', { activityInfo: record }))}
          />
        </ActivityContext.Provider>
      ) : (
        <RecordState hasFailed={hasFailed} load={load} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: px(20), gap: px(15) } });

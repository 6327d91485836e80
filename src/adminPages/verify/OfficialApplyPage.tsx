import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { useDialog } from '@/components/overlays/useDialog';
import { FormScroll } from '@/components/page/FormScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { usePreventSwipeBack } from '@/hooks/usePreventSwipeBack';
import type { PageProps } from '@/navigation/types';
import { useReloadQuestion } from '@/platform/reload';
import { eventBus } from '@/services/eventBus';
import { ApplyFormContext } from './application/ApplyFormContext';
import type { FormPlace } from './application/checks';
import { VerifyTypeCellType } from './application/form';
import { OfficialApplyAgreement } from './application/OfficialApplyAgreement';
import { OfficialApplyBottom } from './application/OfficialApplyBottom';
import { OfficialApplyCheck } from './application/OfficialApplyCheck';
import { OfficialApplyContact } from './application/OfficialApplyContact';
import { OfficialApplyEnterprise } from './application/OfficialApplyEnterprise';
import { OfficialApplyHeader } from './application/OfficialApplyHeader';
import { OfficialApplyIntro } from './application/OfficialApplyIntro';
import { OfficialApplyNotes } from './application/OfficialApplyNotes';
import { OfficialApplyPayee } from './application/OfficialApplyPayee';
import { OfficialApplyPersonal } from './application/OfficialApplyPersonal';
import { Step, useOfficialApply } from './application/useOfficialApply';

export interface Params {
  verifyType: VerifyTypeCellType;
}

/** A community applies for its official verification, and with it for the right to take money. */
export default function OfficialApplyPage({ navigation, route }: PageProps<Params>) {
  const { verifyType } = route.params;
  const { community } = useCurrentCommunity();
  const application = useOfficialApply(verifyType);
  const { stepType, getLastApplyInfo, handleToNext, isWritten } = application;
  const { dialogShow, dialogHide } = useDialog();
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<FormPlace>();
  usePreventSwipeBack();
  useEffect(() => void getLastApplyInfo(), [getLastApplyInfo]);
  useReloadQuestion(isWritten);

  /** What is written here is stored nowhere, so a slip on the way out mustn't cost it. */
  const leave = () => {
    if (!isWritten()) return navigation.goBack();
    dialogShow({
      title: '确认要退出申请？',
      decText: '为保护证件和账户信息，已填写的内容不会保留',
      cancelText: '继续填写',
      confirmText: '退出',
      comfirm: () => {
        dialogHide();
        navigation.goBack();
      },
    });
  };
  const next = () =>
    handleToNext(
      () => {
        eventBus.emit('OfficialApplyingEvent');
        navigation.navigate('MainTab');
      },
      ({ place }) => void mark([place]),
    );

  return (
    <View style={styles.page}>
      <OfficialApplyHeader step={stepType} type={verifyType} goBack={leave} />
      <ApplyFormContext.Provider value={{ ...application, verifyType, setHintRef }}>
        <FormScroll
          // Each step begins at its top.
          key={stepType}
          ref={ScrollViewRef}
          style={[styles.content, stepType === Step.AGREEMENT && styles.agreement]}
          contentContainerStyle={stepType !== Step.AGREEMENT && styles.form}
        >
          {stepType === Step.AGREEMENT && <OfficialApplyAgreement />}
          {stepType === Step.FORM && (
            <>
              <OfficialApplyIntro />
              {verifyType !== VerifyTypeCellType.PERSONAL && <OfficialApplyEnterprise />}
              <OfficialApplyPersonal />
              <OfficialApplyPayee />
              <OfficialApplyContact />
            </>
          )}
          {stepType === Step.CHECK && (
            <OfficialApplyCheck
              type={verifyType}
              form={application.form}
              communityName={community.communityName}
            />
          )}
          <OfficialApplyNotes step={stepType} />
        </FormScroll>
      </ApplyFormContext.Provider>
      <OfficialApplyBottom
        stepType={stepType}
        checkAgreement={application.checkAgreement}
        disabledButton={application.disabledButton}
        onCheckAgreement={application.handleCheckAgreement}
        onNext={next}
        onBack={application.handleToPrevStep}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1 },
  agreement: { backgroundColor: colors.ground },
  form: { paddingBottom: px(32) },
});

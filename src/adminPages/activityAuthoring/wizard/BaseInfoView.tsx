import { useState } from 'react';
import { Keyboard } from 'react-native';
import { NormalRadio } from '@/components/form/Forms';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import { namer, timeFault } from '@/shared/activityRules';
import { MultiStatus } from '@/shared/api/types/authoring';
import { useActivityForm, useCheck } from '../record/ActivityContext';
import { blankSession } from '../record/blank';
import { useActivity } from '../record/useActivity';
import { CoverPicker } from '../sections/CoverPicker';
import { InformationSection, IntroduceSection, SeveralSessions, TypeSection } from '../sections/information';
import { SingleSession } from '../sections/SingleSession';

const INCOMPLETE = '请将信息填写完整';
const choices = [
  { title: '单场次', value: MultiStatus.SINGLE },
  { title: '多场次', value: MultiStatus.MORE },
];

/** The first step: what takes place, when and where. */
export function BaseInfoView() {
  const { activityInfo, upDateActivityInfo, isIncomplete, pointAt } = useActivityForm();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { testActivityName, testActivityTimes } = useActivity();
  /** The fields of a session keep what they show: those of a blank one are new. */
  const [switches, setSwitches] = useState(0);

  const switchSessions = (chosen: number) => {
    Keyboard.dismiss();
    dialogShow({
      title: '切换场次设置将无法保存已编辑的内容，是否切换？',
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        const multiStatus = chosen === MultiStatus.MORE;
        upDateActivityInfo({
          multiStatus,
          activityTimesInfo: multiStatus ? [blankSession(), blankSession()] : [blankSession()],
        });
        setSwitches((count) => count + 1);
      },
    });
  };

  useCheck((record) => {
    const { activityPosterUrl, activityName, activityTimesInfo, multiStatus, activityPaymentType } = record;
    const fail = (text: string) => {
      toast(text);
      return false;
    };
    if (!activityPosterUrl) {
      pointAt('cover');
      return fail(INCOMPLETE);
    }
    const isMissing =
      isIncomplete('information') || (!multiStatus && isIncomplete('sessions')) || isIncomplete('type');
    if (isMissing) return fail(INCOMPLETE);
    if (!testActivityName(activityName)) {
      pointAt('information');
      return false;
    }
    // What was a good time when a draft was written can have passed.
    const timeFaults = activityTimesInfo.flatMap((session, place) => {
      const fault = timeFault(record, session);
      return fault ? [namer(activityTimesInfo)(place) + fault] : [];
    });
    const areComplete = !multiStatus || testActivityTimes(activityTimesInfo, activityPaymentType);
    const sessionsFault = areComplete ? timeFaults[0] : '请完善场次管理';
    if (!sessionsFault) return true;
    pointAt('sessions');
    return fail(sessionsFault);
  });

  const sessionSwitch = (
    <NormalRadio
      label="场次设置"
      selection={choices}
      defalutValue={activityInfo.multiStatus ? MultiStatus.MORE : MultiStatus.SINGLE}
      onChange={(_valid, chosen: number) => switchSessions(chosen)}
    />
  );
  return (
    <>
      <CoverPicker />
      <InformationSection />
      {activityInfo.multiStatus ? (
        <SeveralSessions key={`several${switches}`}>{sessionSwitch}</SeveralSessions>
      ) : (
        <SingleSession key={`single${switches}`}>{sessionSwitch}</SingleSession>
      )}
      <IntroduceSection />
      <TypeSection />
    </>
  );
}

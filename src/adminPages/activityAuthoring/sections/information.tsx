/*
 * Provides the form's sections for the name, the introduction, the list of sessions and the type
 * of an activity. They share the record from useActivityForm and write back only the fields they
 * change. The introduction and the sessions are edited on screens of their own, which get the
 * current value as params; the callback stores the answer and returns its short form, made the
 * same way as the value first shown.
 */
import type { ReactNode } from 'react';
import { CallbackInput, InputFiled } from '@/components/form/Forms';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { isSessionComplete, NAME_BYTES } from '@/shared/activityRules';
import { FeeMode } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { FactRow } from '../parts/FactRow';
import { useActivityForm } from '../record/ActivityContext';
import { useActivity } from '../record/useActivity';
import { Section } from './Section';
import { WheelField } from './WheelField';

interface Props {
  editable?: boolean;
}

/**
 * The name is trimmed and cut to NAME_BYTES before it is stored, so " Hike " is kept as "Hike".
 * The comparison with the stored name uses the raw text and comes first, so a stored name that is
 * too long or has outer spaces isn't altered by merely being reported. A free activity also gets a
 * line saying that it costs nothing.
 */
export function InformationSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { testActivityName } = useActivity();
  return (
    <Section name="information" sectionTitle="活动信息">
      <InputFiled
        label="活动名"
        placeholder="请填写"
        isRequired
        editable={editable}
        maxByteLen={NAME_BYTES}
        defalutValue={activityInfo.activityName}
        validation={testActivityName}
        onChange={(_valid, name: string) =>
          // The field reports also what it was given, which stays as it is.
          upDateActivityInfo(({ activityName }) =>
            name === activityName
              ? {}
              : { activityName: validate.subStringbyLength(name.trim(), NAME_BYTES).subString },
          )
        }
      />
      {activityInfo.activityPaymentType === FeeMode.FREE && <FactRow label="活动费用" value="无消费" />}
    </Section>
  );
}

export function IntroduceSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { activityIntroduction } = activityInfo;
  // The field tells only whether there is an introduction. The HTML itself is tested, so markup
  // without words counts as filled in.
  const toText = (html: string) => (html ? '已填写' : '');
  return (
    <Section>
      <CallbackInput
        label="活动介绍"
        placeholder="选填"
        editable={editable}
        behavior={{ pageName: 'ActivityIntroduce', params: { activityIntroduction } }}
        defalutValue={toText(activityIntroduction)}
        onCallback={(_valid, html: string) => {
          upDateActivityInfo({ activityIntroduction: html });
          return toText(html);
        }}
      />
    </Section>
  );
}

/** How often an activity takes place, and a way to its sessions when it is several times. */
export function SeveralSessions({
  children,
  isEdit,
  editable,
}: Props & {
  children: ReactNode;
  /** The activity is published. */
  isEdit?: boolean;
}) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { activityTimesInfo, activityPaymentType } = activityInfo;
  // Holds for an empty list too, as every is true of no items, so the fault speaks only of
  // sessions that exist.
  const isComplete = activityTimesInfo.every((session) => isSessionComplete(session, activityPaymentType));
  return (
    <Section name="sessions" fault={isComplete ? undefined : '请完善场次信息'}>
      {children}
      <CallbackInput
        label="场次管理"
        placeholder="请添加"
        editable={editable}
        behavior={{
          pageName: 'SessionsManagement',
          params: { activityTimesInfo, activityPaymentType, isEdit },
        }}
        defalutValue={activityTimesInfo.length}
        format={(count: number) => `已设置${count}个场次`}
        onCallback={(_valid, sessions: typeof activityTimesInfo) => {
          // Replaces the whole list, so the sessions' screen has to hand back the unchanged
          // sessions as well.
          upDateActivityInfo({ activityTimesInfo: sessions });
          return sessions.length;
        }}
      />
    </Section>
  );
}

export function TypeSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo, activityTypeList, loadActivityTypes } = useActivityForm();
  const { community } = useCurrentCommunity();
  // The record keeps a code and the wheel works with names. Without a match, as before the list is
  // loaded, the field has no value and the wheel no name to begin at.
  const current = activityTypeList.find(({ type }) => type === activityInfo.activityType)?.name;
  return (
    <Section name="type">
      <WheelField
        label="活动类型"
        editable={editable}
        value={current}
        entries={activityTypeList.map(({ name }) => name)}
        selected={current ? [current] : undefined}
        load={loadActivityTypes}
        onPick={([picked]) => {
          // The way back from name to code. A name that isn't found leaves the type as it was, and
          // of two equal names the first counts.
          const chosen = activityTypeList.find(({ name }) => name === picked);
          if (chosen) upDateActivityInfo({ activityType: chosen.type });
        }}
      />
      <FactRow label="所属圈子" value={community.communityName} />
    </Section>
  );
}

/*
 * Provides the form's sections for visibility, the waiting list, the sign-up questions, the
 * contact and joint communities. Apart from the waiting list, which is a plain switch, each opens
 * a screen of its own with the current values as params. The answer is an object shaped like a
 * piece of the record, so it can be merged as it comes, and the callback returns a short form of
 * it for the field.
 */
import { Text, View } from 'react-native';
import { CallbackInput, Switcher } from '@/components/form/Forms';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { ActivityParamModel } from '@/shared/api/types';
import { useActivityForm } from '../record/ActivityContext';
import { getUniteStr, getVisibilityStr } from '../record/texts';
import { Section } from './Section';

interface Props {
  editable?: boolean;
}

/**
 * The heading is left to the caller, so the section can also stand without one.
 */
export function VisibilitySection({ editable, sectionTitle }: Props & { sectionTitle?: string }) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { activityVisibilityType, activityVisibilityUser } = activityInfo;
  return (
    <Section sectionTitle={sectionTitle}>
      <CallbackInput
        label="可见成员"
        placeholder="选填"
        editable={editable}
        behavior={{
          pageName: 'ActivityVisibility',
          params: { activityVisibilityType, activityVisibilityUser },
        }}
        defalutValue={getVisibilityStr(activityVisibilityType)}
        onCallback={(
          _valid,
          visibility: Pick<ActivityParamModel, 'activityVisibilityType' | 'activityVisibilityUser'>,
        ) => {
          // The type and its users arrive and are stored together; storing the type alone would
          // leave the users of an earlier choice beside it.
          upDateActivityInfo(visibility);
          return getVisibilityStr(visibility.activityVisibilityType);
        }}
      />
    </Section>
  );
}

/**
 * Uses nothing of the form's record, so it can be drawn outside the section too.
 */
export const WaitNotes = () => (
  <View style={{ gap: px(6) }}>
    <Text style={textStyles.note}>
      开启候补：成员可加入候补排队等候，当有空位时，自动按照排队顺序加入活动。
    </Text>
    <Text style={textStyles.note}>
      关闭候补：候补在活动开始前1小时将自动关闭，也可随时通过手动关闭，报名费用将会原路返回至候补成员。
    </Text>
  </View>
);

/**
 * The notes stay in both positions of the switch, as they explain opening and closing alike.
 */
export function WaitSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  return (
    <Section intervalHeight={px(8)}>
      <Switcher
        label="活动候补"
        editable={editable}
        defalutValue={activityInfo.enableWait}
        onChange={(_valid, enableWait) => upDateActivityInfo({ enableWait })}
      />
      <WaitNotes />
    </Section>
  );
}

/**
 * The field's value is the number of questions, which format turns into words: 3 reads as 已设置3项.
 */
export function SignUpFormSection({ editable, placeholder }: Props & { placeholder: string }) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { customQuestion } = activityInfo;
  return (
    <Section sectionTitle="报名表单" dsecription="用户报名时填写">
      <CallbackInput
        label="参与者填写项"
        placeholder={placeholder}
        editable={editable}
        behavior={{ pageName: 'ActivityForm', params: { customQuestion } }}
        defalutValue={customQuestion.length}
        format={(count: number) => `已设置${count}项`}
        onCallback={(_valid, answer: Pick<ActivityParamModel, 'customQuestion'>) => {
          // The answer's list takes the place of the old one, so it has to hold all questions and
          // not just the changed ones.
          upDateActivityInfo(answer);
          return answer.customQuestion.length;
        }}
      />
    </Section>
  );
}

export function ContactSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  // The whole list goes to the contact screen and comes back, though the field shows only the
  // number of the first entry.
  const { activityConcatInformationList } = activityInfo;
  return (
    <Section name="contact" sectionTitle="联系方式" dsecription="留下你的联系方式，方便活动参与者联系">
      <CallbackInput
        label="活动联系方式"
        placeholder="请填写"
        isRequired
        editable={editable}
        behavior={{ pageName: 'ActivityContact', params: { activityConcatInformationList } }}
        defalutValue={activityConcatInformationList[0]?.concatNum}
        onCallback={(_valid, answer: Pick<ActivityParamModel, 'activityConcatInformationList'>) => {
          upDateActivityInfo(answer);
          // An answer without contacts gives an empty text, never undefined.
          return answer.activityConcatInformationList[0]?.concatNum ?? '';
        }}
      />
    </Section>
  );
}

/** Only an official community may hold an activity jointly. */
export function UniteSection({ editable }: Props) {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { community } = useCurrentCommunity();
  const { uniteCommunityInfo } = activityInfo;
  // Comes after the hooks, which must run in the same order whether or not the community is
  // official.
  if (!community.officialCommunityFlag) return null;
  return (
    <Section sectionTitle="联名设置" dsecription="联合多个圈子共同举办活动">
      <CallbackInput
        label="联名圈子"
        placeholder="选填"
        editable={editable}
        behavior={{ pageName: 'ActivityUnite', params: { uniteCommunityInfo } }}
        defalutValue={getUniteStr(activityInfo)}
        onCallback={(_valid, answer: Pick<ActivityParamModel, 'uniteCommunityInfo'>) => {
          // The flag is derived from the list at each answer, so the two change together: two
          // communities give true, an emptied list false.
          upDateActivityInfo({ ...answer, uniteActivity: answer.uniteCommunityInfo.length > 0 });
          return getUniteStr(answer);
        }}
      />
    </Section>
  );
}

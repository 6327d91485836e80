/*
 * Sets up AskEveryone for the side that runs an activity: answers are given as the organiser, and
 * only if the community is the sponsor. This page adds the label that an answer carries beside its
 * author's role and the picture for a list without questions; loading and answering are left to
 * AskEveryone.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { AskEveryone } from '@/components/posts/AskEveryone';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { type ActivityQuestionAnswer, AnswerManageType, AnswerType } from '@/shared/api/types';
import nobodyAsked from '../../../assets/mine/ta_track_empty.png';

export type Params = {
  activityId: number;
  communityId?: number;
  /** The current community organises the activity: a partner only reads. */
  isSponsor: boolean;
};

/**
 * Only these two kinds have a label. The type promises an entry for every number, but a lookup of
 * another one gives undefined, which roleOf passes on as no role.
 */
const roles: Record<number, [text: string, color: string]> = {
  [AnswerManageType.OWNER]: ['圈子主', colors.link],
  [AnswerManageType.MANAGER]: ['管理员', colors.brand],
};

/**
 * An answer that isn't the organiser's has no role, even if it carries a manageType. For an
 * organiser's answer without one, the lookup uses 0.
 */
const roleOf = ({ answerType, manageType }: ActivityQuestionAnswer) =>
  answerType === AnswerType.ORGANISER ? roles[manageType ?? 0] : undefined;

const ActiveLiseNone = () => (
  <View style={styles.none}>
    <Image source={nobodyAsked} style={styles.picture} />
    <Text style={styles.text}>暂时还没有人提问</Text>
  </View>
);

/** The questions about an activity, for those who run it. */
export default function ActivityQuestion({ route: { params } }: PageProps<Params>) {
  return (
    <View style={styles.page}>
      <Header title="问大家" />
      <AskEveryone
        activityId={params.activityId}
        answerType={AnswerType.ORGANISER}
        canAnswer={params.isSponsor}
        roleOf={roleOf}
        empty={<ActiveLiseNone />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  none: { marginTop: px(161), alignItems: 'center', gap: px(20) },
  picture: { width: px(140), height: px(140) },
  text: textStyles.hint,
});

import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FootBar } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { ImageAllListView } from '@/components/posts/DynamicCell/media';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { ApplyStatus } from '@/shared/api/types';
import { DecisionButtons } from './approvals/DecisionButtons';
import { useDecision } from './approvals/useDecision';
import { Card } from './Card';
import { PersonLine } from './PersonLine';

export type Params = { msgId: number; userId: number; index: number };

/** What somebody says who would like to follow the community. */
export default function FollowDetailPage({ route, navigation }: PageProps<Params>) {
  const { msgId, userId, index } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toastSuccess } = useToast();
  const decide = useDecision(undefined, navigation.goBack);
  const { data, hasFailed, load } = useRecord(() =>
    apiCatalogue.getFollowedDetail({ communityId, msgId, userId }),
  );

  const agree = async () => {
    const decision = { userId, communityId, isB: true, agreeFlag: true, followedFlag: false, delFlag: false };
    if (!(await decide(() => apiCatalogue.agreeFriendShipApply(decision)))) return;
    eventBus.emit('FOLLOW_JOINT', { type: ApplyStatus.AGREED, num: index });
    navigation.goBack();
    toastSuccess('同意成功');
  };

  return (
    <View style={styles.page}>
      <Header title="关注审批" />
      {hasFailed ? (
        <RecordState hasFailed load={load} />
      ) : (
        <ScrollView contentContainerStyle={styles.cards}>
          <Card>
            <PersonLine
              userAvatarUrl={data?.userAvatarUrl}
              userNick={data?.userNick}
              verified={data?.verified}
              fenloCode={data?.fenloId ?? ''}
              size={px(44)}
            />
            <View style={styles.divider} />
            <Text style={textStyles.body}>该用户申请加入你的圈子</Text>
          </Card>
          <Card>
            <Text style={styles.question}>{data?.question}</Text>
            <View style={styles.divider} />
            <Text style={textStyles.hint}>回答</Text>
            <Text style={styles.answer}>{data?.answer}</Text>
            {!!data?.file?.length && (
              <View style={styles.pictures}>
                <ImageAllListView imgList={data.file} />
              </View>
            )}
          </Card>
        </ScrollView>
      )}
      {!!data && (
        <FootBar>
          <DecisionButtons
            onRefuse={() => navigation.navigate('FollowRejectPage', { userId, index })}
            onAgree={() => void agree()}
          />
        </FootBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  cards: { padding: px(15), gap: px(12) },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: px(12), backgroundColor: colors.line },
  question: { ...textStyles.strong, lineHeight: px(20) },
  answer: { ...textStyles.body, marginTop: px(8), lineHeight: px(20) },
  pictures: { marginTop: px(12) },
});

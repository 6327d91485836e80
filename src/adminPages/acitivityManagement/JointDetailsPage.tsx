import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { Image } from '@/components/media/Image';
import { useLoadingWhile } from '@/components/overlays/useLoading';
import { FootBar } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { getImageURI_square } from '@/services/upload';
import { type ActivityListItem, ApplyStatus } from '@/shared/api/types';
import { DecisionButtons } from './approvals/DecisionButtons';
import { useDecision } from './approvals/useDecision';
import { Card } from './Card';

export type Params = { activityId: number; msgId: number; senderId: number; index: number };

const noop = () => {};

/** Another community's invitation to hold an activity jointly. */
export default function JointDetailsPage({ route, navigation }: PageProps<Params>) {
  const { activityId, msgId, senderId, index } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toastSuccess } = useToast();
  const decide = useDecision(undefined, navigation.goBack);
  const { data, isLoading, hasFailed, load } = useRecord(() => apiCatalogue.getJoinDetail({ activityId }));
  useLoadingWhile(isLoading);

  const answer = async (agreeFlag: boolean) => {
    const decision = { activityId, msgId, senderId, communityId, agreeFlag };
    const isDecided = await decide(() => apiCatalogue.getJoinDetail(decision));
    // From now on it is one of this community's activities, also when only the answer got lost.
    if (agreeFlag) eventBus.emit('RefreshActivityList');
    if (!isDecided) return;
    toastSuccess(agreeFlag ? '同意成功' : '拒绝成功');
    const type = agreeFlag ? ApplyStatus.AGREED : ApplyStatus.REFUSED;
    eventBus.emit('FOLLOW_JOINT_COSIGN', { type, num: index });
    navigation.goBack();
  };

  return (
    <View style={styles.page}>
      <Header title="联名审批" />
      {hasFailed ? (
        <RecordState hasFailed load={load} />
      ) : (
        <ScrollView contentContainerStyle={styles.cards}>
          <Card style={styles.community}>
            <Image
              source={{ uri: getImageURI_square(data?.communityProfilePictureUrl, 100) }}
              resizeMode="cover"
              style={styles.picture}
            />
            <View style={styles.texts}>
              <View style={styles.nameLine}>
                <Text numberOfLines={1} style={styles.name}>
                  {data?.communityName}
                </Text>
                <Text style={styles.tag}>圈子</Text>
              </View>
              <Text style={textStyles.note}>向你发起了联名申请</Text>
            </View>
          </Card>
          <Card>
            <ActivityCell
              type={ActivityCellType.IN_ORDER}
              activityInfo={data as ActivityListItem | undefined}
              toActivity={noop}
            />
          </Card>
          <Text style={styles.hint}>同意活动联名将成为该活动的联合举办方之一，活动将会在您的圈子下展示</Text>
        </ScrollView>
      )}
      {!!data && (
        <FootBar>
          <DecisionButtons onRefuse={() => void answer(false)} onAgree={() => void answer(true)} />
        </FootBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  cards: { padding: px(15), gap: px(12) },
  community: { flexDirection: 'row', alignItems: 'center', gap: px(10) },
  picture: { width: px(44), height: px(44), borderRadius: px(8) },
  texts: { flex: 1, gap: px(4) },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  name: { ...textStyles.heading, flexShrink: 1 },
  tag: {
    flexShrink: 0,
    paddingHorizontal: px(4),
    borderRadius: px(3),
    overflow: 'hidden',
    backgroundColor: colors.linkTint,
    fontSize: px(10),
    lineHeight: px(16),
    color: colors.link,
  },
  hint: { ...textStyles.note, lineHeight: px(18) },
});

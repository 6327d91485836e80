import { CommonActions, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Figures } from '@/components/page/Figures';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { ActivityStatus } from '@/shared/api/types';
import { Card } from '../Card';
import { MoreButton } from '../MoreButton';
import { useManagedActivity } from '../management';
import { ActivityCard } from './ActivityCard';
import { AgeChart, ApplyChart, SexChart, UnitCommunityApplyChart } from './charts';
import { ToolBar } from './ToolBar';

/** What ends an activity for the community: the organiser dissolves it, a partner leaves it. */
function EndButton() {
  const { activityInfo } = useManagedActivity();
  const navigation = useNavigation();
  const { communityId } = useCurrentCommunity();
  const { toastError } = useToast();

  const leaveJoint = async () => {
    navigation.goBack();
    const { activityId } = activityInfo;
    const reply = await apiCatalogue.cancelActivityUnit({ activityId, communityId });
    if (!isOk(reply)) toastError(reasonOf(reply));
    // Also when a colleague was quicker, or only the answer got lost.
    eventBus.emit('RefreshActivityList');
    eventBus.emit('RefreshActivityCount');
  };
  return activityInfo.isSponsor ? (
    <MoreButton label="解散活动" onPress={() => navigation.navigate('ActivityDisslove', { activityInfo })} />
  ) : (
    <MoreButton label="取消联名" onPress={() => void leaveJoint()} />
  );
}

/** The first tab of an activity's management: what it is, what can be done with it, and how it is taken up. */
export function ActivityDetail() {
  const { activityInfo, inner, state } = useManagedActivity();
  const navigation = useNavigation();
  const canEnd = inner && inner.baseInfo.activityStatus < ActivityStatus.ENDED;

  const leave = (goBack: () => void) => {
    if (navigation.canGoBack()) goBack();
    else navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'MainTab' }] }));
  };
  return (
    <View style={styles.page}>
      <Header title="活动管理" goBack={leave} rightRender={() => canEnd && <EndButton />} />
      {inner ? (
        <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          <ActivityCard {...inner} />
          <ToolBar {...inner} />
          <Card>
            <Figures
              hasLines
              items={[
                { label: '浏览人数', value: inner.summaryInfo.visitorNum },
                { label: '报名量', value: inner.summaryInfo.signUpNum },
                { label: '总收款', value: inner.summaryInfo.totalAmount },
              ]}
            />
          </Card>
          <Card title="报名情况">
            <SexChart inner={inner} />
            <AgeChart inner={inner} />
            {activityInfo.uniteActivity && activityInfo.isSponsor && (
              <UnitCommunityApplyChart inner={inner} />
            )}
          </Card>
          <ApplyChart inner={inner} />
        </ScrollView>
      ) : (
        <RecordState {...state} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { padding: px(15), gap: px(12) },
});

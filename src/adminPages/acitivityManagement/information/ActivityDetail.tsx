import { CommonActions, useNavigation } from '@react-navigation/native';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { Figures } from '@/components/page/Figures';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import { apiCatalogue, isOk } from '@/services/api';
import { ActivityStatus } from '@/services/api/types';
import { eventBus } from '@/services/eventBus';
import { Card } from '../Card';
import { useManagedActivity } from '../management';
import { ActivityCard } from './ActivityCard';
import { AgeChart, ApplyChart, SexChart, UnitCommunityApplyChart } from './charts';
import { ToolBar } from './ToolBar';

/** What ends an activity for the community: the organiser dissolves it, a partner leaves it. */
function MoreButton() {
  const { activityInfo } = useManagedActivity();
  const navigation = useNavigation();
  const { communityId } = useCurrentCommunity();
  const { actionSheetShow, actionSheetHide } = useActionSheet();

  const leaveJoint = async () => {
    navigation.goBack();
    const { activityId } = activityInfo;
    if (!isOk(await apiCatalogue.cancelActivityUnit({ activityId, communityId }))) return;
    eventBus.emit('RefreshActivityList');
    eventBus.emit('RefreshActivityCount');
  };
  const end = () => {
    actionSheetHide();
    if (activityInfo.isSponsor) navigation.navigate('ActivityDisslove', { activityInfo });
    else void leaveJoint();
  };
  const label = activityInfo.isSponsor ? '解散活动' : '取消联名';
  return (
    <Pressable
      role="button"
      aria-label="更多"
      hitSlop={px(10)}
      style={styles.more}
      onPress={() =>
        actionSheetShow({ actionItems: [{ id: 1, label, onPress: end }], onCancel: actionSheetHide })
      }
    >
      <Icon name="$icon_huodong_more" size={px(24)} />
    </Pressable>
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
      <Header title="活动管理" goBack={leave} rightRender={() => canEnd && <MoreButton />} />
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
  more: { alignSelf: 'flex-end' },
});

import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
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
import type { BannedFan } from './FanBlacklistSettingsPage';
import { WhiteCard } from './fans/WhiteCard';

export type Params = BannedFan;

/** The back end's words for a ban from the community's activities alone. */
const ACTIVITIES = '拉黑活动';

/** What somebody is barred from, and for how long. */
export default function FanBlacklistInfoPage({ navigation, route }: PageProps<Params>) {
  const { userId, userNick } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const { request } = useRequest();
  const { data: ban, ...state } = useRecord(
    () => apiCatalogue.getBlackMemberInfo({ communityId, userId }),
    toast,
  );

  const release = async () => {
    const call = () => apiCatalogue.delBlacklistMember({ communityId, userId });
    if (!(await request(call, { say: toast }))) return;
    eventBus.emit('FAN_SETTINGB');
    navigation.goBack();
  };

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="黑名单信息" />
      {ban ? (
        <View style={styles.content}>
          <WhiteCard rows={[{ label: '拉黑成员', value: userNick }]} />
          <WhiteCard
            rows={[
              { label: '拉黑权限', value: ban.blackAuthStr === ACTIVITIES ? '活动不可见' : '圈子不可见' },
              { label: '拉黑期限', value: ban.blackInfinityTime ? '永久' : '有期限' },
              ...(ban.blackInfinityTime ? [] : [{ label: '拉黑时间', value: `${ban.blackDays}天` }]),
              { label: '操作时间', value: ban.blackStartTimeStr },
            ]}
          />
          <Pressable role="button" style={styles.release} onPress={() => void release()}>
            <Text style={styles.releaseText}>取消拉黑</Text>
          </Pressable>
        </View>
      ) : (
        <RecordState {...state} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(15) },
  release: {
    height: px(50),
    borderRadius: px(10),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  releaseText: { ...textStyles.heading, color: colors.alert },
});

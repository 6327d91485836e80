import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { ApplyStatus } from '@/shared/api/types';
import { useDecision } from './approvals/useDecision';

export type Params = { userId: number; index: number };

const MOST_BYTES = 450;

/** Refuses somebody who would like to follow the community, with a reason. */
export default function FollowRejectPage({ route, navigation }: PageProps<Params>) {
  const { userId, index } = route.params;
  const { communityId } = useCurrentCommunity();
  const { toastSuccess } = useToast();
  const toList = () => navigation.navigate('ApprovalPage');
  const decide = useDecision(undefined, toList);
  const [text, setText] = useState('');
  const content = text.trim();
  const { leave } = useLeaveQuestion(content !== '');

  const refuse = async () => {
    const decision = {
      userId,
      communityId,
      isB: true,
      agreeFlag: false,
      followedFlag: false,
      delFlag: false,
    };
    if (!(await decide(() => apiCatalogue.agreeFriendShipApply({ ...decision, content })))) return;
    eventBus.emit('FOLLOW_JOINT', { type: ApplyStatus.REFUSED, num: index });
    toList();
    toastSuccess('拒绝成功');
  };

  return (
    <View style={styles.page}>
      <Header
        title="拒绝原因"
        goBack={leave}
        rightRender={() => (
          <HeaderButton disabled={!content} look={content ? 'full' : 'grey'} onPress={() => void refuse()} />
        )}
      />
      <TextInputView maxByteLen={MOST_BYTES} placeholderText="请填写拒绝原因" changeTextValue={setText} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
});

/*
 * Takes a written reason and, after a confirming dialog, asks the server to dissolve the
 * community. Control runs from the foot button to ask, from the dialog's confirm button to
 * dissolve, and from there out of the community if the request went through. Nothing else here
 * calls dissolve, so the request can't be sent without the dialog.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { useDialog } from '@/components/overlays/useDialog';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { REASON_BYTES } from '@/shared/communityRules';
import { useLeaveCommunity } from '../shell/useLeaveCommunity';

export interface Params {
  communityId: number;
}

/** Ends a community, once its owner has said why. */
export default function CommunityDissolvePage({ route }: PageProps<Params>) {
  const { communityId } = route.params;
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const leaveCommunity = useLeaveCommunity();
  // The input gets no starting text and reports through changeTextValue; this copy is what is
  // sent.
  const [reason, setReason] = useState('');
  // Spaces alone don't make leaving worth a question: two blanks trim to nothing and give false,
  // while one visible character gives true.
  const { leave } = useLeaveQuestion(reason.trim() !== '');

  const dissolve = async () => {
    // Comes before the await, so the dialog isn't left open when the request fails and the
    // function returns early.
    dialogHide();
    const call = () => apiCatalogue.dissolutionCommunity({ communityId, reason });
    // A falsy result stops here, without the success toast or the leaving, and the typed reason
    // stays in state for another try.
    if (!(await request(call, { say: toast }))) return;
    toast('解散圈子成功');
    leaveCommunity();
  };
  const ask = () => {
    if (!reason) return toast('请填写解散原因');
    dialogShow({ title: '是否确认解散圈子？', overlayClose: false, comfirm: () => void dissolve() });
  };

  return (
    <Container>
      <Header title="解散圈子" goBack={leave} />
      <View style={styles.page}>
        <View style={styles.card}>
          <Text style={styles.title}>请填写解散圈子原因</Text>
          <TextInputView
            maxByteLen={REASON_BYTES}
            placeholderText="请具体描述解散圈子的原因"
            inputStyle={styles.field}
            changeTextValue={setReason}
          />
        </View>
        <Text style={styles.warning}>
          解散后无法恢复：圈子和未结束的活动将关闭，已付的费用原路返还，成员会收到通知。
        </Text>
      </View>
      <FootBar>
        <FootButton title="确认解散" onPress={ask} />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: px(15) },
  card: { borderRadius: px(10), backgroundColor: colors.ground, overflow: 'hidden' },
  title: {
    ...textStyles.strong,
    marginHorizontal: px(15),
    paddingVertical: px(15),
    borderBottomWidth: px(0.3),
    borderColor: colors.line,
  },
  field: { padding: 0 },
  warning: { ...textStyles.note, marginTop: px(12), lineHeight: px(18), color: colors.alert },
});

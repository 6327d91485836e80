import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Textarea } from '@/components/form/Textarea';
import { useDialog } from '@/components/overlays/useDialog';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { loadPending } from '@/services/pending';
import type { ActivityManagementParams } from '@/shared/api/types';
import { Card } from './Card';

export type Params = ActivityManagementParams;

/** In bytes, as `Textarea` counts. */
const LONGEST_REASON = 600;

const DISSOLVE_REASONS = [
  { id: 1, message: '活动信息设置有误' },
  { id: 2, message: '活动人数不足' },
  { id: 3, message: '因疫情原因需延期' },
  { id: 4, message: '不想举办了/临时有事' },
  { id: 5, message: '其它原因' },
];
const OTHER = 5;

interface CheckBoxProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

const CheckBox = ({ label, isChosen, onPress }: CheckBoxProps) => (
  <Pressable role="radio" aria-checked={isChosen} style={styles.reason} onPress={onPress}>
    {isChosen ? <Icon name="$radio" size={px(15)} /> : <View style={styles.ring} />}
    <Text style={styles.reasonText}>{label}</Text>
  </Pressable>
);

/** Calls an activity off, once its organiser has said why. */
export default function ActivityDisslove({ route, navigation }: PageProps<Params>) {
  const { activityId, groupId, toppingStatus } = route.params.activityInfo;
  const { communityId } = useCurrentCommunity();
  const [chosenId, setChosenId] = useState(-1);
  const [reason, setReason] = useState('');
  const { leave } = useLeaveQuestion(chosenId === OTHER && reason.trim() !== '');
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();

  const choose = ({ id, message }: (typeof DISSOLVE_REASONS)[number]) => {
    if (id === chosenId) return;
    setChosenId(id);
    setReason(id === OTHER ? '' : message);
  };
  const dissolve = async () => {
    dialogHide();
    const body = { activityId, communityId, groupId, reason, topFlag: toppingStatus === 1 };
    const isDissolved = await request(() => apiCatalogue.dissolutionActivity(body));
    // Also when a colleague was quicker, or only the answer got lost.
    void loadPending(communityId);
    eventBus.emit('RefreshActivityList');
    // The page of the activity that is no more lies below this one.
    if (isDissolved) navigation.pop(2);
  };
  const confirm = () => {
    if (!reason.replace(/[ \r\n]/g, '')) return toast('原因不能为空哦');
    dialogShow({
      IconName: '$icon_tishi',
      title: '确认解散该活动吗？',
      titleStyle: styles.question,
      decText: '活动如涉及费用，收款将原路退还至参与者',
      comfirm: () => void dissolve(),
    });
  };
  return (
    <View style={styles.page}>
      <Header
        title="解散活动"
        goBack={leave}
        rightRender={() => <HeaderButton title="确定" onPress={confirm} />}
      />
      <FormScroll contentContainerStyle={styles.content}>
        <Card>
          <Text style={styles.title}>请选择解散活动原因</Text>
          <View role="radiogroup" style={styles.reasons}>
            {DISSOLVE_REASONS.map((entry) => (
              <CheckBox
                key={entry.id}
                label={entry.message}
                isChosen={entry.id === chosenId}
                onPress={() => choose(entry)}
              />
            ))}
          </View>
          {chosenId === OTHER && (
            <Textarea autoFocus={false} maxLength={LONGEST_REASON} value={reason} onChangeText={setReason} />
          )}
        </Card>
        <Text style={styles.note}>注：活动一经解散不可恢复，建议先联系客服沟通情况</Text>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { padding: px(15), paddingBottom: px(40) },
  title: textStyles.heading,
  reasons: { paddingVertical: px(8), flexDirection: 'row', flexWrap: 'wrap' },
  reason: { width: '50%', paddingVertical: px(10), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  reasonText: { ...textStyles.bodySmall, flexShrink: 1 },
  ring: {
    width: px(15),
    height: px(15),
    borderRadius: px(8),
    borderWidth: 1,
    borderColor: colors.textHint,
  },
  question: { fontWeight: 'bold' },
  note: { ...textStyles.note, marginTop: px(12) },
});

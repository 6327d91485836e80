import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { ParticipantType, type TicketPurchaseInfo, type UserTicketInfo } from '@/shared/api/types';
import { Card } from '../Card';

/** A free member was invited, and has filled in no form. */

interface DisplayInfoProps {
  label: string;
  value?: string | number;
  /** Makes the line a way to something. */
  onPress?: () => void;
}

function DisplayInfo({ label, value, onPress }: DisplayInfoProps) {
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} selectable={!onPress} style={styles.value}>
        {value}
      </Text>
      {onPress && <Icon name="$icon_common_back_white" size={px(14)} />}
    </>
  );
  if (!onPress) return <View style={styles.line}>{content}</View>;
  return (
    <Pressable role="button" aria-label={label} style={styles.line} onPress={onPress}>
      {content}
    </Pressable>
  );
}

const timeText = (time: string) => time.replaceAll('-', '.');

/** All that a participant has bought. */
export const SumBuyInfo = ({ info }: { info: UserTicketInfo }) => (
  <Card style={styles.lines}>
    <DisplayInfo label="总支付" value={`¥${info.totalPayment}`} />
    <DisplayInfo label="总票数" value={info.votes} />
    {info.enablePurchaseInsurance && (
      <DisplayInfo
        label="活动保险"
        value={info.activityInsurance ? `已购买${info.activityInsurance}份` : '未购买'}
      />
    )}
  </Card>
);

interface BuyInfoDetailProps {
  title: string;
  detail: TicketPurchaseInfo;
  activityId: number;
  userId: number;
  isSponsorView: boolean;
}

/** One purchase, and the way to the answers that came with it. */
export function BuyInfoDetail({ title, detail, activityId, userId, isSponsorView }: BuyInfoDetailProps) {
  const navigation = useNavigation();
  const { toast } = useToast();
  const openForm = () => {
    if (detail.participantType === ParticipantType.FREE_MEMBER) return toast('免费成员没有报名表单');
    navigation.navigate('ActivityApplyPage', { groupId: detail.groupId, activityId, userId });
  };
  return (
    <>
      <Card title={title} style={styles.titled}>
        <DisplayInfo label="购买票种" value={detail.ticketName} />
        <DisplayInfo label="购买数量" value={detail.ticketCount} />
        <DisplayInfo label="报名时间" value={timeText(detail.createTimeStr)} />
        <DisplayInfo label="邀请人" value={detail.invitedByUser} />
        <DisplayInfo label="参与者类型" value={detail.participantTypeStr} />
        {isSponsorView && <DisplayInfo label="报名来源" value={detail.invitedCommunityName} />}
      </Card>
      <Card style={styles.lines}>
        <DisplayInfo label="报名表单" onPress={openForm} />
      </Card>
    </>
  );
}

/** One place in the queue. */
export const WaitingInfo = ({ detail, sumPrice }: { detail: TicketPurchaseInfo; sumPrice: number }) => (
  <Card style={styles.lines}>
    <DisplayInfo label="候补票种" value={detail.ticketName} />
    <DisplayInfo label="候补数量" value={detail.ticketCount} />
    <DisplayInfo label="总支付" value={`¥${sumPrice}`} />
    <DisplayInfo label="加入候补时间" value={timeText(detail.createTimeStr)} />
    <DisplayInfo label="邀请人" value={detail.invitedByUser} />
  </Card>
);

const styles = StyleSheet.create({
  lines: { paddingVertical: px(8) },
  titled: { paddingBottom: px(8), gap: px(4) },
  line: { minHeight: px(38), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  label: textStyles.hint,
  value: { ...textStyles.body, flex: 1, textAlign: 'right' },
});

import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { type ActivityInnerInfo, FeeMode } from '@/shared/api/types';
import { Card } from '../Card';
import { useManagedActivity } from '../management';

const FREE_MEMBER_COLOURS = ['#000000', '#FF8D1A', '#FF8D1A', '#FF8D1A', '#FF8D1A'];
const NOT_FOR_PARTNERS = '被联名圈子不能使用该功能';

interface ToolProps {
  label: string;
  icon: IconName;
  /** Drawn for a partner, who is only told that the tool isn't for them. */
  inactiveIcon?: IconName;
  count?: number;
  onPress: () => void;
}

function Tool({ label, icon, inactiveIcon, count, onPress }: ToolProps) {
  const { isSponsor } = useManagedActivity().activityInfo;
  const isInactive = !!inactiveIcon && !isSponsor;
  return (
    <Pressable role="button" aria-label={label} style={styles.tool} onPress={onPress}>
      <Icon
        name={isInactive ? inactiveIcon : icon}
        size={px(24)}
        color={isInactive ? undefined : FREE_MEMBER_COLOURS}
      />
      <Text style={[styles.label, isInactive && styles.inactive]}>{label}</Text>
      <View style={styles.ring}>
        <CountBadge count={count} />
      </View>
    </Pressable>
  );
}

/** The ways to everything that an organiser does around an activity. */
export function ToolBar({ baseInfo, approvalMessageNum }: ActivityInnerInfo) {
  const { activityId, activityCategory, ticketId } = baseInfo;
  const { isSponsor } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const navigation = useNavigation();
  const { toast } = useToast();
  const isFree = activityCategory === FeeMode.FREE;

  const edit = () => {
    if (!isSponsor) return toast(NOT_FOR_PARTNERS);
    navigation.navigate('EditActivity', { activityId, communityId, isCreateAgain: false });
  };
  const toFreeMember = () => {
    if (!isSponsor) return toast('不能使用该功能');
    // A deposit has one kind of ticket; of several, one is chosen first.
    if (activityCategory === FeeMode.PAID) navigation.navigate('ActivityTicketsPreview', { activityId });
    else navigation.navigate('AddFreeMembers', { activityId, ticketId });
  };
  const approve = () => {
    if (isFree) return toast('免费活动无法使用');
    if (!isSponsor) return toast(NOT_FOR_PARTNERS);
    const isConditional = activityCategory === FeeMode.CONDITIONAL;
    navigation.navigate('ApprovalList', { activityId, isConditional });
  };
  return (
    <Card style={styles.row}>
      <Tool
        label="编辑活动"
        icon="$icon_bianjihuodong"
        inactiveIcon="$icon_bianjihuodong_inactive"
        onPress={edit}
      />
      {!isFree && (
        <Tool
          label="免费成员"
          icon="icon_free_member"
          inactiveIcon="icon_free_member_dis"
          onPress={toFreeMember}
        />
      )}
      <Tool
        label="问大家"
        icon="$icon_wendajia"
        onPress={() => navigation.navigate('ActivityQuestion', { activityId, communityId, isSponsor })}
      />
      <Tool
        label="活动公告"
        icon="$icon_huodonggonggao"
        onPress={() => navigation.navigate('ActivityNotice', { activityId, isSponsor })}
      />
      <Tool
        label="审批"
        icon="$icon_shenpi"
        inactiveIcon="$icon_shenpi_inactive"
        count={approvalMessageNum}
        onPress={approve}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: px(5), flexDirection: 'row', justifyContent: 'space-around' },
  tool: { flex: 1, alignItems: 'center', gap: px(8) },
  label: { fontSize: px(12), color: colors.text },
  inactive: { color: colors.groundDisabled },
  ring: {
    position: 'absolute',
    top: -px(6),
    left: '50%',
    marginLeft: px(4),
    padding: px(1),
    borderRadius: px(9),
    backgroundColor: colors.ground,
  },
});

import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { type ActivityInnerInfo, ActivityStatus, FeeMode } from '@/shared/api/types';
import { Card } from '../Card';
import { useManagedActivity } from '../management';

const FREE_MEMBER_COLOURS = ['#000000', '#FF8D1A', '#FF8D1A', '#FF8D1A', '#FF8D1A'];
const CALLED_OFF = '活动已解散';
const NOT_FOR_PARTNERS = '被联名圈子不能使用该功能';

interface ToolProps {
  label: string;
  icon: IconName;
  /** Drawn instead for whoever can't use the tool, and is only told why. */
  inactiveIcon?: IconName | false;
  count?: number;
  onPress: () => void;
}

function Tool({ label, icon, inactiveIcon, count, onPress }: ToolProps) {
  return (
    <Pressable role="button" aria-label={label} style={styles.tool} onPress={onPress}>
      <Icon
        name={inactiveIcon || icon}
        size={px(24)}
        color={inactiveIcon ? undefined : FREE_MEMBER_COLOURS}
      />
      <Text style={[styles.label, !!inactiveIcon && styles.inactive]}>{label}</Text>
      <View style={styles.ring}>
        <CountBadge count={count} />
      </View>
    </Pressable>
  );
}

/** The ways to everything that an organiser does around an activity. */
export function ToolBar({ baseInfo, approvalMessageNum }: ActivityInnerInfo) {
  const { activityId, activityCategory, activityStatus, ticketId } = baseInfo;
  const { isSponsor } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const navigation = useNavigation();
  const { toast } = useToast();
  const isFree = activityCategory === FeeMode.FREE;
  const isCalledOff = activityStatus === ActivityStatus.DISSOLVED;
  const canChange = isSponsor && !isCalledOff;

  const edit = () => {
    if (!canChange) return toast(isSponsor ? CALLED_OFF : NOT_FOR_PARTNERS);
    navigation.navigate('EditActivity', { activityId, communityId, isCreateAgain: false });
  };
  const toFreeMember = () => {
    if (!canChange) return toast(isSponsor ? CALLED_OFF : '不能使用该功能');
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
        inactiveIcon={!canChange && '$icon_bianjihuodong_inactive'}
        onPress={edit}
      />
      {!isFree && (
        <Tool
          label="免费成员"
          icon="icon_free_member"
          inactiveIcon={!canChange && 'icon_free_member_dis'}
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
        onPress={() => navigation.navigate('ActivityNotice', { activityId, isSponsor: canChange })}
      />
      <Tool
        label="审批"
        icon="$icon_shenpi"
        inactiveIcon={!isSponsor && '$icon_shenpi_inactive'}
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

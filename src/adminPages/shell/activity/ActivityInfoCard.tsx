import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Image } from '@/components/media/Image';
import { useDialog } from '@/components/overlays/useDialog';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Tap } from '@/platform/tap';
import { apiCatalogue, isOk } from '@/services/api';
import { type ActivityGroup, type ActivityGroupSession, CreateType } from '@/services/api/types';
import { getImageURI_square } from '@/services/upload';
import { SessionInfoCard } from './SessionInfoCard';

interface Props {
  data: ActivityGroup;
  isHistory: boolean;
  /** Another activity may be pinned already: there is one at most, and it stands first. */
  hasTopped: boolean;
  onSetToppting(): void;
  /** The groups of which every session shows. */
  unfolded: Set<number>;
}

/** Asks before an activity is pinned to the top of the list, or taken down from there. */
function usePinning({ data, hasTopped, onSetToppting }: Pick<Props, 'data' | 'hasTopped' | 'onSetToppting'>) {
  const { communityId } = useCurrentCommunity();
  const { dialogShow, dialogHide } = useDialog();
  const { groupId, toppingStatus } = data;

  const pin = async () => {
    dialogHide();
    const reply = await apiCatalogue.toppingActivity({ communityId, groupId, topFlag: !toppingStatus });
    if (isOk(reply)) onSetToppting();
  };
  let title = hasTopped ? '当前已有活动置顶，确定\n替换掉已置顶的活动?' : '确定要把该活动置顶?';
  if (toppingStatus) title = '确定要把该活动取消置顶?';
  return () => dialogShow({ title, confirmText: '确认', comfirm: () => void pin() });
}

/** One published activity of the community, with its sessions and what can be done with it. */
export function ActivityInfoCard({ data, isHistory, hasTopped, onSetToppting, unfolded }: Props) {
  const { activityList: sessions, groupId, activityCategory, toppingStatus, isSponsor } = data;
  const { communityId, isChecker } = useCurrentCommunity();
  const { navigate } = useNavigation();
  const askToPin = usePinning({ data, hasTopped, onSetToppting });
  const [isUnfolded, setIsUnfolded] = useState(() => unfolded.has(groupId));
  const [first] = sessions;
  const hasSeveral = sessions.length > 1;

  const toggle = () => {
    if (isUnfolded) unfolded.delete(groupId);
    else unfolded.add(groupId);
    setIsUnfolded(!isUnfolded);
  };
  const open = (session: ActivityGroupSession) => {
    const { multiStatus, uniteActivity } = data;
    const ofGroup = { activityCategory, multiStatus, toppingStatus, groupId, uniteActivity, isSponsor };
    const activityInfo = { ...session, ...ofGroup, communityId };
    navigate(isChecker ? 'CheckTicket' : 'ActivityManagement', { activityInfo });
  };
  const { activityId = 0 } = first ?? {};
  const copy = () =>
    navigate('CreateActivity', {
      createType: CreateType.AGAIN,
      activityPaymentType: activityCategory,
      activityId,
    });
  const edit = () => navigate('EditActivity', { communityId, activityId, isCreateAgain: false });

  return (
    <Tap testID="activity" style={styles.card} onPress={() => first && !hasSeveral && open(first)}>
      <View style={styles.header}>
        <Image
          source={{ uri: getImageURI_square(data.activityPosterUrl, 66) }}
          resizeMode="cover"
          style={styles.cover}
        />
        {data.uniteActivity && (
          <LinearGradient colors={gradients.brand} end={{ x: 1, y: 0 }} style={styles.joint}>
            <Text style={styles.jointText}>联名</Text>
          </LinearGradient>
        )}
        <Text numberOfLines={1} style={styles.name}>
          {data.activityName}
        </Text>
        {hasSeveral && (
          <Tap role="button" aria-expanded={isUnfolded} style={styles.toggle} onPress={toggle}>
            <Text style={styles.toggleText}>{isUnfolded ? '收起' : '展开'}</Text>
            <Icon name={isUnfolded ? '$btn_activity_putaway' : '$btn_activity_expand'} size={px(12)} />
          </Tap>
        )}
      </View>
      {(isUnfolded ? sessions : sessions.slice(0, 1)).map((session) => (
        <Tap key={session.activityId} role="button" onPress={() => open(session)}>
          <SessionInfoCard data={session} isHistory={isHistory} />
        </Tap>
      ))}
      {!isChecker && isSponsor && (
        <View style={styles.actions}>
          {!isHistory && (
            <Button
              title={toppingStatus ? '取消置顶' : '置顶活动'}
              look="quiet"
              containerStyle={[styles.action, toppingStatus ? styles.unpin : styles.plain]}
              textStyle={[styles.actionText, !!toppingStatus && styles.unpinText]}
              onPress={askToPin}
            />
          )}
          <Button
            title="再次创办"
            look="quiet"
            containerStyle={[styles.action, styles.plain]}
            textStyle={styles.actionText}
            onPress={copy}
          />
          {!isHistory && (
            <Button
              title="编辑活动"
              look="outlined"
              containerStyle={styles.action}
              textStyle={[styles.actionText, styles.editText]}
              onPress={edit}
            />
          )}
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: px(15),
    marginBottom: px(10),
    padding: px(12),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  header: { height: px(24), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  cover: { width: px(22), height: px(22), borderRadius: px(4), overflow: 'hidden' },
  joint: { paddingHorizontal: px(4), borderRadius: px(3) },
  jointText: { fontSize: px(10), lineHeight: px(16), fontWeight: 'bold', color: colors.textOnDark },
  name: { ...textStyles.title, flex: 1, lineHeight: px(24) },
  toggle: { height: px(24), flexDirection: 'row', alignItems: 'center', gap: px(3) },
  toggleText: textStyles.note,
  actions: { marginTop: px(12), flexDirection: 'row', justifyContent: 'flex-end', gap: px(10) },
  action: { width: px(78), height: px(30) },
  plain: { borderWidth: 1, borderColor: colors.line, backgroundColor: colors.ground },
  unpin: { borderWidth: 1, borderColor: colors.alert, backgroundColor: colors.ground },
  actionText: { fontSize: px(12), fontWeight: '400', color: colors.text },
  unpinText: { color: colors.alert },
  editText: { color: colors.brand },
});

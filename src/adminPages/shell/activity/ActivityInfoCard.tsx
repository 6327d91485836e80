import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { Tap } from '@/platform/tap';
import { getImageURI_square } from '@/services/upload';
import type { ActivityGroup } from '@/shared/api/types';
import { SESSION_HEIGHT, SessionInfoCard } from './SessionInfoCard';
import type { CardActions } from './useCardActions';

interface Props {
  data: ActivityGroup;
  /** Every session shows, not only the first. */
  isUnfolded: boolean;
  isHistory: boolean;
  isChecker: boolean;
  actions: CardActions;
  onToggle(groupId: number): void;
}

const PADDING = px(12);
const HEADER = px(24);
const ACTIONS = px(30);
const GAP = px(10);

const shownSessions = ({ activityList }: ActivityGroup, isUnfolded: boolean) =>
  isUnfolded ? activityList : activityList.slice(0, 1);

/** With the gap to the next card. Known beforehand, a card needn't be measured while the list scrolls. */
export function cardHeight(card: ActivityGroup, isUnfolded: boolean, isChecker: boolean) {
  const sessions = shownSessions(card, isUnfolded).length * (GAP + SESSION_HEIGHT);
  const actions = hasActions(card, isChecker) ? PADDING + ACTIONS : 0;
  return PADDING + HEADER + sessions + actions + PADDING + GAP;
}

/** Partners look on, and ticket checkers only check tickets. */
const hasActions = ({ isSponsor }: ActivityGroup, isChecker: boolean) => isSponsor && !isChecker;

/** As plain as can be: a list holds hundreds of them. */
const Action = ({ title, color, onPress }: { title: string; color?: string; onPress(): void }) => (
  <Tap role="button" style={[styles.action, !!color && { borderColor: color }]} onPress={onPress}>
    <Text style={[styles.actionText, !!color && { color }]}>{title}</Text>
  </Tap>
);

/** One published activity of the community, with its sessions and what can be done with it. */
export const ActivityInfoCard = memo(function ActivityInfoCard({
  data,
  isUnfolded,
  isHistory,
  isChecker,
  actions,
  onToggle,
}: Props) {
  const { activityList: sessions, groupId, toppingStatus } = data;
  const [first] = sessions;
  const hasSeveral = sessions.length > 1;

  return (
    <Tap
      testID="activity"
      style={styles.card}
      onPress={() => first && !hasSeveral && actions.open(data, first)}
    >
      <View style={styles.header}>
        <Picture source={{ uri: getImageURI_square(data.activityPosterUrl, 66) }} style={styles.cover} />
        {data.uniteActivity && (
          <LinearGradient colors={gradients.brand} end={{ x: 1, y: 0 }} style={styles.joint}>
            <Text style={styles.jointText}>联名</Text>
          </LinearGradient>
        )}
        <Text numberOfLines={1} style={styles.name}>
          {data.activityName}
        </Text>
        {hasSeveral && (
          <Tap
            role="button"
            aria-expanded={isUnfolded}
            style={styles.toggle}
            onPress={() => onToggle(groupId)}
          >
            <Text style={styles.toggleText}>{isUnfolded ? '收起' : '展开'}</Text>
            <Icon name={isUnfolded ? '$btn_activity_putaway' : '$btn_activity_expand'} size={px(12)} />
          </Tap>
        )}
      </View>
      {shownSessions(data, isUnfolded).map((session) => (
        <Tap key={session.activityId} role="button" onPress={() => actions.open(data, session)}>
          <SessionInfoCard data={session} isHistory={isHistory} />
        </Tap>
      ))}
      {hasActions(data, isChecker) && (
        <View style={styles.actions}>
          {!isHistory && (
            <Action
              title={toppingStatus ? '取消置顶' : '置顶活动'}
              color={toppingStatus ? colors.alert : undefined}
              onPress={() => actions.askToPin(data)}
            />
          )}
          <Action title="再次创办" onPress={() => actions.copy(data)} />
          {!isHistory && <Action title="编辑活动" color={colors.brand} onPress={() => actions.edit(data)} />}
        </View>
      )}
    </Tap>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: px(15),
    marginBottom: GAP,
    padding: PADDING,
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  header: { height: HEADER, flexDirection: 'row', alignItems: 'center', gap: px(6) },
  cover: { width: px(22), height: px(22), borderRadius: px(4), backgroundColor: colors.groundPicture },
  joint: { paddingHorizontal: px(4), borderRadius: px(3) },
  jointText: { fontSize: px(10), lineHeight: px(16), fontWeight: 'bold', color: colors.textOnDark },
  name: { ...textStyles.title, flex: 1, lineHeight: px(24) },
  toggle: { height: px(24), flexDirection: 'row', alignItems: 'center', gap: px(3) },
  toggleText: textStyles.note,
  actions: { marginTop: PADDING, flexDirection: 'row', justifyContent: 'flex-end', gap: px(10) },
  action: {
    width: px(78),
    height: ACTIONS,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: ACTIONS / 2,
  },
  actionText: { fontSize: px(12), color: colors.text },
});

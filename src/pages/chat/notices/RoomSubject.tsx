/*
 * Shows the activity or community that a page of notices is about, and opens it when pressed. The
 * data is a notice, reshaped by casts into what the two cells take, so the compiler does not
 * report a field that a cell needs and the notice lacks.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { CommunityCellCommon } from '@/components/cells/CommunityCell';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { ActivityListItem, CommunityRow, SysNotify } from '@/shared/api/types';

interface Props {
  /** Empty until the first notice has come. */
  subject: Partial<SysNotify>;
  isCommunity: boolean;
}

/**
 * Given to both press handlers, so activity and community share one pause.
 */
const PRESS_PAUSE_MS = 500;

/** The activity or the community that the notices below are about. */
export function RoomSubject({ subject, isCommunity }: Props) {
  const navigation = useNavigation();
  const { activityId, communityId, isMultiple } = subject;
  // Does nothing while the subject is still empty. Push adds a new screen even if an ActivityHome
  // is already in the stack.
  const openActivity = useSinglePress(() => {
    if (!activityId) return;
    navigation.dispatch(StackActions.push('ActivityHome', { activityId, communityId, isMultiple }));
  }, PRESS_PAUSE_MS);

  const openCommunity = useSinglePress(() => {
    if (communityId) navigation.navigate('Community', { communityId });
  }, PRESS_PAUSE_MS);

  // The branch has to stay below the hooks, which must run in the same order on every render. The
  // zeros come before the spread, so they only fill gaps: a subject with memberNumber 8 shows 8,
  // an empty one 0.
  if (isCommunity)
    return (
      <View style={styles.community}>
        <CommunityCellCommon
          communityInfo={{ activityNum: 0, memberNumber: 0, ...subject } as CommunityRow}
          communityTitleSytle={styles.communityTexts}
          toCommunity={openCommunity}
        />
      </View>
    );
  return (
    <View style={styles.activity}>
      <ActivityCell
        type={ActivityCellType.IN_ORDER}
        activityInfo={subject as ActivityListItem}
        toActivity={openActivity}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  community: {
    height: px(93),
    marginBottom: px(15),
    paddingHorizontal: px(15),
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  communityTexts: { top: px(11) },
  activity: {
    height: px(128),
    marginBottom: px(15),
    paddingHorizontal: px(15),
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
});

import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SessionChips } from '@/components/cells/SessionChips';
import { TopTabBar, type TopTabBarHandle } from '@/components/page/TopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { ActivityMultipleTab } from '@/shared/api/types';

interface Props {
  groups: ActivityMultipleTab[];
  /** The session whose bill is shown. */
  activityId: number;
  toggleActivity: (activityId: number) => void;
}

/** The sessions of an activity by their cities, to choose whose bill is shown. */
export function ScreeningsSelection({ groups, activityId, toggleActivity }: Props) {
  const own = groups.findIndex(({ activityMultipleTimes }) =>
    activityMultipleTimes.some((session) => Number(session.activityId) === Number(activityId)),
  );
  const [chosen, setChosen] = useState<number>();
  const strip = useRef<TopTabBarHandle>(null);
  const city = chosen ?? Math.max(0, own);

  useEffect(() => {
    if (own > 0) strip.current?.setTab(own, true);
  }, [own]);

  return (
    <View style={styles.card}>
      {groups.length > 1 && (
        <TopTabBar
          ref={strip}
          tabs={groups.map(({ activityMeetCity }) => activityMeetCity)}
          selectTabBar={setChosen}
          spaceSize={px(30)}
          activeLabel={textStyles.strong}
          inactiveLabel={styles.city}
          lineWidth={px(14)}
          lineHeight={px(3)}
          lineBottomHeight={px(4)}
        />
      )}
      <SessionChips
        sessions={groups[city]?.activityMultipleTimes}
        activityId={activityId}
        onChoose={toggleActivity}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: px(15), gap: px(4), borderRadius: px(10), backgroundColor: colors.ground },
  city: { fontSize: px(14), color: '#B0B0B0' },
});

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
  const [chosen, setChosen] = useState('');
  const strip = useRef<TopTabBarHandle>(null);
  const cities = groups.map(({ activityMeetCity }) => activityMeetCity);
  const chosenPlace = cities.indexOf(chosen);
  const city = Math.max(0, chosenPlace < 0 ? own : chosenPlace);

  useEffect(() => strip.current?.setTab(city, true), [city]);

  return (
    <View style={styles.card}>
      {groups.length > 1 && (
        <TopTabBar
          ref={strip}
          tabs={cities}
          selectTabBar={(index) => setChosen(cities[index] ?? '')}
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

import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SessionChips } from '@/components/cells/SessionChips';
import { TopTabBar, type TopTabBarHandle } from '@/components/page/TopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useActivityHome } from '../context';

const CITY_DELAY_MS = 500;

/** The sessions of an activity: a tab for each city, a chip for each session. */
export function ActivityMultiple() {
  const { multiple, activityId, selectMultipleActivity } = useActivityHome();
  const [city, setCity] = useState(0);
  const strip = useRef<TopTabBarHandle>(null);
  const hasCities = multiple.length > 1;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new list looks for the city of the session shown.
  useEffect(() => {
    const place = multiple.findIndex(({ activityMultipleTimes }) =>
      activityMultipleTimes.some((session) => Number(session.activityId) === Number(activityId)),
    );
    if (place < 0) return;
    const timer = setTimeout(() => {
      setCity(place);
      strip.current?.setTab(place, true);
    }, CITY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [multiple]);

  const chooseCity = (index: number) => {
    setCity(index);
    const [first] = multiple[index]?.activityMultipleTimes ?? [];
    if (first) void selectMultipleActivity(first.activityId);
  };

  return (
    <View style={[styles.box, hasCities && styles.withCities]}>
      {hasCities && (
        <TopTabBar
          ref={strip}
          tabs={multiple.map(({ activityMeetCity }) => activityMeetCity)}
          selectTabBar={chooseCity}
          spaceSize={px(30)}
          activeLabel={styles.activeCity}
          inactiveLabel={styles.city}
          lineWidth={px(14)}
          lineHeight={px(3)}
          lineBottomHeight={px(4)}
        />
      )}
      <SessionChips
        isOnDark
        sessions={multiple[city]?.activityMultipleTimes}
        activityId={activityId}
        onChoose={(session) => void selectMultipleActivity(session)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: px(8), marginTop: px(18), marginBottom: px(20) },
  withCities: { marginTop: px(20) },
  activeCity: { fontSize: px(14), color: colors.textOnDark },
  city: { fontSize: px(14) },
});

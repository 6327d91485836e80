import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { TopTabBar, type TopTabBarHandle } from '@/components/page/TopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { ActivityStatus } from '@/services/api/types';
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
      <SidewaysScroll contentContainerStyle={styles.chips}>
        {multiple[city]?.activityMultipleTimes.map((session) => {
          const isShown = session.activityId === activityId;
          const isEnded = session.activityStatus === ActivityStatus.ENDED;
          return (
            <Pressable
              key={session.activityId}
              role="button"
              aria-pressed={isShown}
              style={[styles.chip, isShown && styles.shownChip]}
              onPress={() => void selectMultipleActivity(session.activityId)}
            >
              <Text
                numberOfLines={1}
                style={[styles.date, isEnded && styles.ended, isShown && styles.shownDate]}
              >
                {session.activityDateStr}
              </Text>
              <Text numberOfLines={1} style={[styles.time, isShown && styles.shownTime]}>
                {session.activityTimeStr}
              </Text>
            </Pressable>
          );
        })}
      </SidewaysScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: px(10), marginBottom: px(20) },
  withCities: { marginTop: px(20) },
  activeCity: { fontSize: px(14), color: colors.textOnDark },
  city: { fontSize: px(14) },
  chips: { gap: px(10), paddingTop: px(8) },
  chip: {
    width: px(76),
    height: px(47),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderRadius: px(5),
    borderWidth: 1,
    borderColor: '#C9C9C9',
  },
  shownChip: { borderColor: colors.brand, backgroundColor: 'rgba(255, 141, 26, 0.1)' },
  date: { fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
  ended: { color: colors.textMuted },
  shownDate: { color: colors.brand },
  time: { fontSize: px(10), color: colors.textMuted },
  shownTime: { color: 'rgba(255, 141, 26, 0.6)' },
});

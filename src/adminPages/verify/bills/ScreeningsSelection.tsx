import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { TopTabBar, type TopTabBarHandle } from '@/components/page/TopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { type ActivityMultipleTab, ActivityStatus } from '@/services/api/types';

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
      <SidewaysScroll contentContainerStyle={styles.sessions}>
        {groups[city]?.activityMultipleTimes.map((session) => {
          const isShown = Number(session.activityId) === Number(activityId);
          const isEnded = session.activityStatus === ActivityStatus.ENDED;
          return (
            <Pressable
              key={session.activityId}
              role="button"
              aria-pressed={isShown}
              style={[styles.session, isShown && styles.shown]}
              onPress={() => toggleActivity(session.activityId)}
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
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  city: { fontSize: px(14), color: '#B0B0B0' },
  sessions: { gap: px(10), paddingTop: px(4) },
  session: {
    width: px(76),
    height: px(47),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderRadius: px(5),
    backgroundColor: colors.groundBox,
  },
  shown: { backgroundColor: colors.brandTint },
  date: { fontSize: px(12), fontWeight: 'bold', color: colors.text },
  ended: { color: colors.textMuted },
  shownDate: { color: colors.brand },
  time: { fontSize: px(10), color: colors.textMuted },
  shownTime: { color: 'rgba(255, 141, 26, 0.6)' },
});

/*
 * Draws a chip for each session in a row that scrolls sideways. The owner holds the choice: a
 * press only reports the session's id through onChoose, and the mark moves when a new activityId
 * comes back.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { type ActivityMultipleTab, ActivityStatus } from '@/shared/api/types';

interface Props {
  sessions?: ActivityMultipleTab['activityMultipleTimes'];
  /** The session that is shown. */
  activityId: number;
  /**
   * Called for the shown chip as well, when it is pressed again.
   */
  onChoose: (activityId: number) => void;
  isOnDark?: boolean;
}

/** An activity's sessions side by side, to choose the one that is shown. */
export const SessionChips = ({ sessions = [], activityId, onChoose, isOnDark = false }: Props) => (
  <SidewaysScroll contentContainerStyle={styles.chips}>
    {sessions.map((session) => {
      // Number on both sides lets an id that arrives as the string "12" match 12.
      const isShown = Number(session.activityId) === Number(activityId);
      const isEnded = session.activityStatus === ActivityStatus.ENDED;
      // Later styles win, so their order ranks the states: ended overrides the light text used on
      // dark grounds, and shown overrides both. An ended session that is shown has its date in the
      // brand colour.
      return (
        <Pressable
          key={session.activityId}
          role="button"
          aria-pressed={isShown}
          style={[styles.chip, isOnDark && styles.framed, isShown && styles.shown]}
          onPress={() => onChoose(session.activityId)}
        >
          <Text
            numberOfLines={1}
            style={[
              styles.date,
              isOnDark && styles.light,
              isEnded && styles.ended,
              isShown && styles.shownDate,
            ]}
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
);

/**
 * shown sets no border width, so its brand-coloured border appears only together with framed;
 * otherwise the tint and the text colours mark the chip.
 */
const styles = StyleSheet.create({
  chips: { gap: px(10) },
  chip: {
    width: px(76),
    height: px(47),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderRadius: px(5),
    backgroundColor: colors.groundBox,
  },
  framed: { borderWidth: 1, borderColor: '#C9C9C9', backgroundColor: 'transparent' },
  shown: { borderColor: colors.brand, backgroundColor: 'rgba(255, 141, 26, 0.1)' },
  date: { fontSize: px(12), fontWeight: 'bold', color: colors.text },
  light: { color: colors.textOnDark },
  ended: { color: colors.textMuted },
  shownDate: { color: colors.brand },
  time: { fontSize: px(10), color: colors.textMuted },
  shownTime: { color: 'rgba(255, 141, 26, 0.6)' },
});

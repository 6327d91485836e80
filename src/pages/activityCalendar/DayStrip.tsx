/*
 * Draws a row of days as a radio group and, under it, a button for other dates. It keeps no state:
 * the parent passes the days and the choice, and hears of presses through choose and showMore. The
 * one string in chosen serves both parts: a day equal to it is highlighted, and when no day is,
 * the string is split at its commas and its days are named on the button.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { dayName } from '@/components/form/MarkedDays';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import type { getLast7Days } from '@/services/chat/chatTime';

/**
 * Derived from getLast7Days, so a change to what that returns shows up here as a type error.
 */
type Day = ReturnType<typeof getLast7Days>[number];

interface Props {
  /**
   * The first one is labelled "今" whatever its date says, so today has to lead the list.
   */
  days: Day[];
  /** "YYYY-MM-DD"; several days have a comma between them. */
  chosen: string;
  choose: (day: Day) => void;
  showMore: () => void;
}

/** Today and the six days after it, and the way to later ones. */
export const DayStrip = ({ days, chosen, choose, showMore }: Props) => (
  <View style={styles.band}>
    <View role="radiogroup" aria-label="日期" style={styles.days}>
      {days.map((day, index) => {
        // Compares with the whole string, so a list of several days checks no radio, even if one
        // of them is in the strip. "2099-01-05,2099-02-06" is equal to neither of its parts, and
        // the button names both.
        const isChosen = day.dateStr === chosen;
        // False for the other days; React Native skips a false entry in a style array.
        const text = isChosen && styles.chosenText;
        return (
          <Pressable
            key={day.dateStr}
            role="radio"
            aria-label={`${day.month}月${day.day}日`}
            aria-checked={isChosen}
            onPress={() => choose(day)}
          >
            <LinearGradient
              colors={isChosen ? [colors.brand, colors.brandSoft] : [colors.ground, colors.ground]}
              style={[styles.day, isChosen && styles.chosen]}
            >
              <Text style={[styles.week, text]}>{day.week}</Text>
              <Text style={[styles.number, text]}>{index === 0 ? '今' : day.day}</Text>
            </LinearGradient>
          </Pressable>
        );
      })}
    </View>
    <Pressable role="button" style={styles.more} onPress={showMore}>
      <Text style={styles.moreText}>
        更多日期
        {!days.some(({ dateStr }) => dateStr === chosen) && (
          <Text style={styles.otherDays}>：{chosen.split(',').map(dayName).join('、')}</Text>
        )}
      </Text>
      <Icon name="$icon_common_jiantou_black" size={px(10)} />
    </Pressable>
  </View>
);

/**
 * A chosen day keeps its border and just turns it transparent. Without the border its content
 * would get more room and the look would jump when the choice moves.
 */
const styles = StyleSheet.create({
  band: { marginBottom: px(10), paddingVertical: px(12), backgroundColor: colors.ground },
  days: { paddingHorizontal: px(15), flexDirection: 'row', justifyContent: 'space-between' },
  day: {
    width: px(42),
    height: px(60),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(4),
    borderWidth: px(1),
    borderColor: colors.line,
    borderRadius: px(8),
  },
  chosen: { borderColor: 'transparent' },
  week: { ...textStyles.tiny, lineHeight: px(16) },
  number: { ...textStyles.title, lineHeight: px(22) },
  chosenText: { color: colors.textOnDark },
  more: {
    alignSelf: 'center',
    minHeight: px(26),
    marginTop: px(12),
    marginHorizontal: px(15),
    paddingVertical: px(4),
    paddingHorizontal: px(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    borderRadius: px(13),
    backgroundColor: colors.groundBox,
  },
  moreText: { ...textStyles.note, flexShrink: 1, color: colors.text },
  otherDays: { color: colors.brand },
});

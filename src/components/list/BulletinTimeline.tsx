/*
 * Sorts announcements by day and draws them as a timeline, with today's heading set apart by icon
 * and colour. `groupsOf` prepares the groups that the component expects: none is empty, and all
 * entries of one share an `updateDateStr`. The component relies on both, since it takes a group's
 * heading and key from its first entry.
 */
import dayjs from 'dayjs';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { ActivityBulletin } from '@/shared/api/types';

/** The days of a mixed list of days and announcements, each with its own. A day without any is left out. */
export function groupsOf(list: readonly (string | ActivityBulletin)[]): ActivityBulletin[][] {
  // The plain strings alone decide which days appear and in what order, so an announcement whose
  // day isn't among them is dropped. Each day should be listed once, as a second mention would
  // repeat its group.
  const days = list.filter((entry) => typeof entry === 'string');
  // An announcement is matched by its date, not by where it stands: from day A, day B and one
  // announcement of B, the result is a single group, B's. Within a day the order of the list is
  // kept.
  const all = list.filter((entry) => typeof entry !== 'string');
  return days
    .map((day) => all.filter(({ updateDateStr }) => updateDateStr === day))
    .filter((group) => group.length > 0);
}

interface Props {
  groups: ActivityBulletin[][];
  /** For whoever may take an announcement back. */
  onDelete?: (bulletin: ActivityBulletin) => void;
}

/** What the organiser of an activity has announced, day by day. */
export function BulletinTimeline({ groups, onDelete }: Props) {
  // Compared as text with `updateDateStr`, so the two must have the same format, zeros included;
  // otherwise no day counts as today. It is worked out at each render by the device's clock.
  const today = dayjs().format('YYYY/MM/DD');
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {groups.map((group, i) => {
        const day = group[0]?.updateDateStr;
        const isToday = day === today;
        return (
          <View key={day}>
            <View style={styles.titleLine}>
              <Icon name={isToday ? '$icon_huodong' : '$icon_huodong_before'} size={px(16)} />
              <Text style={[styles.day, isToday && styles.today]}>{day}</Text>
            </View>
            <View style={[styles.cards, i < groups.length - 1 && styles.joined]}>
              {group.map((bulletin) => (
                <View key={bulletin.rowId} style={styles.card}>
                  <Text style={styles.text}>{bulletin.activityBulletinContent}</Text>
                  <View style={styles.foot}>
                    <Text style={styles.time}>{bulletin.updateTimeStr} 更新</Text>
                    {onDelete && (
                      <Pressable role="button" hitSlop={px(10)} onPress={() => onDelete(bulletin)}>
                        <Text style={styles.delete}>删除</Text>
                      </Pressable>
                    )}
                  </View>
                </View>
              ))}
            </View>
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * `joined` only colours a border that each group already has. The last one keeps it transparent,
 * so its cards stay in line with the others: of three groups, the first two show the line.
 */
const styles = StyleSheet.create({
  content: { padding: px(20) },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  day: { fontSize: px(18), fontWeight: 'bold', color: colors.textHint },
  today: { color: colors.text },
  cards: {
    marginLeft: px(8),
    paddingTop: px(12),
    paddingBottom: px(18),
    paddingLeft: px(14),
    gap: px(12),
    borderLeftWidth: 0.5,
    borderColor: 'transparent',
  },
  joined: { borderColor: '#C7C7C7' },
  card: {
    maxWidth: px(313),
    padding: px(15),
    gap: px(8),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  text: { ...textStyles.body, lineHeight: px(21) },
  foot: { flexDirection: 'row', justifyContent: 'space-between' },
  time: textStyles.note,
  delete: { fontSize: px(12), color: colors.link },
});

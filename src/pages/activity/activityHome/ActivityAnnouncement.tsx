import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ActivityBulletin } from '@/services/api/types';

export type Params = { activityId: number };

/** The days of a mixed list of days and announcements, each with its own. A day without any is left out. */
export function groupsOf(list: readonly (string | ActivityBulletin)[]): ActivityBulletin[][] {
  const days = list.filter((entry) => typeof entry === 'string');
  const all = list.filter((entry) => typeof entry !== 'string');
  return days
    .map((day) => all.filter(({ updateDateStr }) => updateDateStr === day))
    .filter((group) => group.length > 0);
}

/** What the organiser has announced, day by day. */
export default function ActivityAnnouncement({ route }: PageProps<Params>) {
  const { activityId } = route.params;
  const { request } = useRequest();
  const [groups, setGroups] = useState<ActivityBulletin[][]>([]);
  const [hasFailed, setHasFailed] = useState(false);
  const today = dayjs().format('YYYY/MM/DD');

  const load = async () => {
    const reply = await request(() => apiCatalogue.getActivityBulletinList({ activityId }));
    setGroups(groupsOf(reply?.data ?? []));
    setHasFailed(!reply);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => void load(), []);

  return (
    <View style={styles.page}>
      <Header title="活动公告" />
      {hasFailed ? (
        <LoadFailed style={styles.failed} onRetry={() => void load()} />
      ) : (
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
                  {group.map(({ rowId, activityBulletinContent, updateTimeStr }) => (
                    <View key={rowId} style={styles.card}>
                      <Text style={styles.text}>{activityBulletinContent}</Text>
                      <Text style={styles.time}>{updateTimeStr} 更新</Text>
                    </View>
                  ))}
                </View>
              </View>
            );
          })}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  failed: { flex: 1 },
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
  time: textStyles.note,
});

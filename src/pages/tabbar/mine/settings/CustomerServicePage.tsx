/*
 * Loads the question types once on mount and gives each one a tab, whose screen fetches its own
 * questions from the `issueTypeId` it receives. Two states carry the outcome: a good reply fills
 * `types`, and a failed one sets `hasFailed`, which shows the retry view. While the first load
 * runs neither is set, so the middle stays empty between the header and the help bar. The help bar
 * doesn't depend on either state, so a person can be reached even when no types come.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { TopTabs } from '@/navigation/TopTabs';
import { apiCatalogue, isOk } from '@/services/api';
import type { IssueTypeVO } from '@/shared/api/types';
import { HelpBar } from './HelpBar';
import { QuestionScreen } from './QuestionScreen';

export type Params = undefined;

/**
 * Shared by the card, the navigator's initial layout and the tabs, which split it evenly: with
 * three types each tab is a third of px(345) wide. The division happens only where `types.length >
 * 0`, so it can't divide by zero.
 */
const CARD_WIDTH = px(345);

/** Common questions by their type, and the way to a person who answers others. */
export default function CustomerServicePage() {
  const [types, setTypes] = useState<IssueTypeVO[]>([]);
  const [hasFailed, setHasFailed] = useState(false);
  const { toast } = useToast();

  // useMemoizedFn keeps the same function over all renders, so the effect that depends on it runs
  // on mount only, and a retry calls the very same load.
  const load = useMemoizedFn(async () => {
    // Takes the retry view away while a new attempt runs.
    setHasFailed(false);
    const reply = await apiCatalogue.getIssueTypeVOList();
    // A good reply with an empty list is no failure: neither the tabs nor the retry view appear
    // then.
    if (isOk(reply)) return setTypes(reply.data);
    setHasFailed(true);
    // Without a reply there is no message to show, and the retry view alone tells of the failure.
    if (reply) toast(reply.msg);
  });
  useEffect(() => void load(), [load]);

  return (
    <View style={styles.page}>
      <Header title="帮助中心" />
      <View style={styles.content}>
        {hasFailed && <LoadFailed style={styles.failed} onRetry={() => void load()} />}
        {types.length > 0 && (
          <View style={styles.card}>
            <TopTabs.Navigator
              initialLayout={{ width: CARD_WIDTH }}
              screenOptions={{ lazy: true, sceneStyle: styles.scene }}
              tabBar={(props) => (
                <NavigationTopTabBar
                  tabBarProps={props}
                  activeLabel={styles.active}
                  inactiveLabel={styles.inactive}
                  tabBarItemStyle={[styles.tab, { width: CARD_WIDTH / types.length }]}
                  tabBarCaontainerStyle={styles.bar}
                  indicatorStyle={styles.indicator}
                />
              )}
            >
              {types.map(({ issueTypeId, issueType }) => (
                <TopTabs.Screen
                  key={issueTypeId}
                  // Two types may have the same title.
                  name={String(issueTypeId)}
                  component={QuestionScreen as never}
                  initialParams={{ issueTypeId }}
                  options={{ tabBarLabel: issueType }}
                />
              ))}
            </TopTabs.Navigator>
          </View>
        )}
      </View>
      <HelpBar fromScene="帮助中心" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1 },
  failed: { flex: 1 },
  card: {
    flex: 1,
    width: CARD_WIDTH,
    marginVertical: px(15),
    alignSelf: 'center',
    borderRadius: px(10),
    backgroundColor: colors.ground,
    overflow: 'hidden',
  },
  scene: { backgroundColor: colors.ground },
  bar: { height: px(48), backgroundColor: colors.ground },
  tab: { height: px(48) },
  active: { fontSize: px(16), fontWeight: 'bold', color: colors.text },
  inactive: { fontSize: px(14), color: colors.textMuted },
  indicator: { width: px(18), height: px(3), backgroundColor: colors.text },
});

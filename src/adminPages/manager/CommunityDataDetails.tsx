/*
 * Shows the manager three sets of figures for the current community: today's, the trends and the
 * running totals. Three queries load on their own, and if one of them has failed the whole page
 * gives way to a retry view. Otherwise the answers go through the figure helpers into the cards.
 * The trend charts sit in tabs, and the range chosen for each is held in this component, because
 * the switch is drawn in the tab bar while the chart that obeys it is drawn in the screen.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Container } from '@/components/page/Container';
import { Figures } from '@/components/page/Figures';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { TopTabs } from '@/navigation/TopTabs';
import { apiCatalogue } from '@/services/api';
import { adaptiveFont, communityFigures, salesFigures, todayFigures } from './data/figures';
import { TodayFigures } from './data/TodayFigures';
import { type Range, TrendChart } from './data/TrendChart';
import { type TrendName, trends } from './data/trends';

/**
 * The page takes nothing from its route: the community comes from useCurrentCommunity.
 */
export type Params = undefined;

/**
 * One list feeds both the screens and the lookup by props.state.index, so the index of the open
 * tab finds the name of its chart. Two lists in different orders would put the switch of one chart
 * over another.
 */
const names = Object.keys(trends) as TrendName[];
/**
 * The range of a chart that hasn't been switched yet. As a single shared object it keeps its
 * identity between renders, so an untouched chart gets the same range prop each time.
 */
const daily: Range = { isYear: false };
const rangeLabels = [
  { isYear: false, label: '7日数据' },
  { isYear: true, label: '自然月' },
];

/** What the community has come to: today, in its trends and altogether. */
export default function CommunityDataDetails() {
  const { communityId } = useCurrentCommunity();
  const today = useRecord(() => apiCatalogue.queryTodayData({ communityId }));
  const community = useRecord(() => apiCatalogue.queryCommunityData({ communityId }));
  const sales = useRecord(() => apiCatalogue.querySalesData({ communityId }));
  // Keeps the whole records rather than a flag, since the retry calls load on just these. If only
  // sales failed, the other two queries aren't sent again.
  const failed = [today, community, sales].filter(({ hasFailed }) => hasFailed);
  // Holds only the charts that were switched; a missing name means daily. Pressing 自然月 on
  // SalesChart gives { SalesChart: { isYear: true } }, and the other charts stay on seven days.
  // The update spreads the known ranges first, so switching one chart doesn't reset another.
  const [ranges, setRanges] = useState<Partial<Record<TrendName, Range>>>({});

  /** Each chart has a range of its own. */
  const rangeSwitch = (name: TrendName) => (
    <View role="radiogroup" aria-label="时间范围" style={styles.switch}>
      {rangeLabels.map(({ isYear, label }) => {
        // For a chart without an entry this compares false with each label's isYear, so 7日数据 is
        // the one checked.
        const isChosen = (ranges[name] ?? daily).isYear === isYear;
        return (
          <Pressable
            key={label}
            role="radio"
            aria-checked={isChosen}
            hitSlop={8}
            style={isYear && styles.second}
            onPress={() => setRanges((known) => ({ ...known, [name]: { isYear } }))}
          >
            <Text style={[styles.range, isChosen && styles.chosen]}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );

  // Zeros in their place would say that nothing was sold.
  if (failed.length > 0)
    return (
      <Container backgroundColor={colors.groundPage}>
        <Header title="圈子数据" />
        <LoadFailed onRetry={() => failed.forEach(({ load }) => void load())} style={styles.failed} />
      </Container>
    );
  // Reached when no query counts as failed, which doesn't mean that each has answered: the helpers
  // are handed data as it stands. In the sales figures, amount is taken out of each item before it
  // goes to Figures and is used only to pick a font size; items without an amount keep the usual
  // style.
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="圈子数据" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text style={styles.title}>今日数据</Text>
          <TodayFigures items={todayFigures(today.data)} />
        </View>
        <View style={styles.charts}>
          <TopTabs.Navigator
            screenOptions={{ swipeEnabled: false, lazy: true }}
            tabBar={(props) => (
              <NavigationTopTabBar
                tabBarProps={props}
                activeLabel={styles.activeTab}
                inactiveLabel={styles.tab}
                tabBarItemStyle={styles.tabItem}
                tabBarCaontainerStyle={styles.tabs}
                indicatorStyle={styles.indicator}
                rightComponent={rangeSwitch(names[props.state.index] ?? 'SalesChart')}
              />
            )}
          >
            {names.map((name) => (
              <TopTabs.Screen key={name} name={name} options={{ tabBarLabel: trends[name].label }}>
                {() => <TrendChart name={name} range={ranges[name] ?? daily} />}
              </TopTabs.Screen>
            ))}
          </TopTabs.Navigator>
        </View>
        <Text style={styles.heading}>圈子数据（累计）</Text>
        <Figures items={communityFigures(community.data)} perRow={3} style={styles.figures} />
        <Text style={styles.heading}>销售数据（累计）</Text>
        <Figures
          items={salesFigures(sales.data).map(({ amount, ...figure }) => ({
            ...figure,
            valueStyle: amount ? { fontSize: px(adaptiveFont(amount)) } : undefined,
          }))}
          perRow={3}
          style={styles.figures}
        />
      </ScrollView>
    </Container>
  );
}

/**
 * The charts card has a set height because its navigator lies in a ScrollView, which gives a
 * flexing child no bounded height to fill. Of its 295 units the tab bar takes 46, which leaves 249
 * for the chart. Its hidden overflow clips the square tab bar to the round corners.
 */
const styles = StyleSheet.create({
  failed: { flex: 1 },
  content: { paddingHorizontal: px(15), paddingBottom: px(30) },
  card: { marginTop: px(15), padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  title: { ...textStyles.heading, marginBottom: px(12) },
  charts: {
    height: px(295),
    marginTop: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
    overflow: 'hidden',
  },
  tabs: { height: px(46), paddingHorizontal: px(12), backgroundColor: colors.ground },
  tabItem: { height: px(46), paddingHorizontal: px(7) },
  tab: { fontSize: px(13), color: colors.textMuted },
  activeTab: { fontSize: px(13), fontWeight: 'bold', color: colors.text },
  indicator: { backgroundColor: colors.brand },
  switch: { flexDirection: 'row', alignItems: 'center', gap: px(7) },
  second: { paddingLeft: px(7), borderLeftWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  range: { fontSize: px(11), color: '#B0B0B0' },
  chosen: { color: colors.brand },
  heading: { ...textStyles.heading, marginTop: px(20), marginBottom: px(12) },
  figures: { paddingVertical: px(18), borderRadius: px(10), backgroundColor: colors.ground },
});

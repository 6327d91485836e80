import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Chart } from '@/components/page/Chart';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { type Shown, type TrendName, trendOption, trends } from './trends';

/** What a chart shows: the last days or the last months. Another one, also of the same kind, loads it anew. */
export interface Range {
  isYear: boolean;
}

const HEIGHT = 200;

/** How the community has developed in one respect. */
export function TrendChart({ name, range }: { name: TrendName; range: Range }) {
  const { communityId } = useCurrentCommunity();
  const { label, isCount, blank, load } = trends[name];
  const [shown, setShown] = useState<Shown>({ ...blank, isYear: range.isYear });
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, setTries] = useState(0);
  const hidden = useRef<string[]>([]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try loads it anew.
  useEffect(() => {
    let isNewest = true;
    setHasFailed(false);
    void load({ communityId, isYear: range.isYear }).then((lines) => {
      if (!isNewest) return;
      setHasFailed(!lines);
      if (!lines) return;
      hidden.current = [];
      setShown({ ...lines, isYear: range.isYear });
    });
    return () => {
      isNewest = false;
    };
  }, [load, communityId, range, tries]);

  /** The chart has hidden or shown the line already. */
  const toggle = (line: string) => {
    const others = hidden.current.filter((each) => each !== line);
    if (others.length < hidden.current.length) hidden.current = others;
    else if (others.length + 1 < shown.lines.length) hidden.current.push(line);
    // The last one has to stay.
    else setShown({ ...shown, hidden: others });
  };

  const option = useMemo(() => trendOption(shown, isCount), [shown, isCount]);
  return (
    <View style={styles.panel}>
      {hasFailed ? (
        <LoadFailed onRetry={() => setTries(tries + 1)} style={styles.failed} />
      ) : (
        <Chart title={`${label}趋势图`} height={HEIGHT} option={option} onLegend={toggle} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1 },
  panel: {
    flex: 1,
    paddingTop: px(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
});

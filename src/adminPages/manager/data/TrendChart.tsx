import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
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
  const hidden = useRef<string[]>([]);

  useEffect(() => {
    let isNewest = true;
    void load({ communityId, isYear: range.isYear }).then((lines) => {
      if (!isNewest || !lines) return;
      hidden.current = [];
      setShown({ ...lines, isYear: range.isYear });
    });
    return () => {
      isNewest = false;
    };
  }, [load, communityId, range]);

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
      <Chart title={`${label}趋势图`} height={HEIGHT} option={option} onLegend={toggle} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    paddingTop: px(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
});

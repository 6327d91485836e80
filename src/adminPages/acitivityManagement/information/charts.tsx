import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Chart, type ChartOption } from '@/components/page/Chart';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { ActivityInnerInfo } from '@/shared/api/types';
import { Card } from '../Card';
import { ageOption, applyOption, sexOption, uniteOption } from './chartOptions';

const HEIGHT = 200;
/** Above and below a ring there is room for a label. */
const RING_HEIGHT = 216;

interface Props {
  inner: ActivityInnerInfo;
}

interface InnerChartProps extends Props {
  title: string;
  height?: number;
  describe: (inner: ActivityInnerInfo) => ChartOption;
}

function InnerChart({ title, height = HEIGHT, describe, inner }: InnerChartProps) {
  const option = useMemo(() => describe(inner), [describe, inner]);
  return <Chart title={title} height={height} option={option} />;
}

export const ApplyChart = ({ inner }: Props) => (
  <Card title="报名趋势图" note={<Text style={styles.note}>7日数据</Text>}>
    <InnerChart title="报名趋势图" describe={applyOption} inner={inner} />
  </Card>
);

const Part = (props: InnerChartProps) => (
  <View style={styles.part}>
    <InnerChart {...props} />
  </View>
);

export const SexChart = ({ inner }: Props) =>
  inner.sexChartData ? (
    <Part title="性别占比" height={RING_HEIGHT} describe={sexOption} inner={inner} />
  ) : null;

export const AgeChart = ({ inner }: Props) =>
  inner.ageChartData ? (
    <Part title="年龄占比" height={RING_HEIGHT} describe={ageOption} inner={inner} />
  ) : null;

export const UnitCommunityApplyChart = ({ inner }: Props) =>
  inner.unitSaleStatisticsData?.length ? (
    <Part title="各联名圈子售票情况" describe={uniteOption} inner={inner} />
  ) : null;

const styles = StyleSheet.create({
  note: textStyles.note,
  part: { marginTop: px(15), marginBottom: px(35) },
});

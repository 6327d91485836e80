import type { ChartOption } from '@/components/page/Chart';
import type { ActivityInnerInfo } from '@/shared/api/types';

const BLACK = '#1A1A1A';
const GREY = '#999';
const GREEN = '#5AD8A6';
const lines = { lineStyle: { color: '#E5E5E5' } };

const titled = (text: string) => ({
  text,
  left: 'center',
  top: 0,
  textStyle: { fontSize: 12, fontWeight: 'bold', color: BLACK },
});

const noteOf = ({ isStartDate, isFinishDate }: ActivityInnerInfo['applyChartData'][number]) => {
  if (isStartDate) return '活动创建日';
  return isFinishDate ? '活动结束日' : '';
};

/** The first day's note runs to the right, or it would lie on the numbers of the axis. */
const besideAxis = { align: 'left', offset: [-4, 0], rich: { value: { fontSize: 12, align: 'left' } } };

/** The sign-ups of each day, along which the finger moves. */
export const applyOption = ({ applyChartData }: Partial<ActivityInnerInfo>): ChartOption => ({
  dataZoom: [{ type: 'inside', throttle: '50', minValueSpan: 6, start: 1, end: 50, zoomLock: true }],
  grid: { left: '15%', top: '10%', height: 150 },
  xAxis: {
    type: 'category',
    data: applyChartData?.map(({ name }) => name) ?? [],
    boundaryGap: true,
    axisLine: lines,
    axisLabel: { show: true, color: GREY },
    axisTick: { show: true, alignWithLabel: true },
  },
  yAxis: {
    type: 'value',
    axisLine: { show: false },
    axisTick: { show: false },
    splitLine: { show: false },
    boundaryGap: [0, 0.1],
    axisLabel: { show: true, color: GREY },
    splitNumber: 5,
    // Nobody signs up by halves.
    minInterval: 1,
  },
  series: [
    {
      type: 'line',
      data:
        applyChartData?.map((day, i) => ({
          name: day.name,
          value: day.value,
          label: {
            formatter: `{value|{c}}\n{name|${noteOf(day)}}`,
            ...(i === 0 && day.isStartDate && besideAxis),
          },
        })) ?? [],
      lineStyle: { color: GREEN, width: 1 },
      areaStyle: {
        color: {
          type: 'linear',
          x: 0,
          y: 0,
          x2: 0,
          y2: 1,
          colorStops: [
            { offset: 0, color: 'rgba(90, 216, 166, 0.6)' },
            { offset: 1, color: 'rgba(90, 216, 166, 0)' },
          ],
        },
        shadowColor: 'rgba(0, 0, 0, 0)',
      },
      symbol: 'circle',
      symbolSize: 6,
      itemStyle: { color: '#fff', borderColor: GREEN, borderWidth: 1 },
      emphasis: { itemStyle: { color: GREEN, borderColor: '#fff' } },
      sampling: 'average',
      label: {
        show: true,
        position: 'top',
        alignTo: 'center',
        minMargin: 5,
        edgeDistance: 20,
        lineHeight: 15,
        rich: { value: { fontSize: 12, align: 'center' }, name: { color: BLACK, fontSize: 12 } },
      },
    },
  ],
});

interface Ring {
  title: string;
  colours: string[];
  data: { name: string; value: number }[];
  label: ChartOption;
  labelLine: ChartOption;
}

const ring = ({ title, colours, data, label, labelLine }: Ring): ChartOption => ({
  color: colours,
  title: titled(title),
  series: [
    {
      type: 'pie',
      radius: [40, 70],
      // Below the title there is room for a label.
      center: ['50%', 116],
      startAngle: 180,
      avoidLabelOverlap: true,
      hoverAnimation: true,
      legendHoverLink: true,
      itemStyle: { borderRadius: 2, borderColor: '#fff', borderWidth: 2 },
      data: data.map(({ name, value }) => ({ name, value })),
      minShowLabelAngle: 1,
      label: { alignTo: 'center', minMargin: 5, edgeDistance: 20, bleedMargin: 0, lineHeight: 15, ...label },
      labelLine: { length: 15, length2: 20, ...labelLine },
    },
  ],
});

export const sexOption = ({ sexChartData = [] }: Partial<ActivityInnerInfo>) =>
  ring({
    title: '性别占比',
    colours: ['#54A4FF', '#FF94C8'],
    data: sexChartData,
    label: {
      formatter: '{value|{c}%}\n{name|{b}}',
      rich: { value: { fontSize: 12 }, name: { fontSize: 12, color: '#9E9E9E' } },
    },
    labelLine: {},
  });

export const ageOption = ({ ageChartData = [] }: Partial<ActivityInnerInfo>) =>
  ring({
    title: '年龄占比',
    colours: ['#6DC8EC', GREEN, '#5B8FF9', '#F6BD16'],
    data: ageChartData,
    label: { formatter: '{name|{b}}\n{value|{c} 人}', rich: { value: { fontSize: 10, color: GREY } } },
    // Short, so that the names have room beside the ring on a narrow phone.
    labelLine: { length: 5, length2: 2, minSurfaceAngle: 90 },
  });

/** The tickets that were sold through each partner, the first at the top. */
export const uniteOption = ({ unitSaleStatisticsData = [] }: Partial<ActivityInnerInfo>): ChartOption => ({
  title: titled('各联名圈子售票情况'),
  grid: { left: 80 },
  color: GREEN,
  legend: { show: false },
  xAxis: { max: 'dataMax', splitLine: { show: false }, axisLabel: { show: false } },
  yAxis: {
    type: 'category',
    data: unitSaleStatisticsData.map(({ communityName }) => communityName),
    inverse: true,
    axisLine: { show: true, lineStyle: { color: '#9E9E9E' } },
    axisTick: { show: false },
    axisLabel: { fontSize: 11, width: 60, overflow: 'truncate' },
  },
  series: [
    {
      type: 'bar',
      data: unitSaleStatisticsData.map(({ saleCount }) => saleCount),
      barWidth: 21,
      label: { show: true, position: 'right', valueAnimation: true },
    },
  ],
});

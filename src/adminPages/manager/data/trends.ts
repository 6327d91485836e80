/*
 * Describes each trend chart of a community and turns its data into chart options. A trend pairs a
 * service call with a reader that converts the reply into named lines and time points; the same
 * reader, given nothing, yields the blank chart. A caller loads the lines, adds the period and any
 * hidden names, and passes them to the option builder. Where points are missing, generated dates
 * and zeros fill in.
 */
import type { ChartOption } from '@/components/page/Chart';
import { apiCatalogue, isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

// What a community's trend charts show, and how.

interface Point {
  createTime?: string;
}

interface Line {
  name: string;
  values: number[];
}

/** The lines of a chart, and what stands below their points. */
interface Lines {
  /**
   * A name identifies its line in the legend and among the hidden ones, so it must be unique
   * within a chart.
   */
  lines: Line[];
  /**
   * Times and values are matched by position only, so the rows of a chart's series have to come in
   * the same order.
   */
  times: Point[];
}

interface Trend {
  label: string;
  /** In whole steps only. */
  isCount: boolean;
  /** Its lines without data. */
  blank: Lines;
  /** Resolves with nothing when they didn't come. */
  load(query: Query): Promise<Lines | undefined>;
}

interface Query {
  communityId: number;
  isYear: boolean;
}

/**
 * Missing rows become an empty list, which the option builder later replaces with zeros.
 */
const valuesOf = <Row>(rows: Row[] | undefined, read: (row: Row) => number) => (rows ?? []).map(read);

/** A chart that gets its data by `ask` and finds its lines in them by `read`. */
const trend = <Data>(
  facts: Pick<Trend, 'label' | 'isCount'>,
  ask: (query: Query) => Promise<ApiResult<Data> | undefined>,
  read: (data?: Data) => Lines,
): Trend => ({
  ...facts,
  blank: read(),
  // A failed reply resolves with undefined, but a good reply without data still goes through the
  // reader and yields empty lines. Callers can thus tell a failure from an empty chart.
  async load(query) {
    const reply = await ask(query);
    return isOk(reply) ? read(reply.data) : undefined;
  },
});

/**
 * The service functions are handed over detached and called without apiCatalogue as their this.
 * Using satisfies checks the entries while keeping their exact keys, from which TrendName is
 * derived. Each reader takes its times from one of its series and must cope with undefined, as it
 * runs once without data when this table is built.
 */
export const trends = {
  SalesChart: trend({ label: '销量', isCount: true }, apiCatalogue.queryBuyNum, (data) => ({
    times: data?.buyManNum ?? [],
    lines: [
      { name: '购买量', values: valuesOf(data?.buyNum, ({ num }) => num) },
      { name: '购买人数', values: valuesOf(data?.buyManNum, ({ num }) => num) },
    ],
  })),
  NumberApplicantsChart: trend(
    { label: '交易额', isCount: false },
    apiCatalogue.queryTrendTurnoverNum,
    (data) => ({
      times: data?.volumeOfTradeChart ?? [],
      lines: [
        { name: '交易额', values: valuesOf(data?.volumeOfTradeChart, ({ volumeTrade }) => volumeTrade) },
        { name: '营业额', values: valuesOf(data?.turnover, ({ turnover }) => turnover) },
        { name: '退款', values: valuesOf(data?.refund, ({ refund }) => refund) },
      ],
    }),
  ),
  PageviewsChart: trend({ label: '浏览量', isCount: true }, apiCatalogue.queryTrendData, (data) => ({
    times: data ?? [],
    lines: [{ name: '浏览量', values: valuesOf(data, ({ totalViewNum }) => totalViewNum) }],
  })),
  NumberofFansChart: trend({ label: '粉丝数', isCount: true }, apiCatalogue.queryTrendFansNum, (data) => ({
    times: data?.addFansNum ?? [],
    lines: [
      { name: '新增粉丝', values: valuesOf(data?.addFansNum, ({ fanNum }) => fanNum) },
      { name: '流失粉丝', values: valuesOf(data?.lossFansNum, ({ fanNum }) => fanNum) },
    ],
  })),
} satisfies Record<string, Trend>;

export type TrendName = keyof typeof trends;

const DAYS = 30;
const MONTHS = 7;

/** The days up to today, or the months before this one: what stands below a chart without data. */
export function emptyTimes(isYear: boolean, now = new Date()): string[] {
  // Taken apart in local time, so the axis ends on the user's own calendar day.
  const [year, month, date] = [now.getFullYear(), now.getMonth(), now.getDate()];
  if (isYear)
    return Array.from({ length: MONTHS }, (_, i) => {
      // Leaving the day out means the 1st, so a 31st can't spill into the next month. Negative
      // months roll back a year: in March 2024 the month is 2, and 2 - 7 = -5 gives August 2023.
      // The last step gives month - 1, so the current month is left out.
      const begin = new Date(year, month - MONTHS + i);
      return `${begin.getFullYear()}.${begin.getMonth() + 1}`;
    });
  return Array.from({ length: DAYS }, (_, i) => {
    // Dates of 0 or less roll back into the month before. On 5 December the first is 5 - 30 + 1 =
    // -24, which is 6 November, and the last is the 5th itself.
    const day = new Date(year, month, date - DAYS + 1 + i);
    return `${day.getMonth() + 1}.${day.getDate()}`;
  });
}

/**
 * Assigned by position, so the first line of any chart gets the first colour. A chart with more
 * than three lines needs more entries here.
 */
const lineColors = ['#FFC303', '#5AD8A6', '#54A4FF'];
/** Of a chart in which nothing is above 0. */
const FIXED_SCALE = { min: 0, max: 20, interval: 5 };
/**
 * The span in the zoom settings counts steps between points, hence one less: 6 steps hold 7
 * points.
 */
const SHOWN_POINTS = 7;

export interface Shown extends Lines {
  isYear: boolean;
  /** Lines that the user has switched off. */
  hidden?: readonly string[];
}

export function trendOption({ lines, times, isYear, hidden = [] }: Shown, isCount: boolean): ChartOption {
  // A point without a time keeps its place with an empty label, so that the labels after it don't
  // shift against the values.
  const labels = times.length > 0 ? times.map(({ createTime = '' }) => createTime) : emptyTimes(isYear);
  // Stands in for any single line without values, also when the other lines have some. Its length
  // follows the period, 7 or 30.
  const zeros = emptyTimes(isYear).map(() => 0);
  // Written as "not above 0" so that undefined and NaN count as flat too, as do lines without any
  // values. The fixed scale is then spread last into the y axis; otherwise the chart finds its
  // own, in whole steps for counts.
  const isFlat = lines.every(({ values }) => values.every((value) => !(value > 0)));
  return {
    tooltip: {
      trigger: 'axis',
      backgroundColor: 'black',
      textStyle: { color: 'white' },
      confine: true,
      borderWidth: 0,
    },
    // The newest points are shown; the others can be dragged into view.
    dataZoom: [
      {
        type: 'inside',
        throttle: 50,
        minValueSpan: SHOWN_POINTS - 1,
        start: 80,
        end: 100,
        zoomLock: true,
        filterMode: 'empty',
      },
    ],
    grid: { left: '15%', right: '5%', top: '20%', height: 135 },
    legend: {
      top: 0,
      right: 15,
      padding: 0,
      data: lines.map(({ name }) => name),
      selected: Object.fromEntries(lines.map(({ name }) => [name, !hidden.includes(name)])),
    },
    xAxis: {
      type: 'category',
      axisLine: { lineStyle: { color: '#E5E5E5' } },
      axisPointer: { lineStyle: { type: 'solid' }, z: -1 },
      boundaryGap: true,
      axisLabel: { show: true, color: '#999', interval: 0, fontSize: isYear ? 10 : 12 },
      axisTick: { show: false, alignWithLabel: true },
      data: labels,
    },
    yAxis: {
      type: 'value',
      boundaryGap: [0, 0.1],
      axisLine: { show: false },
      axisLabel: { show: true, color: '#999' },
      axisTick: { show: false },
      splitLine: { show: true },
      splitNumber: 4,
      ...(isCount && { minInterval: 1 }),
      ...(isFlat && FIXED_SCALE),
    },
    series: lines.map((line, index) => {
      // The fallback only satisfies the index check for a line beyond the listed colours.
      const color = lineColors[index] ?? '';
      return {
        name: line.name,
        type: 'line',
        data: line.values.length > 0 ? line.values : zeros,
        lineStyle: { color, width: 1 },
        itemStyle: { color: 'white', borderWidth: 1, borderColor: color },
        symbol: 'circle',
        symbolSize: 6,
      };
    }),
  };
}

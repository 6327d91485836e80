/*
 * Turns the replies about a community into labelled figures ready for display, and picks a font
 * size for amounts. The three builders accept a missing reply and still return their full list, so
 * a page can keep its layout before data arrives.
 */
import type { ReplyOf } from '@/shared/api/types';

export interface Figure {
  label: string;
  value: string | number;
}

/** How a figure of today stands to yesterday's. */
export interface TodayFigure extends Figure {
  change: number;
}

/** A sum of money, with the amount behind its text. */
export interface Amount extends Figure {
  amount?: number;
}

/**
 * Partial because a reply may lack fields; the builders below supply a fallback for each.
 */
type Today = Partial<ReplyOf<'queryTodayData'>>;
type Community = Partial<ReplyOf<'queryCommunityData'>>;
type Sales = Partial<ReplyOf<'querySalesData'>>;

/**
 * Zero and a missing amount both give a dash, while 12.5 gives "¥ 12.5".
 */
const money = (amount = 0) => (amount ? `¥ ${amount}` : '-');

/**
 * Without a reply the money rows show 0; with one, an amount of zero shows a dash. The two states
 * stay distinguishable that way, so the check on data must come before money is called.
 */
export const todayFigures = (data?: Today): TodayFigure[] => [
  { label: '销量', value: data?.saleNum || 0, change: data?.compareSaleNum || 0 },
  { label: '交易额', value: data ? money(data.volumeOfTrade) : 0, change: data?.compareVolumeOfTrade || 0 },
  { label: '退款', value: data ? money(data.refundNumber) : 0, change: data?.compareRefundNumber || 0 },
  { label: '浏览量', value: data?.communityViews || 0, change: data?.compareViews || 0 },
  { label: '新增粉丝', value: data?.newMemberNumber || 0, change: data?.compareNewMemberNumber || 0 },
  { label: '流失粉丝', value: data?.lossMemberNumber || 0, change: data?.compareLossMemberNumber || 0 },
];

export const communityFigures = (data: Community = {}): Figure[] => [
  { label: '浏览量', value: data.communityPageViewsStr || 0 },
  { label: '粉丝数', value: data.memberNumberStr || 0 },
  { label: '活动数', value: data.activityNumStr || 0 },
];

/**
 * The values are texts from the reply, and money rows also carry the raw number, which stays
 * undefined if it is missing.
 */
export const salesFigures = (data: Sales = {}): Amount[] => [
  { label: '销量', value: data.saleNumStr || 0 },
  { label: '成交量', value: data.orderNumStr || 0 },
  { label: '退单量', value: data.chargebackQuantityStr || 0 },
  { label: '交易额', value: data.volumeOfTradeStr || 0, amount: data.volumeOfTrade },
  { label: '营业额', value: data.turnoverStr || 0, amount: data.turnover },
  { label: '退款', value: data.refundNumberStr || 0, amount: data.refundNumber },
];

/**
 * Bounds of the font size. Each character beyond the short length takes off one: "123.45" has 6
 * characters and gets 14, and from 12 characters on the size stays at 8.
 */
const [LARGEST, SMALLEST] = [16, 8];
/** Up to so many characters an amount keeps the full size. */
const SHORT = 4;

/** The longer an amount, the smaller it is written. */
export const adaptiveFont = (amount = 0) =>
  Math.max(SMALLEST, LARGEST - Math.max(0, String(amount).length - SHORT));

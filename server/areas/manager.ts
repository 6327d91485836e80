/*
 * Answers the calls with which staff run a community: its record, tags, fans, bans and figures. A
 * handler first turns the communityId of its data into a Community, which also checks the caller's
 * rights, and then leaves the work to the rules modules and renames the result for the page.
 * Creating a community is the exception, as there is nothing yet to have rights in. Figures are
 * worked out from sales, transfers, views and membership moves at each call; nothing is kept here
 * between calls.
 */
import type { Caller, Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { paged, tables, userOf } from '../base/store';
import type { BlackEntry, Community, User } from '../base/tables';
import { instantText } from '../base/times';
import { create, describe, editInfo, update } from '../rules/communityRecord';
import { fanList, fanPersonal, fanRow, ticketHistory, visitRows } from '../rules/fans';
import {
  amountsIn,
  amountText,
  buyersIn,
  countFans,
  countText,
  day,
  during,
  movesOf,
  type Period,
  periods,
  salesOf,
  ticketsIn,
  viewsOf,
} from '../rules/figures';
import { bar, unbar } from '../rules/membership';
import { communityFor, communityToChange } from '../rules/rights';
import { activitiesOn } from '../rules/rows';
import { addTag, dropTag, hotTags, setTags, tagsOf } from '../rules/tags';
import { blackAuthOf } from '../rules/visibility';

type Named = { communityId?: number | null };

/** The community that a call names, for those who run it. */
const managed = (caller: Caller, { communityId }: Named): Community =>
  communityFor(caller, communityId, 'staff');
/**
 * Handlers that write go through this one, those that only read through managed. A new handler has
 * to call one of the two before it touches anything.
 */
const toChange = (caller: Caller, { communityId }: Named): Community =>
  communityToChange(caller, communityId, 'staff');

/** The user that a call is about. */
function known(userId: number | null | undefined): User {
  // A missing id is looked up as 0, so it ends in the same refusal as an unknown one.
  const user = userOf(userId ?? 0);
  if (!user) throw new Refusal('该用户不存在');
  return user;
}

/**
 * The counts come back as text for display, the amounts as numbers for the caller to format.
 * Orders leave out returned sales: of five sales with two returned, orders counts 3 and returned
 * 2. The viewer only matters for the activities, whose list is drawn up for a particular user.
 */
const totals = (community: Community, viewerId: number) => {
  const { communityId } = community;
  const { sales, transfers } = salesOf(communityId);
  return {
    views: countText(viewsOf(communityId)),
    fans: countText(countFans(communityId)),
    activities: countText(activitiesOn(communityId, viewerId).length),
    sold: countText(ticketsIn(sales)),
    orders: countText(sales.filter(({ isReturned }) => !isReturned).length),
    returned: countText(sales.filter(({ isReturned }) => isReturned).length),
    amounts: amountsIn(transfers),
  };
};

/** What happened today, and what happened yesterday. */
function lastDays({ communityId }: Community) {
  // Sales and transfers are fetched once and then cut to each of the two days.
  const { sales, transfers } = salesOf(communityId);
  const on = (period: Period) => {
    const { received, paidBack } = amountsIn(during(transfers, period));
    const saleNum = ticketsIn(during(sales, period));
    return {
      ...movesOf(communityId, period),
      ...{ saleNum, received, paidBack, views: viewsOf(communityId, period) },
    };
  };
  // Today comes first; queryTodayData takes the pair apart by position.
  return [on(day(0)), on(day(1))] as const;
}

/** Money in cents subtracts without a rest. */
const difference = (now: number, before: number) => Math.round((now - before) * 100) / 100;

/**
 * Keyed by blackAuth. A level without an entry is shown as empty text.
 */
const blackTexts: Record<number, string> = { 1: '拉黑活动', 2: '圈子不可见' };

export const manager: Handlers<
  | 'createCommunity'
  | 'getCommunityDetailB'
  | 'updateCommunity'
  | 'updateAfterCreateCommunity'
  | 'getCommunityTagAndHotTag'
  | 'addCommunityTagForApp'
  | 'delCommunityTag'
  | 'saveOrUpdateTags'
  | 'selectCommunityFansList'
  | 'getCommunityFansInfo'
  | 'getTicketHistory'
  | 'getTicketPurchaseRecordList'
  | 'selectJoinActivityRecordList'
  | 'addBlacklistMember'
  | 'delBlacklistMember'
  | 'getBlackMemberInfo'
  | 'selectBlacklistMembers'
  | 'queryCommunityInfo'
  | 'queryCommunityData'
  | 'querySalesData'
  | 'queryTodayData'
  | 'queryBuyNum'
  | 'queryTrendTurnoverNum'
  | 'queryTrendData'
  | 'queryTrendFansNum'
> = {
  // The record goes in as it was sent, and the caller becomes the one it is made for.
  createCommunity: ({ user }, record) => create(record, user),
  getCommunityDetailB: (caller, data) => editInfo(managed(caller, data)),
  updateCommunity: (caller, record) => update(toChange(caller, record), record),
  // The rest, texts, still holds communityId, which toChange needs. Rights are checked before
  // either write, and the tags are set only if describe has not thrown.
  updateAfterCreateCommunity(caller, { communityTagIds, ...texts }) {
    const community = toChange(caller, texts);
    describe(community, texts);
    setTags(community, communityTagIds);
  },

  getCommunityTagAndHotTag: (caller, data) => ({
    communityTags: tagsOf(managed(caller, data)),
    hotTag: hotTags(),
  }),
  // Here and below, the rest in data carries communityId and, for lists, page and size. A missing
  // name or id is passed on as empty text or 0, for the tag rules to deal with.
  addCommunityTagForApp: (caller, { tagName, ...data }) => addTag(toChange(caller, data), tagName ?? ''),
  delCommunityTag: (caller, { tagId, ...data }) => dropTag(toChange(caller, data), tagId ?? 0),
  saveOrUpdateTags: (caller, { communityTagIdList, ...data }) =>
    setTags(toChange(caller, data), communityTagIdList),

  selectCommunityFansList: (caller, { keyword, ...data }) =>
    fanList(managed(caller, data), keyword ?? '', data),
  // The user must exist here, whereas the history and the visit lists below just take the id, with
  // 0 for none.
  getCommunityFansInfo: (caller, { userId, ...data }) =>
    fanPersonal(managed(caller, data), known(userId), caller.user.userId),
  getTicketHistory: (caller, { userId, ...data }) => ticketHistory(managed(caller, data), userId ?? 0),
  // The page is cut out first and only its rows are renamed. The list of joined activities uses
  // the same rows, but its page expects other names for the number and the amount.
  getTicketPurchaseRecordList: (caller, { userId, ...data }) =>
    paged(visitRows(managed(caller, data), userId ?? 0, caller.user.userId), data).map(
      ({ number, amount, ...row }) => ({ ...row, buyCount: number, totalTicketPrice: amount }),
    ),
  selectJoinActivityRecordList: (caller, { userId, ...data }) =>
    paged(visitRows(managed(caller, data), userId ?? 0, caller.user.userId), data).map(
      ({ number, amount, ...row }) => ({ ...row, ticketNumber: number, orderAmount: amount }),
    ),

  // A ban without end gets 0 days, whatever was typed. Otherwise the text becomes a number, '7'
  // giving 7 and '' giving 0; whether that is an allowed term is for bar to decide.
  addBlacklistMember: (caller, { userId, blackAuth, blackInfinityTime, blackDayNum, ...data }) =>
    bar(toChange(caller, data), userId, {
      blackAuth,
      blackInfinityTime,
      blackDays: blackInfinityTime ? 0 : Number(blackDayNum),
    }),
  delBlacklistMember: (caller, { userId, ...data }) => unbar(toChange(caller, data), userId ?? 0),
  getBlackMemberInfo(caller, { userId, ...data }) {
    const { communityId } = managed(caller, data);
    const { userNick } = known(userId);
    // Asks first whether a ban holds at present. If blackAuthOf gives 0, entry is 0 and the call
    // is refused, even if the table still has a row for this user.
    const entry =
      blackAuthOf(userId ?? 0, communityId) && tables.blackEntries.find({ communityId, userId: userId ?? 0 });
    if (!entry) throw new Refusal('该用户不在黑名单中');
    // Takes communityId out of the answer; the other fields of the entry go along unchanged.
    const { communityId: _, ...ban } = entry;
    return {
      ...ban,
      blackAuthStr: blackTexts[entry.blackAuth] ?? '',
      blackStartTimeStr: instantText(entry.blackStartTime),
      userNick,
    };
  },
  selectBlacklistMembers(caller, { page, ...data }) {
    const { communityId } = managed(caller, data);
    // Rows whose ban has run out can still be in the table, so each is checked against the level
    // that holds now.
    const isBarred = ({ userId }: BlackEntry) => blackAuthOf(userId, communityId) > 0;
    // The page asks for no other than the first.
    if ((page ?? 1) > 1) return [];
    // The table's order is turned round, so that the entries added last come first.
    return tables.blackEntries
      .where({ communityId })
      .filter(isBarred)
      .toReversed()
      .map(({ userId }) => fanRow(known(userId)));
  },

  queryCommunityInfo(caller, data) {
    const { views, fans, activities, sold, amounts } = totals(managed(caller, data), caller.user.userId);
    return {
      communityPageviewsStr: views,
      memberNumberStr: fans,
      activityNumStr: activities,
      salesVolumeStr: sold,
      volumeTradeStr: amountText(amounts.received),
    };
  },
  // Takes three figures from the same totals, so they cannot differ from those in
  // queryCommunityInfo.
  queryCommunityData(caller, data) {
    const { views, fans, activities } = totals(managed(caller, data), caller.user.userId);
    return { communityPageViewsStr: views, memberNumberStr: fans, activityNumStr: activities };
  },
  // Amounts go out twice, as text to show and as a number to calculate with; both come from the
  // same value.
  querySalesData(caller, data) {
    const { sold, orders, returned, amounts } = totals(managed(caller, data), caller.user.userId);
    return {
      saleNumStr: sold,
      orderNumStr: orders,
      chargebackQuantityStr: returned,
      volumeOfTradeStr: amountText(amounts.received),
      volumeOfTrade: amounts.received,
      turnoverStr: amountText(amounts.kept),
      turnover: amounts.kept,
      refundNumberStr: amountText(amounts.paidBack),
      refundNumber: amounts.paidBack,
    };
  },
  // Each compare field is today minus yesterday, so a fall is negative. Counts are subtracted
  // directly, but money goes through difference: 0.3 - 0.1 would otherwise give
  // 0.19999999999999998 instead of 0.2.
  queryTodayData(caller, data) {
    const [today, yesterday] = lastDays(managed(caller, data));
    return {
      saleNum: today.saleNum,
      volumeOfTrade: today.received,
      refundNumber: today.paidBack,
      communityViews: today.views,
      newMemberNumber: today.joined,
      lossMemberNumber: today.left,
      compareSaleNum: today.saleNum - yesterday.saleNum,
      compareVolumeOfTrade: difference(today.received, yesterday.received),
      compareRefundNumber: difference(today.paidBack, yesterday.paidBack),
      compareViews: today.views - yesterday.views,
      compareNewMemberNumber: today.joined - yesterday.joined,
      compareLossMemberNumber: today.left - yesterday.left,
    };
  },
  queryBuyNum(caller, { isYear, ...data }) {
    const { sales } = salesOf(managed(caller, data).communityId);
    // The sales of each period are picked once, and both series are built from these points, so
    // their entries match one to one in time. A missing isYear counts as false.
    const points = periods(!!isYear).map((period) => ({ ...period, sold: during(sales, period) }));
    return {
      buyNum: points.map(({ createTime, sold }) => ({ createTime, num: ticketsIn(sold) })),
      buyManNum: points.map(({ createTime, sold }) => ({ createTime, num: buyersIn(sold) })),
    };
  },
  queryTrendTurnoverNum(caller, { isYear, ...data }) {
    const { transfers } = salesOf(managed(caller, data).communityId);
    // Money is placed in time by its transfers, not by its sales, so a refund shows up in the
    // period in which it was paid back.
    const points = periods(!!isYear).map((period) => ({
      ...period,
      ...amountsIn(during(transfers, period)),
    }));
    return {
      volumeOfTradeChart: points.map(({ createTime, received }) => ({ createTime, volumeTrade: received })),
      turnover: points.map(({ createTime, kept }) => ({ createTime, turnover: kept })),
      refund: points.map(({ createTime, paidBack }) => ({ createTime, refund: paidBack })),
    };
  },
  queryTrendData(caller, { isYear, ...data }) {
    const { communityId } = managed(caller, data);
    return periods(!!isYear).map((period) => ({
      createTime: period.createTime,
      totalViewNum: viewsOf(communityId, period),
    }));
  },
  queryTrendFansNum(caller, { isYear, ...data }) {
    const { communityId } = managed(caller, data);
    // Joining and leaving are counted apart: somebody who does both within a period appears in
    // both series.
    const points = periods(!!isYear).map((period) => ({ ...period, ...movesOf(communityId, period) }));
    return {
      addFansNum: points.map(({ createTime, joined }) => ({ createTime, fanNum: joined })),
      lossFansNum: points.map(({ createTime, left }) => ({ createTime, fanNum: left })),
    };
  },
};

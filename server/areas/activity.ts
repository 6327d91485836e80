/*
 * Answers the requests behind an activity's page, from its details and tickets to its people,
 * bulletins and recommendations. The handlers pass the caller and the requested id to
 * activityForUser first and go on with the activity it returns. Texts and type come from the
 * group, which several sessions may share, while times, place and visitor count belong to the
 * single session. Ticket figures are worked out per request from the kinds on the shelf and the
 * rules for places. The tables written to directly here are those in countView, which
 * getActivityInfo calls.
 */
import {
  type ActivityBulletin,
  ActivityMemberStatus,
  type ActivityMultipleTab,
  type SaleTicket,
  TICKET_SALES_STATUS,
} from '../../src/shared/api/types';
import type { Caller, Handlers } from '../base/caller';
import { areFriends, groupOf, paged, pagedAfter, tables, userOf } from '../base/store';
import { type Activity, type TicketKind, TicketState, type User } from '../base/tables';
import { dayOf, instantText, monthDayText } from '../base/times';
import { absolute, withHosts } from '../base/urls';
import { fullCityName } from '../rules/cities';
import { friendsFirst, participantRow } from '../rules/discussion';
import { isNewVisit } from '../rules/figures';
import { yuan } from '../rules/money';
import { canBuyOf, placesFor, queueIsOpen, saleStatusOf } from '../rules/places';
import { waitingFor } from '../rules/queue';
import { activityForUser } from '../rules/rights';
import {
  activityRow,
  avatarOf,
  communityCard,
  communityRow,
  isOpenTo,
  oneSessionEach,
  participantsOf,
  partnersOf,
  refundText,
  scoreOf,
  statusOf,
  timeText,
  typeNameOf,
  userRow,
} from '../rules/rows';

/**
 * The wide element type lets includes take any status number, not just these two.
 */
const soldOut: number[] = [TICKET_SALES_STATUS.SOLD_OUT, TICKET_SALES_STATUS.SOLD_OUT_WAITING];

/**
 * Kinds off the shelf are left out here, so they add nothing to prices, offers or the list of
 * people waiting.
 */
const kindsOf = ({ activityId }: Activity) => tables.ticketKinds.where({ activityId, isOnShelf: true });

/**
 * Joins what is stored about a kind with figures for one user: status, places and the number still
 * to be bought are asked with userId, so two callers can get different answers for the same kind.
 * A kind without its own end of sale closes when the activity finishes, and one without a start
 * gets an empty text. The answer says whether a code is needed, but doesn't carry the code.
 */
function saleTicket(kind: TicketKind, activity: Activity, userId: number): SaleTicket {
  const ticketSaleStatus = saleStatusOf(kind, activity, userId);
  return {
    ticketId: kind.ticketId,
    ticketName: kind.ticketName,
    ticketPrice: yuan(kind.priceCents),
    ticketSaleStatus,
    ticketStartDateStr: kind.saleFrom ? instantText(kind.saleFrom) : '',
    ticketDeadDateStr: instantText(kind.saleUntil ?? activity.activityFinishTime),
    inventoryNum: placesFor(kind, userId),
    ticketNumberLimit: kind.ticketNumberLimit,
    ticketHasCode: !!kind.ticketCode,
    canBuyNum: canBuyOf(kind, activity, userId),
  };
}

/**
 * One waiting ticket is enough, whatever the state of the user's other tickets for this activity.
 */
const isWaiting = (userId: number, activityId: number) =>
  tables.tickets.where({ userId, activityId }).some(({ state }) => state === TicketState.WAITING);

const waitingUsers = (activity: Activity): User[] => {
  // Goes through the queues kind by kind, so the order is by kind first and within a kind as
  // waitingFor gives it.
  const purchases = kindsOf(activity).flatMap(({ ticketId }) => waitingFor(ticketId));
  // Purchases become people here. A Set keeps the first place of each id, so purchases by 7, 9 and
  // 7 give the users 7 and 9. Ids for which userOf finds nobody drop out.
  return [...new Set(purchases.map(({ userId }) => userId))].map(userOf).filter((user) => !!user);
};

/** Each visit counts once; whoever comes back later counts again, but stands in the list once. */
function countView({ user }: Caller, activity: Activity) {
  const { activityId, viewNum } = activity;
  const lastAt = Date.now();
  // Looked up before anything is written, because both the count and the choice between change and
  // insert depend on whether this user has been here before.
  const known = tables.viewers.find({ activityId, userId: user.userId });
  // Has to stand before lastAt is renewed: isNewVisit judges by the viewer's row as the previous
  // visit left it, or by no row at all on a first visit.
  if (isNewVisit(known)) tables.activities.change(activity, { viewNum: viewNum + 1 });
  // The time is renewed even when the visit wasn't counted, since the list of visitors is ordered
  // by it.
  if (known) tables.viewers.change(known, { lastAt });
  else tables.viewers.insert({ activityId, userId: user.userId, lastAt });
}

/** After so many the first ones come again. */
const MOST_RECOMMENDED = 100;

/** What else somebody might like: the community's own first, then the same type, then the rest. */
function recommended(activity: Activity, userId: number, cityName: string | null | undefined) {
  const { communityId, activityType } = groupOf(activity);
  // The comparison in the loop is exact, so a given name is brought to its full form first.
  // Without a name, or with an empty one, the city of the shown activity holds.
  const city = cityName ? fullCityName(cityName) : activity.city;
  const [own, alike, others]: [Activity[], Activity[], Activity[]] = [[], [], []];
  // The index from firstAbove fits only the order that sorted() gives. Slicing there passes over
  // the entries up to the present moment without looking at them.
  for (const other of tables.activities.sorted().slice(tables.activities.firstAbove(Date.now()))) {
    // The shown activity itself falls out here too, together with its other sessions, since they
    // share its groupId.
    if (other.groupId === activity.groupId || other.city !== city) continue;
    const group = groupOf(other);
    // The community is asked before the type, so an activity that matches in both goes to the
    // first list, and none lands in two.
    const rank =
      group.communityId === communityId ? own : group.activityType === activityType ? alike : others;
    // Pushing keeps the sorted order within each of the three lists.
    rank.push(other);
  }
  // The lists are joined by rank before sessions are picked and the result is cut to the maximum.
  // Cutting earlier would let sessions that isOpenTo turns down use up places.
  const found = oneSessionEach([...own, ...alike, ...others], (other) => isOpenTo(other, userId));
  return paged(found, { page: 1, size: MOST_RECOMMENDED });
}

/**
 * Bound to two request names at the end of the handlers, so a change here affects both.
 */
const recommend: Handlers<'getActivityRecommendActivity'>['getActivityRecommendActivity'] = (
  caller,
  { activityId, page, size, cityName },
) => {
  const found = recommended(activityForUser(caller, activityId), caller.user.userId, cityName);
  // A size of 0 counts as missing and gives four, just as null does.
  const length = size || 4;
  // At least one page even when nothing is found; a remainder by 0 in the next step would make the
  // page number NaN.
  const pages = Math.max(1, Math.ceil(found.length / length));
  // The pages go round. With 10 found and 4 to a page there are 3 pages: page 3 holds the last 2,
  // and page 4 becomes (4 - 1) % 3 + 1 = 1, the first again.
  const rows = paged(found, { page: (((page || 1) - 1) % pages) + 1, size: length });
  return rows.map((row) => activityRow(row, caller.user.userId));
};

/**
 * Continues after the last userId the client already has instead of counting pages. An id should
 * therefore occur only once in the list handed in, which waitingUsers ensures with its Set.
 */
const people = (
  caller: Caller,
  users: User[],
  lastUserId: number | null | undefined,
  size: number | null | undefined,
) =>
  pagedAfter(users, ({ userId }) => userId, { cursor: lastUserId, size }).map((user) =>
    userRow(user, caller.user.userId),
  );

/** What holds for every activity. */
const notes = [
  { noteTitle: '集合', noteContent: '请提前十分钟到达，迟到超过十五分钟不再等候。' },
  { noteTitle: '天气', noteContent: '如遇暴雨或台风，活动改期或取消，费用原路返还。' },
];

export const activity: Handlers<
  | 'getActivityInfo'
  | 'getActivityCurrentUserInfo'
  | 'getActivityBottomInfo'
  | 'getActivitySaleTicketList'
  | 'getActivityMultipleTab'
  | 'getActivityCommunityInfo'
  | 'getActivityRecommendActivity'
  | 'getRecommendActivity'
  | 'getActivityMemberList'
  | 'getActivityWaitingUserList'
  | 'getBrowserByActivityIdAndUserId'
  | 'getActivityParticipantList'
  | 'getActivityBulletinList'
> = {
  getActivityInfo(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    // Comes after activityForUser, so a request that is refused there isn't counted as a visit.
    countView(caller, shown);
    const group = groupOf(shown);
    return {
      activityId: shown.activityId,
      communityId: group.communityId,
      activityName: group.activityName,
      activityPosterUrl: absolute(group.activityPosterUrl),
      activityTypeStr: typeNameOf(group),
      activityStatus: statusOf(shown),
      activityPaymentType: group.activityCategory,
      activityTimeStr: timeText(shown),
      activityMeetTime: shown.activityMeetTime,
      activityFinishTime: shown.activityFinishTime,
      activityMeetLocation: shown.activityMeetLocation,
      activityMeetPoint: shown.activityMeetPoint,
      activityMeetLongitude: shown.longitude,
      activityMeetLatitude: shown.latitude,
      activityRefundTypeStr: refundText(group),
      activityIntroduction: withHosts(group.activityIntroduction),
      activityNotes: notes,
      activityVisitorsNum: shown.viewNum,
      activityBulletinContent:
        tables.bulletins.where({ activityId: shown.activityId }).at(-1)?.activityBulletinContent ?? '',
      // Without a kind on sale there is nothing to wait for.
      enableWait: queueIsOpen(shown) && kindsOf(shown).length > 0,
      uniteActivity: partnersOf(group).length > 0,
      isMultiple: tables.activities.count({ groupId: group.groupId }) > 1,
    };
  },
  getActivityCurrentUserInfo(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    const { userId } = caller.user;
    const members = participantsOf(shown.activityId);
    // Compares by identity: participantsOf has to hand out the same user objects that the caller
    // holds, as an equal copy would count as not joined.
    const hasJoined = members.includes(caller.user);
    // Having joined outweighs waiting. Somebody with one ticket held and another still in the
    // queue is shown as joined.
    const waits = !hasJoined && isWaiting(userId, shown.activityId);
    const { NONE, JOINED, WAITING } = ActivityMemberStatus;
    return {
      beFavorited: tables.interests.has({ userId, activityId: shown.activityId, isInterest: true }),
      activityMemberStatusId: hasJoined ? JOINED : waits ? WAITING : NONE,
      activityMemberStatusStr: hasJoined ? '已报名' : waits ? '候补中' : '未报名',
      activityMemberNum: members.length,
      activityWaitingUserNum: waitingUsers(shown).length,
    };
  },
  getActivityBottomInfo(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    const { userId } = caller.user;
    const all = kindsOf(shown);
    // A kind whose sale has ended leaves neither a place nor a price, unless that is true of every kind.
    const offered = all.filter((kind) => saleStatusOf(kind, shown) !== TICKET_SALES_STATUS.STOP_SELLING);
    // Falls back on the ended kinds so that a price can still be shown. With an ended kind at 50
    // and open ones at 80 and 120 the range is 80 to 120; once all have ended it is 50 to 120. The
    // status was asked without a user, so this choice doesn't depend on who is looking.
    const kinds = offered.length > 0 ? offered : all;
    // map has made a new array, so sorting in place leaves the kinds alone. The comparator keeps
    // the order numeric; by default 10000 would come before 9900.
    const prices = kinds.map(({ priceCents }) => priceCents).sort((a, b) => a - b);
    const hasBought = participantsOf(shown.activityId).includes(caller.user);
    // With no kind on the shelf the list is empty: every then holds, so soldOut is true, and both
    // prices fall back to 0. mySoldOut additionally requires that the caller takes part.
    return {
      soldOut: kinds.every((kind) => soldOut.includes(saleStatusOf(kind, shown, userId))),
      isWaiting: isWaiting(userId, shown.activityId),
      mySoldOut: hasBought && kinds.every((kind) => canBuyOf(kind, shown, userId) === 0),
      minPrice: yuan(prices[0] ?? 0),
      maxPrice: yuan(prices.at(-1) ?? 0),
    };
  },
  getActivitySaleTicketList(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    return kindsOf(shown).map((kind) => saleTicket(kind, shown, caller.user.userId));
  },
  getActivityMultipleTab(caller, { activityId, cityName }) {
    const { groupId } = activityForUser(caller, activityId);
    const tabs = new Map<string, ActivityMultipleTab>();
    const sessions = tables.activities.where({ groupId, isDissolved: false });
    // Sorted before the grouping, because the Map keeps the order of insertion: the times within a
    // city run from the earliest on, and the cities follow by their first session.
    sessions.sort((a, b) => a.activityMeetTime - b.activityMeetTime);
    for (const session of sessions) {
      const tab = tabs.get(session.city) ?? { activityMeetCity: session.city, activityMultipleTimes: [] };
      // Setting a city that is already there leaves it at its place in the Map, so this needs no
      // check.
      tabs.set(session.city, tab);
      const [activityDateStr, activityTimeStr] = monthDayText(
        session.activityMeetTime,
        session.activityFinishTime,
      );
      tab.activityMultipleTimes.push({
        activityId: session.activityId,
        activityStatus: statusOf(session),
        activityDateStr,
        activityTimeStr,
      });
    }
    const own = cityName && fullCityName(cityName);
    // The sort is stable, so only the named city moves to the front. Tabs A, B, C with C named
    // become C, A, B, and with no name given the order stays.
    return [...tabs.values()].sort(
      (a, b) => Number(b.activityMeetCity === own) - Number(a.activityMeetCity === own),
    );
  },
  getActivityCommunityInfo(caller, { activityId }) {
    const { user } = caller;
    const group = groupOf(activityForUser(caller, activityId));
    const { communityId, contacts } = group;
    const community = tables.communities.get({ communityId });
    // The members' rows are used without a check, so a membership is taken to have its user.
    const members = tables.memberships
      .where({ communityId })
      .map(({ userId }) => tables.users.get({ userId }));
    const friends = members.filter(({ userId }) => areFriends(user.userId, userId));
    const partners = partnersOf(group);
    // Asked with the caller's id, since the membership status belongs to the one who is looking.
    const { memberNumber, membershipStatusId, activityNum } = communityRow(community, user.userId);
    // friendNum counts all friends in the community, while at most three of them lend their
    // avatars. When there are partners, the holding community leads the list as the sponsor.
    return {
      ...communityCard(community),
      memberNumber,
      communityMembershipStatus: membershipStatusId,
      contactList: contacts.map(({ remark, concatNum }) => ({
        contactRemark: remark,
        contactContent: concatNum,
      })),
      commentScore: scoreOf(communityId),
      activityNum,
      communityOverview: community.communityOverview,
      friendNum: friends.length,
      friendAvatarList: friends.slice(0, 3).map(avatarOf),
      // Whoever holds it alone stands on the page already.
      communityUniteList:
        partners.length === 0
          ? []
          : [
              { ...communityCard(community), isSponsor: true },
              ...partners.map((partner) => ({ ...communityCard(partner), isSponsor: false })),
            ],
    };
  },
  getActivityRecommendActivity: recommend,
  getRecommendActivity: recommend,

  getActivityMemberList: (caller, { activityId, lastUserId, size }) =>
    people(caller, participantsOf(activityForUser(caller, activityId).activityId), lastUserId, size),
  getActivityWaitingUserList: (caller, { activityId, lastUserId, size }) =>
    people(caller, waitingUsers(activityForUser(caller, activityId)), lastUserId, size),
  getBrowserByActivityIdAndUserId(caller, { activityId, ...page }) {
    const shown = activityForUser(caller, activityId);
    // The latest visit comes first. browserTotal is taken from this full list and not from the
    // page cut out of it.
    const viewers = tables.viewers
      .where({ activityId: shown.activityId })
      .sort((a, b) => b.lastAt - a.lastAt);
    const rows = paged(viewers, page).map(({ userId }) =>
      userRow(tables.users.get({ userId }), caller.user.userId),
    );
    return { userInfo: rows, browserTotal: viewers.length };
  },
  getActivityParticipantList(caller, { activityId, ...page }) {
    const shown = activityForUser(caller, activityId);
    const { userId } = caller.user;
    // Friends are moved to the front before the page is cut, so they lead the whole list and not
    // each page separately.
    const { listed, friendCount } = friendsFirst(participantsOf(shown.activityId), userId);
    return {
      userInfo: paged(listed, page).map((user) => participantRow(user, shown.activityId, userId)),
      friendCount,
    };
  },

  getActivityBulletinList(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    const days = new Map<string, ActivityBulletin[]>();
    // Read backwards, so the rows added last come first, and with them their days.
    for (const bulletin of tables.bulletins.where({ activityId: shown.activityId }).toReversed()) {
      const day = dayOf(bulletin.createTime).replaceAll('-', '/');
      const { rowId, activityBulletinContent, createTime } = bulletin;
      // slice(11) relies on instantText putting a fixed number of characters before the time of
      // day.
      const row = {
        rowId,
        activityBulletinContent,
        updateDateStr: day,
        updateTimeStr: instantText(createTime).slice(11),
      };
      days.set(day, [...(days.get(day) ?? []), row]);
    }
    // Flattens the days into one list in which each day's text stands before its rows: day, row,
    // row, day, row. A reader can tell the two apart by type, string or object.
    return [...days].flatMap(([day, rows]) => [day, ...rows]);
  },
};

/*
 * Answers what organisers ask and do while an activity runs: figures, sales, transfers, lists of
 * people, removals, calling off and bulletins. As a rule a handler first has the rights module
 * turn the caller and the id into an activity, and then works with that activity rather than the
 * raw id. Rows come from the shared tables, while counting, money and queues are left to the rules
 * modules, so that pages showing the same figure share one source. Money is kept in cents and
 * becomes yuan only in the reply. Several of the changes accept being sent twice.
 */
import { type ActivityTicketSale, LIST_TYPE } from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { pushToAll } from '../base/socket';
import { activityOf, groupOf, newId, paged, pagedAfter, tables, userOf } from '../base/store';
import { type Activity, type TicketKind, TicketState } from '../base/tables';
import { instantText, MINUTE_MS } from '../base/times';
import { absolute } from '../base/urls';
import { exportAddress } from '../pages/exports';
import { leaveJoint } from '../rules/joint';
import { moneyOf, transfersOf, yuan } from '../rules/money';
import { tell, tellAll } from '../rules/notify';
import { countPendingIn } from '../rules/pending';
import { placesLeft, queueIsOpen, refuseOver, saleStatusOf, takenOf } from '../rules/places';
import { callOff, removeMember } from '../rules/published';
import { removeFromQueue } from '../rules/queue';
import { activityForStaff, activityToChange, communityToChange, readerCommunity } from '../rules/rights';
import { activityRow, avatarOf, participantsOf, userCard } from '../rules/rows';
import {
  broughtBy,
  chartsOf,
  isFound,
  paidFor,
  participantsIn,
  personRow,
  purchaseRow,
  purchasesOf,
  queueFor,
  withPictures,
} from '../rules/signUps';
import { takesPart } from '../rules/visibility';

/** The same bulletin once more within this time is the same attempt. */
const REPEATED_WITHIN_MS = 5 * MINUTE_MS;

const kindsOf = ({ activityId }: Activity): TicketKind[] => tables.ticketKinds.where({ activityId });

/** "23-06-01 08:00" */
const shortInstant = (time: number) => instantText(time).slice(2);

/**
 * Builds the row for one kind of ticket. Sold, left and received are worked out from the tables on
 * each call, so the row is right only for the moment of asking.
 */
function saleRow(kind: TicketKind, activity: Activity): ActivityTicketSale {
  const { activityId, ticketId, saleFrom, saleUntil } = kind;
  // A kind without its own start is on sale from the moment of publishing, and one without its own
  // end until the activity finishes. These defaults go only into the texts; the raw dates stay
  // unset and the date types say 0, so a client can still tell a default from a chosen date.
  const start = saleFrom ?? groupOf(activity).publishedAt;
  const stop = saleUntil ?? activity.activityFinishTime;
  return {
    activityId,
    ticketId,
    ticketName: kind.ticketName,
    ticketPrice: yuan(kind.priceCents),
    ticketNum: kind.ticketNum,
    ticketNumberLimit: kind.ticketNumberLimit,
    ticketBuyLimit: kind.ticketBuyLimit,
    ticketShelvesStatus: kind.isOnShelf,
    ticketHasCode: !!kind.ticketCode,
    ticketCode: kind.ticketCode,
    ticketStartDateType: saleFrom ? 1 : 0,
    ticketDeadDateType: saleUntil ? 1 : 0,
    ticketStartDate: saleFrom,
    ticketDeadDate: saleUntil,
    ticketStartDateStr: instantText(start),
    ticketDeadDateStr: instantText(stop),
    ticketSaleStatus: saleStatusOf(kind, activity),
    ticketSaleTime: `${shortInstant(start)}  ${shortInstant(stop)}`,
    soldTicketNum: takenOf(ticketId),
    inventoryNum: placesLeft(kind),
    receipts: yuan(moneyOf({ ticketId }).received),
  };
}

export const operations: Handlers<
  | 'getActivityInnerInfo'
  | 'getActivityTicketSaleInfo'
  | 'getActivityTicketSaleList'
  | 'getActivityTransactionOverview'
  | 'getActivityTransactionList'
  | 'getTicketTabList'
  | 'getActivityUserTicketCount'
  | 'getRegistrationList'
  | 'getUserTicketInfoList'
  | 'getActivityCustomQuestionByUserId'
  | 'downloadActivityExcel'
  | 'kickOut'
  | 'kickWaiting'
  | 'dissolutionActivity'
  | 'cancelActivityUnit'
  | 'addActivityBulletin'
  | 'delActivityBulletin'
> = {
  getActivityInnerInfo(caller, { activityId }) {
    const activity = activityForStaff(caller, activityId, 'joint');
    const { publisherId } = groupOf(activity);
    const publisher = tables.users.get({ userId: publisherId });
    // The number signed up and the charts are both made from this one list, so they can't disagree
    // within a reply.
    const people = participantsIn(activity.activityId);
    const { activityName, activityCategory, activityStatus, activityTimeStr, ...row } = activityRow(
      activity,
      caller.user.userId,
    );
    return {
      baseInfo: {
        activityId: activity.activityId,
        activityName,
        activityCategory,
        activityStatus,
        activityTimeStr,
        activityMeetLocation: activity.activityMeetLocation,
        activityPosterUrl: row.activityPosterUrl,
        activityOwnerAvatarUrl: avatarOf(publisher),
        activityOwnerNickName: publisher.userNick,
        isMultiple: row.isMultiple,
        ticketId: kindsOf(activity)[0]?.ticketId ?? 0,
        activityMeetTime: activity.activityMeetTime,
        activityFinishTime: activity.activityFinishTime,
      },
      summaryInfo: {
        visitorNum: activity.viewNum,
        signUpNum: people.length,
        totalAmount: yuan(moneyOf({ activityId: activity.activityId }).received),
      },
      approvalMessageNum: countPendingIn(activity.activityId),
      ...chartsOf(activity, people),
    };
  },

  getActivityTicketSaleInfo(caller, { activityId }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const kinds = kindsOf(activity);
    // Adds up one figure over all kinds of the activity, giving 0 when there are none.
    const sum = (amount: (kind: TicketKind) => number) =>
      kinds.reduce((total, kind) => total + amount(kind), 0);
    const soldOf = ({ ticketId }: TicketKind) => takenOf(ticketId);
    // What has no number, or can't be had any more, counts as far as it was sold.
    const isCounted = ({ isOnShelf, ticketNumberLimit }: TicketKind) => isOnShelf && !ticketNumberLimit;
    // Take a kind on the shelf with 30 tickets, 12 of them sold, and a withdrawn one that sold 5.
    // All tickets are 30 + 5 = 35 and sold are 12 + 5 = 17, while only the first kind adds to what
    // is left. A kind without a number likewise counts as sold only.
    return {
      allTicketNum: sum((kind) => (isCounted(kind) ? kind.ticketNum : soldOf(kind))),
      soldTicketNum: sum(soldOf),
      inventoryNum: sum((kind) => (isCounted(kind) ? placesLeft(kind) : 0)),
      ticketNumberLimit: kinds.some(({ isOnShelf, ticketNumberLimit }) => isOnShelf && ticketNumberLimit),
      totalReceipts: yuan(moneyOf({ activityId: activity.activityId }).received),
    };
  },
  getActivityTicketSaleList(caller, { activityId, isOnlineTicket }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    // Splits the kinds in two by whether they are on the shelf. A request that leaves the flag out
    // gets the withdrawn ones.
    return kindsOf(activity)
      .filter(({ isOnShelf }) => isOnShelf === !!isOnlineTicket)
      .map((kind) => saleRow(kind, activity));
  },
  getActivityTransactionOverview(caller, query) {
    const { activityId } = activityForStaff(caller, query.activityId, 'staff');
    // Uses the same count of money as the sale pages, so the receipts here match the totals there.
    const { received, paidBack } = moneyOf({ activityId });
    return { receiptAmount: yuan(received), refundAmount: yuan(paidBack) };
  },
  getActivityTransactionList(caller, { activityId, lastRowId, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const transfers = transfersOf(activity.activityId);
    // The cursor is compared with transferId, which goes out as orderRowId. A client goes on by
    // sending the last orderRowId it has as lastRowId.
    return pagedAfter(transfers, ({ transferId }) => transferId, { cursor: lastRowId, ...page }).map(
      ({ transferId, userId, at, received, paidBack }) => {
        const payer = tables.users.get({ userId });
        // Adding both sides gives the amount for either direction, as long as one transfer moves
        // money only one way. A refund is therefore shown as a positive amount, and only isRefund
        // tells it apart.
        return {
          orderRowId: transferId,
          userAvatarUrl: avatarOf(payer),
          userNick: payer.userNick,
          userSex: payer.userSex,
          orderUpdateDateStr: instantText(at),
          isRefund: paidBack > 0,
          amount: yuan(received + paidBack),
        };
      },
    );
  },

  getTicketTabList: (caller, query) =>
    kindsOf(activityForStaff(caller, query.activityId, 'joint')).map(({ ticketId, ticketName }) => ({
      ticketId,
      ticketName,
    })),
  getActivityUserTicketCount(caller, query) {
    const activity = activityForStaff(caller, query.activityId, 'joint');
    // Somebody may be waiting with several tickets, so people are counted by distinct user: three
    // waiting tickets held by two users make 2.
    const waiting = tables.tickets.where({ activityId: activity.activityId, state: TicketState.WAITING });
    return {
      participantsCount: participantsOf(activity.activityId).length,
      waitUsersCount: new Set(waiting.map(({ userId }) => userId)).size,
      enableWait: queueIsOpen(activity),
    };
  },
  // Gives two different lists. The waiting list belongs to a single kind of ticket and carries
  // ranks; the other covers the participants of the whole activity, whatever ticketId says, and
  // has rank 0 throughout.
  getRegistrationList(caller, { type, searchKey, ticketId, page, size, ...query }) {
    const activity = activityForStaff(caller, query.activityId, 'joint');
    const word = searchKey?.trim() ?? '';
    if (type === LIST_TYPE.WAITING) {
      // Looks only among the kinds of this activity, so the id of a kind from elsewhere gives an
      // empty list and not the queue of another activity.
      const kind = kindsOf(activity).find((known) => known.ticketId === ticketId);
      // Each person already carries a rank when the search narrows the list. Whoever stands fifth
      // in the queue still shows as fifth, even as the only one found.
      const waiting = kind ? queueFor(kind.ticketId).filter((person) => isFound(person, word)) : [];
      return {
        registrationData: paged(waiting, { page, size }).map((person) => personRow(person, person.rank)),
      };
    }
    const people = participantsIn(activity.activityId);
    const { communityId } = readerCommunity(caller, activity);
    // The search comes before the paging, so page 1 holds the first matches and not the matches
    // among the first people.
    const found = word ? people.filter((person) => isFound(person, word)) : people;
    // The part on people brought along is added only for a reader from another community than the
    // group's own. It is made from everybody and not from the found ones, so a search doesn't
    // change it.
    return {
      registrationData: paged(found, { page, size }).map((person) => personRow(person, 0)),
      ...(communityId !== groupOf(activity).communityId && {
        uniteRegistrationData: broughtBy(people, communityId),
      }),
    };
  },
  getUserTicketInfoList(caller, { type, userId, ...query }) {
    const activity = activityForStaff(caller, query.activityId, 'joint');
    const isWaiting = type === LIST_TYPE.WAITING;
    const own = tables.tickets.where({ userId: userId ?? 0, activityId: activity.activityId });
    // Tickets in any other state are left out, so they count neither as votes nor towards the
    // payment shown.
    const tickets = own.filter(({ state }) =>
      isWaiting ? state === TicketState.WAITING : state === TicketState.TO_USE || state === TicketState.USED,
    );
    const user = userOf(userId ?? 0);
    // The same refusal covers an unknown user and one without a fitting ticket, for instance when
    // the list on the screen is older than a removal.
    if (!user || tickets.length === 0) throw new Refusal('该用户已不在名单中');
    const purchases = purchasesOf(tickets);
    // Insurance is added up per purchase and not per ticket, because the number bought is stored
    // with the purchase.
    return {
      userInfo: userCard(user, caller.user.userId),
      votes: tickets.length,
      totalPayment: paidFor(tickets),
      enablePurchaseInsurance: groupOf(activity).enablePurchaseInsurance,
      activityInsurance: purchases.reduce((sum, { purchase }) => sum + purchase.boughtInsuranceNum, 0),
      ticketPurchasingInfo: purchases.map(purchaseRow),
    };
  },
  getActivityCustomQuestionByUserId(caller, { groupId, activityId, userId }) {
    const activity = activityForStaff(caller, activityId, 'joint');
    // Purchase, activity and user must all match. An id of a purchase for another activity finds
    // nothing and is refused, although the caller may see this activity.
    const purchase = tables.purchases.find({
      joinGroupId: groupId ?? '',
      activityId: activity.activityId,
      userId: userId ?? 0,
    });
    if (!purchase) throw new Refusal('报名不存在');
    return withPictures(purchase.answers, absolute);
  },
  // The reply itself is empty. The address of the spreadsheet goes out over the socket, to the
  // connections that belong to the same sign-in and show the same community; without such a
  // connection nobody receives it.
  downloadActivityExcel(caller, { activityId }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const { signIn, token } = caller;
    // The other phones of the staff haven't asked.
    pushToAll(
      (connection) =>
        connection.caller.signIn.id === signIn.id && connection.communityId === token.communityId,
      () => ({
        msgType: 'TYPE_TEXT',
        msgSubType: 'TYPE_DOWNLOAD_EXCEL',
        msgId: activity.activityId,
        msgData: exportAddress(activity),
      }),
    );
  },

  // In these three a colleague may have been quicker, or the answer got lost: then all is as wished.
  kickOut(caller, { activityId, userId }) {
    const activity = activityToChange(caller, activityId);
    if (!takesPart(activity, userId ?? 0)) return;
    // The removal runs before the message, as its result decides whether the text promises the
    // money back.
    const hasPaid = removeMember(userId ?? 0, activity.activityId);
    tell(tables.users.get({ userId: userId ?? 0 }), {
      kind: 'activity',
      roomId: activity.activityId,
      messageTitle: '您已被移出活动',
      messageContent: `${hasPaid ? '费用将原路返还，' : ''}如有疑问请联系主办方`,
    });
  },
  kickWaiting(caller, { activityId, userId }) {
    const activity = activityToChange(caller, activityId);
    if (!takesPart(activity, userId ?? 0)) return;
    const place = { userId: userId ?? 0, activityId: activity.activityId, state: TicketState.WAITING };
    // Somebody who takes part but has no waiting ticket is refused here, before anything is
    // changed. A ticket that already holds a place is left to kickOut.
    refuseIf(!tables.tickets.has(place), '该用户已不在候补名单中');
    removeFromQueue(userId ?? 0, activity.activityId);
  },
  dissolutionActivity(caller, { activityId, reason }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    // This must come before the next check: a repeated request ends quietly here and never reaches
    // a refusal.
    if (activity.isDissolved) return;
    refuseOver(activity);
    // Hands over just this one activity next to its group, so the call names no other session of
    // the group.
    callOff(groupOf(activity), [activity], reason, caller.user.userId);
  },
  cancelActivityUnit(caller, { activityId, communityId }) {
    // The right is checked for the community that leaves and not for the activity, since a partner
    // gives up its own part. It comes first, so a caller without that right learns nothing about
    // whether the activity exists.
    const community = communityToChange(caller, communityId, 'staff');
    const activity = activityOf(activityId);
    if (!activity) throw new Refusal('活动不存在');
    leaveJoint(activity, community);
  },
  addActivityBulletin(caller, { activityId, bulletinContent }) {
    const activity = activityToChange(caller, activityId);
    // Blank text counts as no text. The trimmed form is also what gets stored, so a repeat that
    // differs only in outer spaces is still recognised below.
    const activityBulletinContent = bulletinContent?.trim() ?? '';
    refuseIf(!activityBulletinContent, '请填写公告内容');
    // Nobody takes part any more who could be told.
    refuseIf(activity.isDissolved, '活动已解散');
    // Only the newest bulletin is compared. The same text three minutes later is dropped, six
    // minutes later it is new; and if another bulletin came in between, it is posted again at
    // once.
    const last = tables.bulletins.where({ activityId: activity.activityId }).at(-1);
    // Whoever didn't hear the answer sends the same again.
    if (
      last?.activityBulletinContent === activityBulletinContent &&
      last.createTime > Date.now() - REPEATED_WITHIN_MS
    )
      return;
    // The return above skips both the row and the messages, so a repeated attempt doesn't notify
    // anybody a second time.
    tables.bulletins.insert({
      rowId: newId(),
      activityId: activity.activityId,
      activityBulletinContent,
      createTime: Date.now(),
    });
    // The recipients are whoever takes part at this moment; people who sign up later get no
    // message about it.
    const userIds = participantsOf(activity.activityId).map(({ userId }) => userId);
    tellAll(userIds, () => ({
      kind: 'activity',
      roomId: activity.activityId,
      messageTitle: '活动公告',
      messageContent: activityBulletinContent,
      actorId: caller.user.userId,
    }));
  },
  delActivityBulletin(caller, { rowId }) {
    const bulletin = tables.bulletins.find({ rowId: rowId ?? 0 });
    // Somebody was quicker, or the answer got lost: the list that loads now no longer has it.
    if (!bulletin) return;
    // Called for its check alone. The request names only the bulletin, so the activity whose
    // rights count is taken from the stored row, and the check has to pass before the row is
    // removed.
    activityToChange(caller, bulletin.activityId);
    tables.bulletins.remove(bulletin);
  },
};

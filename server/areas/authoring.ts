import { instantOf, MOST_DRAFTS } from '../../src/shared/activityRules';
import { type ActivityParamModel, ActivityTimeType, type DraftItem } from '../../src/shared/api/types';
import type { SceneName } from '../art';
import type { Caller, Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { repeatable } from '../base/repeatable';
import { groupOf, newId, paged, tables, userOf } from '../base/store';
import type { Draft } from '../base/tables';
import { HOUR_MS, periodText } from '../base/times';
import { absolute } from '../base/urls';
import { checkIntroduction } from '../rules/activityChecks';
import { asKept, asSent, copyOf, periodOf, recordOf, sessionsOf } from '../rules/activityRecord';
import { edit, editTicket, publish, refusePublished } from '../rules/authoring';
import { allInsurance } from '../rules/insurance';
import { activityForStaff, activityToChange, communityFor, communityToChange } from '../rules/rights';
import { activityTypes, communityRow, refundConditions, userRow } from '../rules/rows';

/** The scenes of the covers that are offered. */
const covers: SceneName[] = [
  'sunrise',
  'camp',
  'coast',
  'nightRun',
  'hillRide',
  'court',
  'steppe',
  'cafe',
  'street',
  'gallery',
  'gameNight',
  'pottery',
  'guitar',
  'feast',
  'coffee',
];

/** A draft that the caller may open: its community's staff write it together. */
function draftFor(caller: Caller, draftId: number | null | undefined): Draft {
  const draft = tables.drafts.find({ draftId: draftId ?? 0 });
  if (!draft) throw new Refusal('草稿已删除');
  communityFor(caller, draft.communityId, 'staff');
  return draft;
}

function draftRow({ draftId, record }: Draft): DraftItem {
  const [session] = record.activityTimesInfo;
  const [begin, end] = session ? periodOf(session).map(instantOf) : [];
  const isDaily = !record.multiStatus && record.activityTimeType === ActivityTimeType.LONG_TIME;
  return {
    draftId,
    activityPaymentType: record.activityPaymentType,
    activityPosterUrl: absolute(record.activityPosterUrl),
    activityName: record.activityName,
    activityTimeStr: begin && end ? periodText(begin, end, isDaily) : '',
    activityMeetLocation: session?.activityMeetLocation ?? '',
  };
}

/** The activity that an edited record belongs to, by any of its sessions. */
function groupEdited(caller: Caller, { activityTimesInfo }: ActivityParamModel) {
  const known = activityTimesInfo.find(({ activityId }) => activityId);
  return groupOf(activityToChange(caller, known?.activityId));
}

/** An organiser writes, publishes and changes activities. */
export const authoring: Handlers<
  | 'createActivity'
  | 'editActivity'
  | 'editActivityTicket'
  | 'getActivityParamModel'
  | 'saveDraft'
  | 'delDraft'
  | 'getDraft'
  | 'getDraftCount'
  | 'getDraftBoxList'
  | 'getActivityTypeVOList'
  | 'getRefundConditionList'
  | 'getDefaultActivityPosterUrl'
  | 'getAllInsurance'
  | 'getListForVisibility'
  | 'getSearchUniteCommunityByKeyword'
  | 'verifyActivityIntroduction'
> = {
  createActivity(caller, record) {
    const community = communityToChange(caller, record.activityCommunityId, 'staff');
    const { communityId } = community;
    const create = () => {
      const { activityId } = publish(caller.user, community, record);
      // Nobody shall publish its draft as well, although the app may not hear that this has worked.
      const isItsOwn = ({ draftId, formKey }: Draft) =>
        draftId === record.draftId || (formKey && formKey === record.formKey);
      tables.drafts.remove(...tables.drafts.where({ communityId }).filter(isItsOwn));
      return { activityId };
    };
    return repeatable('createActivity', caller.user.userId, record, create, HOUR_MS);
  },
  editActivity(caller, record) {
    const group = groupEdited(caller, record);
    const save = () => ({ activityId: edit(caller.user, group, record).activityId });
    return repeatable('editActivity', caller.user.userId, record, save, HOUR_MS);
  },
  // The texts of the sale times say the same as the instants.
  editActivityTicket(caller, { ticketStartTime: _start, ticketDeadTime: _stop, ...ticket }) {
    const activity = activityToChange(caller, ticket.activityId);
    editTicket(activity, groupOf(activity), { ...ticket, isSoldTicket: false });
  },
  getActivityParamModel(caller, { activityId, isCreateAgain }) {
    const group = groupOf(activityForStaff(caller, activityId, 'staff'));
    if (isCreateAgain) return copyOf(group);
    refuseIf(sessionsOf(group).length === 0, '活动已解散');
    return recordOf(group);
  },

  saveDraft(caller, { draftId, formKey, revision, ...sent }) {
    const { communityId } = communityToChange(caller, sent.activityCommunityId, 'staff');
    refusePublished(communityId, { formKey });
    const written = { formKey, record: asKept(sent), savedAt: Date.now() };
    const drafts = tables.drafts.where({ communityId });
    const known =
      // Whoever didn't hear the answer saves again.
      drafts.find((draft) => formKey && draft.formKey === formKey) ??
      // What a colleague has saved meanwhile stays, beside a draft of its own.
      drafts.find((draft) => draft.draftId === draftId && draft.savedAt === revision);
    if (known) return tables.drafts.change(known, written);
    refuseIf(drafts.length >= MOST_DRAFTS, '草稿箱已满，请先删除部分草稿');
    tables.drafts.insert({ draftId: newId(), communityId, ...written });
  },
  getDraft(caller, { draftId }) {
    const draft = draftFor(caller, draftId);
    return { ...asSent(draft.record), draftId: draft.draftId, revision: draft.savedAt };
  },
  // A colleague may have removed it, or the answer got lost: it is gone, as wished.
  delDraft(caller, { draftId }) {
    const draft = tables.drafts.find({ draftId: draftId ?? 0 });
    if (!draft) return;
    communityToChange(caller, draft.communityId, 'staff');
    tables.drafts.remove(draft);
  },
  getDraftCount: (caller, { communityId }) =>
    tables.drafts.count({ communityId: communityFor(caller, communityId, 'staff').communityId }),
  getDraftBoxList(caller, { communityId, ...page }) {
    const drafts = tables.drafts.where({
      communityId: communityFor(caller, communityId, 'staff').communityId,
    });
    drafts.sort((a, b) => b.savedAt - a.savedAt || b.draftId - a.draftId);
    return paged(drafts, page).map(draftRow);
  },

  getActivityTypeVOList: () => activityTypes.map(({ value, name }) => ({ type: Number(value), name })),
  getRefundConditionList: () => refundConditions.map(({ code, text }) => ({ code, text })),
  getDefaultActivityPosterUrl: () => covers.map((scene) => absolute(`/picture/${scene}/cover.png`)),
  getAllInsurance: allInsurance,

  getListForVisibility(caller, { communityId, keyword, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const word = keyword?.trim() ?? '';
    const members = tables.memberships
      .where({ communityId: community.communityId })
      .sort((a, b) => b.joinedAt - a.joinedAt || a.userId - b.userId)
      .map(({ userId }) => userOf(userId))
      .filter((user) => !!user)
      .filter((user) => user !== caller.user && user.userNick.includes(word));
    return paged(members, page).map((user) => userRow(user, caller.user.userId));
  },
  getSearchUniteCommunityByKeyword(caller, { communityId, keyword, ...page }) {
    const own = communityFor(caller, communityId, 'staff');
    const word = keyword?.trim().toLowerCase() ?? '';
    const found = tables.communities
      .where({ isDismissed: false })
      .filter((community) => community !== own && community.communityName.toLowerCase().includes(word));
    return paged(word ? found : [], page).map((community) => communityRow(community, caller.user.userId));
  },
  verifyActivityIntroduction: (_, { introductionText }) => checkIntroduction(introductionText ?? ''),
};

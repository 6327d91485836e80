import type { Standing } from '../../verify/useStanding';

/** What a tap leads to: a page, the invitation to apply, or only a word. */
export type Answer =
  { page: 'OfficialApplymentPage' | 'OfficialApplyResult' } | { invites: true } | { text: string };

const [OWNS_ANOTHER, ANOTHER_APPLIES] = [0, 1];
const reasons: Record<number, Answer> = {
  [OWNS_ANOTHER]: { text: '你已有一个官V圈子，不能再次申请' },
  [ANOTHER_APPLIES]: { text: '你已有一个在申请中的官V圈子，不能再次申请' },
};
const cantApply: Answer = { text: '暂时无法申请官V，请联系客服' };

const underReview = [
  'CHECKING',
  'ACCOUNT_NEED_VERIFY',
  'AUDITING',
  'MANUAL_VERIFYING',
  'NEED_SIGN',
  'FROZEN',
];

/** Whether an application in this state closes what is reserved to official communities, also to one of them. */
export const isUnderReview = (applicationState = '') => underReview.includes(applicationState);

/** A tap on the notice that tells of the community's application. */
export const answerOfNotice = ({ certified }: Standing): Answer =>
  reasons[certified] ?? { page: 'OfficialApplyResult' };

/** A tap on the badge of a community that isn't official. */
export function answerOfBadge(standing: Standing): Answer {
  if (standing.applymentsAble) return { page: 'OfficialApplymentPage' };
  return standing.hadApplyments ? answerOfNotice(standing) : cantApply;
}

/** A tap on what is reserved to official communities, in another one. */
export function answerOfReserved({ certified, hadApplyments }: Standing): Answer {
  // So the server answers the staff, of whom only the owner can apply.
  if (certified === OWNS_ANOTHER && !hadApplyments) return cantApply;
  return reasons[certified] ?? { invites: true };
}

import type { ReplyOf } from '@/shared/api/types';

/** What the server says of applying for the official verification. */
export type ApplyResult = ReplyOf<'canApply'>;

/** What a tap leads to: a page, the invitation to apply, or only a word. */
type Answer =
  { page: 'OfficialApplymentPage' | 'OfficialApplyResult' } | { invites: true } | { text: string };

const [OWNS_ANOTHER, ANOTHER_APPLIES] = [0, 1];
const reasons: Record<number, Answer> = {
  [OWNS_ANOTHER]: { text: '你已有一个官V圈子，不能再次申请' },
  [ANOTHER_APPLIES]: { text: '你已有一个在申请中的官V圈子，不能再次申请' },
};

const underReview = [
  'CHECKING',
  'ACCOUNT_NEED_VERIFY',
  'AUDITING',
  'MANUAL_VERIFYING',
  'NEED_SIGN',
  'FROZEN',
];

/** A tap on the notice that tells of the community's application. */
export const answerOfNotice = ({ certified }: ApplyResult): Answer =>
  reasons[certified] ?? { page: 'OfficialApplyResult' };

/** A tap on the badge of a community; nothing where it is official already. */
export function answerOfBadge(isOfficial: boolean, result: ApplyResult): Answer | undefined {
  if (isOfficial) return undefined;
  if (result.applymentsAble) return { page: 'OfficialApplymentPage' };
  if (!result.hadApplyments) return { text: '暂时无法申请官V，请联系客服' };
  return answerOfNotice(result);
}

/** A tap on what is reserved to official communities; nothing where it may go on. */
export function answerOfReserved(
  isOfficial: boolean,
  { certified }: ApplyResult,
  applicationState = '',
): Answer | undefined {
  if (underReview.includes(applicationState)) return { text: '官V认证审核中' };
  return isOfficial ? undefined : (reasons[certified] ?? { invites: true });
}

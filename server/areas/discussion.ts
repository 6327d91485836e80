import { AnswerManageType, AnswerType, DiscussionLine, MembershipStatus } from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { activityOf, groupOf, newId, roleOf, tables } from '../base/store';
import type { Answer } from '../base/tables';
import { leaveMessage, linesBefore, say } from '../rules/discussion';
import { isForbidden } from '../rules/forbidden';
import { staffOf, tell } from '../rules/notify';
import { activityForUser, activityToChange } from '../rules/rights';
import { userRow } from '../rules/rows';

function manageTypeOf({ answerType, userId }: Answer, communityId: number): number {
  if (answerType !== AnswerType.ORGANISER) return 0;
  const isOwner = roleOf(userId, communityId) === MembershipStatus.OWNER;
  return isOwner ? AnswerManageType.OWNER : AnswerManageType.MANAGER;
}

/** Offered to whoever doesn't know how to begin. */
const openings = ['大家好，第一次参加～', '请问需要自己带装备吗？', '有一起拼车的吗？', '结束大概几点？'];

/** What people ask about an activity, and say to each other on its page. */
export const discussion: Handlers<
  | 'getActivityQuestion'
  | 'getActivityQuestionList'
  | 'getActivityQuestionAddQuestion'
  | 'getActivityQuestionAddAnswer'
  | 'getActivityChatMessageList'
  | 'getMessageTips'
  | 'sendActivityChatMessage'
  | 'sendShareActivityChatMessage'
  | 'activityChatLike'
> = {
  getActivityQuestion(caller, { activityId }) {
    const asked = tables.questions
      .where({ activityId: activityForUser(caller, activityId).activityId })
      .toReversed();
    return {
      questionNum: asked.length,
      questionList: asked.slice(0, 3).map(({ questionId, questionContent }) => ({
        questionId,
        questionContent,
        answerNum: tables.answers.count({ questionId }),
      })),
    };
  },
  getActivityQuestionList(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    const { communityId } = groupOf(shown);
    const asked = tables.questions.where({ activityId: shown.activityId }).toReversed();
    return asked.map(({ questionId, questionContent }) => ({
      questionId,
      questionContent,
      answerList: tables.answers.where({ questionId }).map((answer) => ({
        answerId: answer.answerId,
        answerName: userRow(tables.users.get({ userId: answer.userId }), caller.user.userId).userNick,
        answerContent: answer.answerContent,
        answerType: answer.answerType,
        manageType: manageTypeOf(answer, communityId),
        questionId,
      })),
    }));
  },
  getActivityQuestionAddQuestion(caller, { activityId, questionContent }) {
    const shown = activityForUser(caller, activityId);
    refuseIf(!questionContent.trim(), '请输入内容');
    refuseIf(isForbidden(questionContent), '内容含有违规信息，请修改');
    const { userId } = caller.user;
    const question = { activityId: shown.activityId, userId, questionContent: questionContent.trim() };
    // Whoever didn't hear the answer sends the same again.
    if (tables.questions.has(question)) return;
    tables.questions.insert({ ...question, questionId: newId(), createTime: Date.now() });
    for (const reader of staffOf(groupOf(shown).communityId))
      tell(reader, {
        kind: 'staffSystem',
        messageTitle: '活动收到新的提问',
        messageContent: questionContent.trim(),
        actorId: userId,
      });
  },
  getActivityQuestionAddAnswer(caller, { questionId, answerContent, answerType }) {
    const question = tables.questions.find({ questionId });
    const asked = question && activityOf(question.activityId);
    if (!question || !asked) throw new Refusal('该问题已删除');
    const isForOrganiser = answerType === AnswerType.ORGANISER;
    if (isForOrganiser) activityToChange(caller, asked.activityId);
    else activityForUser(caller, asked.activityId);
    refuseIf(!answerContent.trim(), '请输入内容');
    refuseIf(isForbidden(answerContent), '内容含有违规信息，请修改');
    const { userId } = caller.user;
    const type = isForOrganiser ? AnswerType.ORGANISER : AnswerType.PARTICIPANT;
    const answer = { questionId, userId, answerContent, answerType: type };
    if (tables.answers.has(answer)) return;
    const answerId = newId();
    tables.answers.insert({ ...answer, answerId });
    tell(tables.users.get({ userId: question.userId }), {
      kind: 'ask',
      roomId: asked.activityId,
      answerId,
      messageTitle: '您的问题有了新回答',
      messageContent: answerContent.trim(),
      actorId: userId,
    });
  },

  getActivityChatMessageList(caller, { activityId, maxRowId, size }) {
    const shown = activityForUser(caller, activityId);
    const lines = linesBefore(shown.activityId, maxRowId, size || undefined);
    return lines.map((line) => leaveMessage(line, caller.user.userId));
  },
  getMessageTips: () => openings,
  sendActivityChatMessage(caller, { activityId, messageContent, uuid }) {
    const shown = activityForUser(caller, activityId);
    refuseIf(!messageContent?.trim(), '请输入内容');
    refuseIf(isForbidden(messageContent), '内容含有违规信息，请修改');
    // Whoever didn't hear the answer sends the same again.
    const { userId } = caller.user;
    const said = uuid && tables.leaveMessages.find({ activityId: shown.activityId, userId, uuid });
    if (said) return said.messageId;
    return say(caller.user, shown.activityId, messageContent?.trim() ?? '', { uuid: uuid ?? undefined });
  },
  sendShareActivityChatMessage(caller, { activityId }) {
    const shown = activityForUser(caller, activityId);
    say(caller.user, shown.activityId, '分享了活动', { messageType: DiscussionLine.SYSTEM });
  },
  activityChatLike: () => undefined,
};

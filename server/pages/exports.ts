import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Hono } from 'hono';
import writeExcelFile from 'write-excel-file/node';
import { type CustomQuestion, QuestionType } from '../../src/shared/api/types';
import { isOwnQuestion } from '../../src/shared/signUpFormRules';
import { activityOf, groupOf } from '../base/store';
import { type Activity, TicketState } from '../base/tables';
import { instantText, MINUTE_MS } from '../base/times';
import { absolute } from '../base/urls';
import { kindName, paidFor, participantsIn, purchaseRow, purchasesOf } from '../rules/signUps';

// The list of participants as a spreadsheet. Its link is opened in a browser, where nobody is signed in: it can't be
// guessed, and soon leads nowhere.

const VALID_MS = 10 * MINUTE_MS;
/** What one cell holds. */
const MOST_CHARACTERS = 32_767;

const key = randomBytes(32);
const signatureOf = (facts: string) => createHmac('sha256', key).update(facts).digest('hex').slice(0, 32);

/** Where whoever is told the address finds the participants of a session, for a while. */
export function exportAddress({ activityId }: Activity): string {
  const facts = `${activityId}-${Date.now() + VALID_MS}`;
  return absolute(`/export/${facts}-${signatureOf(facts)}.xlsx`);
}

function activityAt(name: string): Activity | undefined {
  const [, facts = '', activityId, until, signature = ''] =
    /^((\d+)-(\d+))-([\da-f]{32})\.xlsx$/.exec(name) ?? [];
  const isSigned = timingSafeEqual(Buffer.from(signatureOf(facts)), Buffer.from(signature.padEnd(32)));
  return isSigned && Number(until) > Date.now() ? activityOf(Number(activityId)) : undefined;
}

/** A text stays one, whatever it looks like: a name that begins with "=" calculates nothing, and no zero is lost. */
const text = (value: string) => ({
  type: String,
  // The file's format has no place for control characters.
  value: value.replace(/[^\P{Cc}\t\n]/gu, '').slice(0, MOST_CHARACTERS),
});
const number = (value: number) => ({ type: Number, value });

const { CHOICE, CHOICES, PICTURES } = QuestionType;

/** One row for each purchase, with what was answered in its sign-up form. */
function rowsOf(activity: Activity) {
  const { customQuestions } = groupOf(activity);
  const facts = [
    '用户名',
    '票种',
    '票数',
    '票号',
    '已验票',
    '支付金额(元)',
    '报名时间',
    '参与者类型',
    '报名来源',
  ];
  const head = [...facts, ...customQuestions.map(({ title }) => title)];
  const rows = participantsIn(activity.activityId).flatMap(({ user, tickets }) =>
    purchasesOf(tickets).map((own) => {
      const { ticketCount, createTimeStr, participantTypeStr, invitedCommunityName } = purchaseRow(own);
      const answers = customQuestions.map(({ id, type }) => {
        // A fixed one, such as the phone number, can have been taken out and put in again.
        const isAnswer = (answer: CustomQuestion) =>
          answer.id === id || (answer.type === type && !isOwnQuestion(answer));
        const options = own.purchase.answers.find(isAnswer)?.option ?? [];
        const isChoice = type === CHOICE || type === CHOICES;
        return options
          .filter(({ selected }) => !isChoice || selected)
          .map(({ content }) => (type === PICTURES ? absolute(content) : content))
          .join(isChoice ? '、' : '\n');
      });
      return [
        text(user.userNick),
        text(kindName(own.purchase.ticketId)),
        number(ticketCount),
        text(own.tickets.map(({ ticketNumber }) => ticketNumber).join('、')),
        number(own.tickets.filter(({ state }) => state === TicketState.USED).length),
        number(paidFor(own.tickets)),
        text(createTimeStr),
        text(participantTypeStr),
        text(invitedCommunityName),
        ...answers.map(text),
      ];
    }),
  );
  return { head, rows };
}

async function spreadsheetOf(activity: Activity): Promise<Buffer> {
  const { head, rows } = rowsOf(activity);
  const heading = head.map((title) => ({ ...text(title), fontWeight: 'bold' as const }));
  return writeExcelFile([heading, ...rows], {
    sheet: '参与成员',
    columns: head.map(() => ({ width: 18 })),
    stickyRowsCount: 1,
  }).toBuffer();
}

export function addExports(app: Hono) {
  app.get('/export/:name', async (c) => {
    const activity = activityAt(c.req.param('name'));
    if (!activity) return c.text('链接已失效，请在芬洛中重新生成表单。', 404);
    const fileName = encodeURIComponent(`${groupOf(activity).activityName}-${instantText(Date.now())}.xlsx`);
    return c.body(new Uint8Array(await spreadsheetOf(activity)), 200, {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'Content-Disposition': `attachment; filename*=UTF-8''${fileName}`,
      'Cache-Control': 'no-store',
    });
  });
}

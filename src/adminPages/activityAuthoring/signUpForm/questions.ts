import { guid } from '@/services/guid';
import { type CustomQuestion, type CustomQuestionOption, QuestionType } from '@/shared/api/types';
import { hasOptions, LEAST_OPTIONS } from '@/shared/signUpFormRules';

/** A question while it is written, with the keys by which its rows are told apart. */
export interface Question extends Omit<CustomQuestion, 'option'> {
  rowId: string;
  option: (CustomQuestionOption & { rowId: string })[];
}

/** What every participant may be asked for, in the order of the form. */
export const fixedQuestions = [
  { type: QuestionType.NAME, title: '称呼' },
  { type: QuestionType.MOBILE, title: '手机号' },
  { type: QuestionType.WEIXIN, title: '微信号' },
  { type: QuestionType.QQ, title: 'QQ号' },
  { type: QuestionType.EMAIL, title: '邮箱' },
];

const newOption = (place: number) => ({ id: place + 1, content: '', selected: false, rowId: guid() });

export const newQuestion = (type: number): Question => ({
  type,
  title: fixedQuestions.find((fixed) => fixed.type === type)?.title ?? '',
  // Other questions have one as well: it will hold the answer.
  option: Array.from({ length: hasOptions({ type }) ? LEAST_OPTIONS : 1 }, (_, i) => newOption(i)),
  rowId: guid(),
});

export const withOption = (question: Question): Question => ({
  ...question,
  option: [...question.option, newOption(question.option.length)],
});

/** The options behind it move up, and are counted anew. */
export const withoutOption = (question: Question, rowId: string): Question => ({
  ...question,
  option: question.option
    .filter((option) => option.rowId !== rowId)
    .map((option, i) => ({ ...option, id: i + 1 })),
});

/** Rewords an option, or the question itself. */
export const reworded = (question: Question, text: string, optionRowId?: string): Question =>
  optionRowId === undefined
    ? { ...question, title: text }
    : {
        ...question,
        option: question.option.map((option) =>
          option.rowId === optionRowId ? { ...option, content: text } : option,
        ),
      };

export const toRows = (questions: readonly CustomQuestion[]): Question[] =>
  questions.map((question) => ({
    ...question,
    rowId: guid(),
    option: question.option.map((option) => ({ ...option, rowId: guid() })),
  }));

export const fromRows = (questions: readonly Question[]): CustomQuestion[] =>
  questions.map(({ rowId: _, ...question }) => ({
    ...question,
    title: question.title.trim(),
    option: question.option.map(({ rowId: _, ...option }) => ({ ...option, content: option.content.trim() })),
  }));

import { type CustomQuestion, QuestionType } from './api/types/orders';
import { validate } from './validate';

// What the questions of an activity's sign-up form must keep to, in the organiser's form and in the back end.

export const MOST_OWN_QUESTIONS = 5;
export const LEAST_OPTIONS = 2;
export const MOST_OPTIONS = 6;
const MOST_BYTES = 60;

/** Whether the organiser words it: the five fixed details of a participant need no wording. */
export const isOwnQuestion = ({ type }: Pick<CustomQuestion, 'type'>) =>
  type >= QuestionType.TEXT && type <= QuestionType.PICTURES;

export const hasOptions = ({ type }: Pick<CustomQuestion, 'type'>) =>
  type === QuestionType.CHOICE || type === QuestionType.CHOICES;

function wordingFault(text: string) {
  const wording = text.trim();
  if (!wording) return '请完善填写信息';
  if (validate.getByteLen(wording) > MOST_BYTES) return '最多只可输入20个汉字或者60个字符';
  return validate.emoji(wording) ? '仅支持中英文数字、标点符号' : undefined;
}

/** What is wrong with the wording of a question and of its options; `optionIndex` is -1 for the question itself. */
export function questionFaults(question: CustomQuestion): { optionIndex: number; text: string }[] {
  if (!isOwnQuestion(question)) return [];
  const wordings = [
    question.title,
    ...(hasOptions(question) ? question.option : []).map(({ content }) => content),
  ];
  return wordings.flatMap((wording, i) => {
    const text = wordingFault(wording);
    return text ? [{ optionIndex: i - 1, text }] : [];
  });
}

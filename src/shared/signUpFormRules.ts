import { type CustomQuestion, QuestionType } from './api/types/orders';
import { validate } from './validate';

// What the questions of an activity's sign-up form must keep to, and the answers, in the app and in the back end.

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

/** The fixed details of a participant, and what they must look like. */
export const detailTests: Record<number, (text: string) => boolean> = {
  [QuestionType.NAME]: validate.nick,
  [QuestionType.MOBILE]: validate.mobile,
  [QuestionType.WEIXIN]: validate.weixin,
  [QuestionType.QQ]: validate.qq,
  [QuestionType.EMAIL]: validate.email,
};

const INCOMPLETE = '需要完整填写报名信息才可报名哦';

/** What is wrong with an answer; nothing when it is fine. */
export function answerFault({ type, option }: Pick<CustomQuestion, 'type' | 'option'>): string | undefined {
  const text = option[0]?.content.trim() ?? '';
  const isGood = detailTests[type];
  const hasChoice = option.some(({ selected }) => selected);
  if (isGood) {
    if (!text) return INCOMPLETE;
    return isGood(text) ? undefined : '请填写正确的信息';
  }
  if (type === QuestionType.TEXT) return text ? undefined : INCOMPLETE;
  if (type === QuestionType.CHOICE) return hasChoice ? undefined : '请选1个选项';
  if (type === QuestionType.CHOICES) return hasChoice ? undefined : '请至少选择一个选项';
  if (type !== QuestionType.PICTURES) return undefined;
  return option.length > 0 && option.every(({ content }) => content) ? undefined : '请上传图片';
}

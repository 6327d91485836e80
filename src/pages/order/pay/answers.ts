import { isStored } from '@/components/media/useStoredPictures';
import { type CustomQuestion, type CustomQuestionOption, QuestionType } from '@/shared/api/types';
import { validate } from '@/shared/validate';

interface OneLineAnswer {
  title: string;
  keyboardType?: 'number-pad';
  isGood: (text: string) => boolean;
}

export const oneLineAnswers: Record<number, OneLineAnswer> = {
  [QuestionType.NAME]: { title: '称呼', isGood: validate.nick },
  [QuestionType.MOBILE]: { title: '手机号', keyboardType: 'number-pad', isGood: validate.mobile },
  [QuestionType.WEIXIN]: { title: '微信号', isGood: validate.weixin },
  [QuestionType.QQ]: { title: 'QQ', keyboardType: 'number-pad', isGood: validate.qq },
  [QuestionType.EMAIL]: { title: '邮箱', isGood: validate.email },
};

const INCOMPLETE = '需要完整填写报名信息才可报名哦';

/** What is wrong with an answer; nothing when it is fine. */
export function wrongAnswer({ type, option }: CustomQuestion): string | undefined {
  const text = option[0]?.content.trim() ?? '';
  const oneLine = oneLineAnswers[type];
  const hasChoice = option.some(({ selected }) => selected);
  if (oneLine) {
    if (!text) return INCOMPLETE;
    return oneLine.isGood(text) ? undefined : '请填写正确的信息';
  }
  if (type === QuestionType.TEXT) return text ? undefined : INCOMPLETE;
  if (type === QuestionType.CHOICE) return hasChoice ? undefined : '请选1个选项';
  if (type === QuestionType.CHOICES) return hasChoice ? undefined : '请至少选择一个选项';
  if (type !== QuestionType.PICTURES) return undefined;
  return option.length > 0 && option.every(({ content }) => content) ? undefined : '请上传图片';
}

const picturesAsOptions = (addresses: readonly string[]): CustomQuestionOption[] =>
  addresses.map((content, id) => ({ content, id, selected: false }));

export type AnswerChange = { text: string } | { radioIndex: number } | { images: readonly string[] };

/** The question with a changed answer. A change that doesn't fit it leaves it as it was. */
export function answered(question: CustomQuestion, change: AnswerChange): CustomQuestion {
  const { type, option } = question;
  if ('images' in change) return { ...question, option: picturesAsOptions(change.images) };
  if ('text' in change) {
    const [slot] = option;
    return slot ? { ...question, option: [{ ...slot, content: change.text.trim() }] } : question;
  }
  const choose = (known: CustomQuestionOption, i: number) => {
    if (type === QuestionType.CHOICE) return { ...known, selected: i === change.radioIndex };
    return i === change.radioIndex ? { ...known, selected: !known.selected } : known;
  };
  return { ...question, option: option.map(choose) };
}

/** The form with what was answered to the same questions before. */
export const refilled = (form: CustomQuestion[], kept: CustomQuestion[] = []): CustomQuestion[] =>
  form.map((question) => {
    const { id, type, title, option } = question;
    const former = kept.find((known) => known.id === id && known.type === type && known.title === title);
    if (!former) return question;
    if (type !== QuestionType.CHOICE && type !== QuestionType.CHOICES)
      return { ...question, option: former.option };
    const taken = former.option.filter(({ selected }) => selected).map(({ content }) => content);
    return { ...question, option: option.map((o) => ({ ...o, selected: taken.includes(o.content) })) };
  });

/** Pictures count only once they have been stored. */
export const asLoaded = (question: CustomQuestion): CustomQuestion =>
  question.type === QuestionType.PICTURES
    ? { ...question, option: question.option.filter(({ content }) => isStored(content)) }
    : question;

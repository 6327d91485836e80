import { isStored } from '@/components/media/useStoredPictures';
import { type CustomQuestion, type CustomQuestionOption, QuestionType } from '@/shared/api/types';

/** The details that fit on one line, as the form names them. */
export const oneLineAnswers: Record<number, { title: string; keyboardType?: 'number-pad' }> = {
  [QuestionType.NAME]: { title: '称呼' },
  [QuestionType.MOBILE]: { title: '手机号', keyboardType: 'number-pad' },
  [QuestionType.WEIXIN]: { title: '微信号' },
  [QuestionType.QQ]: { title: 'QQ', keyboardType: 'number-pad' },
  [QuestionType.EMAIL]: { title: '邮箱' },
};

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

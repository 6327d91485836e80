/*
 * Holds the list of sign-up questions while it is edited and gives the page its actions. Stored
 * questions become rows with a rowId on the way in, and fromRows strips these keys again for
 * comparing and saving. Changes go through functional state updates that find their question by
 * rowId, so a dialog confirmed later still works on the current list. Submitting either hands the
 * list to onSave or reports the first fault and marks the faulty rows.
 */
import { useMemoizedFn } from 'ahooks';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import { type CustomQuestion, QuestionType } from '@/shared/api/types';
import { isOwnQuestion, LEAST_OPTIONS, MOST_OWN_QUESTIONS, questionFaults } from '@/shared/signUpFormRules';
import { useShowAdded } from '../parts/useShowAdded';
import { fromRows, newQuestion, type Question, toRows, withoutOption } from './questions';

/**
 * The kinds offered in the action sheet, in this order; id is the question type that is passed to
 * newQuestion.
 */
const kinds = [
  { id: QuestionType.TEXT, label: '填写项' },
  { id: QuestionType.CHOICE, label: '单选' },
  { id: QuestionType.CHOICES, label: '多选' },
  { id: QuestionType.PICTURES, label: '图片' },
];

/** The questions that participants answer when they sign up, while the organiser writes them. */
export function useService(
  initial: readonly CustomQuestion[] = [],
  onSave: (questions: CustomQuestion[]) => void,
) {
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<string>();
  const { showNext, onContentSizeChange } = useShowAdded(ScrollViewRef);
  // The initialiser runs on the first render only, so the rowIds stay stable. An initial list that
  // arrives later doesn't replace the rows, though isChanged would be measured against it.
  const [customQuestions, setCustomQuestions] = useState(() => toRows(initial));

  const pushCustomQuestion = useMemoizedFn((type: number) =>
    setCustomQuestions((known) => [...known, newQuestion(type)]),
  );
  // Questions with another rowId are returned as the same objects, so their memoised cards see no
  // new question. A rowId that is no longer in the list changes nothing.
  const updateCustomQuestion = useMemoizedFn((rowId: string, change: (question: Question) => Question) =>
    setCustomQuestions((known) =>
      known.map((question) => (question.rowId === rowId ? change(question) : question)),
    ),
  );

  // Asks before a removal. Cancelling leaves the list as it is, because remove runs only from the
  // confirm handler.
  const ask = (title: string, remove: () => void) =>
    dialogShow({
      IconName: '$icon_tishi',
      title,
      confirmText: '确认',
      comfirm: () => {
        dialogHide();
        remove();
      },
    });
  const removeQuestion = useMemoizedFn((question: Question) => {
    // Compares by rowId, not by object: the question may have been reworded, and so replaced,
    // since the card was drawn.
    const remove = () => setCustomQuestions((known) => known.filter(({ rowId }) => rowId !== question.rowId));
    // Only a question of the organiser's own is asked about, as its wording would be lost. Others
    // go at once.
    if (isOwnQuestion(question)) ask('是否删除该表单项?', remove);
    else remove();
  });
  const removeOption = useMemoizedFn((question: Question, rowId: string) => {
    // At the minimum the removal is refused before any dialog opens, so a confirmed removal leaves
    // at least LEAST_OPTIONS.
    if (question.option.length <= LEAST_OPTIONS) return toast(`问题选项最少${LEAST_OPTIONS}个`);
    ask('是否删除该问题选项?', () =>
      updateCustomQuestion(question.rowId, (known) => withoutOption(known, rowId)),
    );
  });

  const addCustomQuestion = () => {
    // Only questions that pass isOwnQuestion count towards the maximum, so the others in the list
    // take up no place.
    if (customQuestions.filter(isOwnQuestion).length >= MOST_OWN_QUESTIONS) return toast('最多添加五个问题');
    actionSheetShow({
      actionItems: kinds.map((kind) => ({
        ...kind,
        onPress: () => {
          actionSheetHide();
          showNext();
          pushCustomQuestion(kind.id);
        },
      })),
      onCancel: actionSheetHide,
    });
  };

  const submit = () => {
    // Each fault is tied to the row where it is shown: an optionIndex of 1 gives the rowId of the
    // second option, and an index that matches no option falls back to the question's own row.
    const faults = customQuestions.flatMap((question) =>
      questionFaults(question).map(({ optionIndex, text }) => ({
        rowId: question.option[optionIndex]?.rowId ?? question.rowId,
        text,
      })),
    );
    // The faults follow the order of the questions, so the first one belongs to the topmost faulty
    // question. Its text is the toast, while every faulty row is marked.
    if (!faults[0]) return onSave(fromRows(customQuestions));
    toast(faults[0].text);
    void mark(faults.map(({ rowId }) => rowId));
  };

  // isChanged compares without rowIds and after trimming, so typing an old text back in counts as
  // no change.
  return {
    customQuestions,
    isChanged: !isEqual(fromRows(customQuestions), initial),
    pushCustomQuestion,
    updateCustomQuestion,
    removeQuestion,
    removeOption,
    addCustomQuestion,
    submit,
    ScrollViewRef,
    setHintRef,
    onContentSizeChange,
  };
}

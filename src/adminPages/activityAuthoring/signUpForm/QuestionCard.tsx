/*
 * Draws one question that the organiser wrote: its title, then its numbered options if its type
 * has any, with buttons to delete them and a row to add one. The card keeps no state of its own.
 * What is typed goes through updateCustomQuestion as a change to apply to the question with this
 * rowId, and comes back as a new question prop. Deletions are only asked for here; useService
 * decides whether they need confirming.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { QuestionType } from '@/shared/api/types';
import { hasOptions, MOST_OPTIONS } from '@/shared/signUpFormRules';
import { AddRow } from '../parts/AddRow';
import { InputForm } from './InputForm';
import { type Question, reworded, withOption } from './questions';
import type { useService } from './useService';

/**
 * Picked from the return type of useService, so a changed signature there shows up here as a type
 * error. The memo below only spares a render while these functions and the question object stay
 * the same between renders.
 */
interface Props
  extends Pick<
    ReturnType<typeof useService>,
    'updateCustomQuestion' | 'removeQuestion' | 'removeOption' | 'setHintRef'
  > {
  question: Question;
}

/**
 * A type without an entry here gets an empty heading, through the ?? '' where it is read.
 */
const titles: Partial<Record<number, string>> = {
  [QuestionType.TEXT]: '填写项:',
  [QuestionType.CHOICE]: '单选:',
  [QuestionType.CHOICES]: '多选:',
  [QuestionType.PICTURES]: '上传图片:',
};

/**
 * The icon has no text, so "of" completes the spoken label: an untitled question is announced as
 * 删除问题, its second option as 删除选项2.
 */
const DeleteButton = ({ of, onPress }: { of: string; onPress(): void }) => (
  <Pressable role="button" aria-label={`删除${of}`} hitSlop={px(10)} onPress={onPress}>
    <Icon name="$icon_delete" size={px(16)} />
  </Pressable>
);

/** One of the organiser's own questions. */
export const QuestionCard = memo(function QuestionCard({
  question,
  updateCustomQuestion,
  removeQuestion,
  removeOption,
  setHintRef,
}: Props) {
  const { rowId, type, title, option } = question;
  // Without an optionRowId the title is reworded, with one that option's content. The change is
  // applied to the question held in state, not to the prop drawn here, so that an edit made in
  // between isn't lost.
  const reword = (text: string, optionRowId?: string) =>
    updateCustomQuestion(rowId, (known) => reworded(known, text, optionRowId));
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <DeleteButton of={title || '问题'} onPress={() => removeQuestion(question)} />
        <InputForm
          title={titles[type] ?? ''}
          isBold
          value={title}
          onChangeText={reword}
          hintRef={(handle) => setHintRef(rowId, handle)}
        />
      </View>
      {hasOptions(question) &&
        option.map(({ rowId: optionRowId, id, content }) => (
          <View key={optionRowId} style={[styles.row, styles.line]}>
            <DeleteButton of={`选项${id}`} onPress={() => removeOption(question, optionRowId)} />
            <InputForm
              title={`选项${id}`}
              value={content}
              onChangeText={(text) => reword(text, optionRowId)}
              hintRef={(handle) => setHintRef(optionRowId, handle)}
            />
          </View>
        ))}
      {hasOptions(question) && option.length < MOST_OPTIONS && (
        <View style={styles.line}>
          <AddRow title="添加选项" onPress={() => updateCustomQuestion(rowId, withOption)} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { paddingHorizontal: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  row: { flexDirection: 'row', alignItems: 'center', gap: px(10) },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
});

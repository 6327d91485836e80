/*
 * Draws the questions of the sign-up form and passes what the user enters to the context of the
 * page. The type of a question picks its input, and each input hands over a handle under the
 * question's id, by which the form can find it again. The answers live in the context and come
 * back as props; of its own, an input here keeps only the error hint and, for long texts, the text
 * as typed. An entry that would do as an answer takes the hint away at once.
 */
import { partition } from 'es-toolkit/array';
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { ErrorHint, type ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import { type OnQuestionLayout, SelectForm } from '@/components/form/answers/SelectForm';
import { Textarea } from '@/components/form/Textarea';
import { useHintTextColor } from '@/components/form/useHintTextColor';
import { ImageMedia as PhotoGrid } from '@/components/media/ImageMedia';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { type CustomQuestion, QuestionType } from '@/shared/api/types';
import { detailTests } from '@/shared/signUpFormRules';
import { cardStyle } from '../blocks/cards';
import { oneLineAnswers } from './answers';
import { usePayInfo } from './context';

interface AnswerProps {
  title: string;
  onLayout: OnQuestionLayout;
}

interface TextProps extends AnswerProps {
  value: string;
  onChangeText: (text: string) => void;
  /** Whether a text would do as the answer. */
  verify: (text: string) => boolean;
}

/** The wrapper by which the form finds a question, and the question's title colour. */
function useQuestion(onLayout: OnQuestionLayout) {
  // The hint colours the title through titleStyle, which is falsy without one and is then ignored
  // in a style array. Each input calls reset itself, since only it knows when its answer will do.
  const { hint, errorCallback, reset } = useHintTextColor();
  const ref = useRef<ErrorHintHandle>(null);
  return {
    titleStyle: hint && styles.wrong,
    reset,
    wrapper: {
      ref,
      error: errorCallback,
      // The ref is read when the layout event fires and not while rendering: on the first render
      // it is still null, but by then the wrapper is mounted and has set it.
      onLayout: (event: Parameters<OnQuestionLayout>[0]) => onLayout(event, ref.current),
    },
  };
}

export function InputForm(props: TextProps & { keyboardType?: 'number-pad' }) {
  const { title, value, keyboardType, onChangeText, verify, onLayout } = props;
  const { wrapper, titleStyle, reset } = useQuestion(onLayout);
  return (
    <ErrorHint {...wrapper}>
      <MenuListCell
        type={MenuItemType.INPUT}
        title={title}
        value={value}
        placeholder="请输入"
        keyboardType={keyboardType}
        style={styles.line}
        titleStyle={[styles.label, titleStyle]}
        valueStyle={styles.value}
        onChangeText={(text) => {
          onChangeText(text);
          // The check sees the text without the blanks around it, as the answer is kept, so that
          // blanks alone cannot pass for one. A text that fails leaves the hint as it is; typing
          // never sets one.
          if (verify(text.trim())) reset();
        }}
      />
    </ErrorHint>
  );
}

export function WriteTxet({ title, value, onChangeText, verify, onLayout }: TextProps) {
  const { wrapper, titleStyle, reset } = useQuestion(onLayout);
  // The answer is kept without the blanks around it, but the user goes on writing behind one.
  const [text, setText] = useState(value);
  return (
    <ErrorHint {...wrapper} style={styles.block}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
      <Textarea
        value={text}
        placeHolder="请输入"
        autoFocus={false}
        showCount={false}
        containerStyle={styles.textarea}
        textInputProps={{ 'aria-label': title }}
        onChangeText={(typed) => {
          // After "a " the field still shows the blank, so that the next word can follow, while
          // the kept answer is "a". The local text takes the value only when mounted, so a later
          // change of the value from outside does not show in the field.
          setText(typed);
          onChangeText(typed);
          if (verify(typed.trim())) reset();
        }}
      />
    </ErrorHint>
  );
}

interface ImageProps extends AnswerProps {
  imageList: readonly string[];
  onChoose: (pictures: PickedMedia[]) => void;
}

/**
 * Has the same name as the grid it draws, which is therefore imported as PhotoGrid.
 */
export function ImageMedia({ title, imageList, onChoose, onLayout }: ImageProps) {
  const { wrapper, titleStyle, reset } = useQuestion(onLayout);
  return (
    <ErrorHint {...wrapper} style={styles.block}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
      <PhotoGrid
        imageList={imageList}
        onChoose={(pictures) => {
          onChoose(pictures);
          // An empty list is no answer and leaves the hint in place. With pictures it goes at
          // once, without waiting for what onChoose has started.
          if (pictures.length > 0) reset();
        }}
      />
    </ErrorHint>
  );
}

function Question({ question }: { question: CustomQuestion }) {
  const { updateCustomQuestion, choosePictures, setHintRef } = usePayInfo();
  const { id, type, title, option } = question;
  // A text answer is the content of the first option; a question without options reads as an empty
  // one.
  const value = option[0]?.content ?? '';
  // Keeps the same array until the options change, so that the grid does not get a new list on
  // each render.
  const images = useMemo(() => option.map(({ content }) => content), [option]);
  // The measured position is not used; only the handle is registered, under the id of the
  // question.
  const onLayout: OnQuestionLayout = (_event, handle) => setHintRef(id, handle);
  const onChangeText = (text: string) => updateCustomQuestion(id, { text });

  const oneLine = oneLineAnswers[type];
  const verify = detailTests[type];
  // Title and keyboard come from the app's own table and not from the question: a MOBILE question
  // is headed "手机号" and brings up the number pad. A type needs both an entry there and a test, or
  // it falls through to the switch.
  if (oneLine && verify) return <InputForm {...oneLine} {...{ value, verify, onChangeText, onLayout }} />;
  switch (type) {
    case QuestionType.TEXT:
      return <WriteTxet verify={(text) => text !== ''} {...{ title, value, onChangeText, onLayout }} />;
    // Both kinds share one input. Whether a tap moves the choice or toggles an option is decided
    // by the question's type when the answer is changed.
    case QuestionType.CHOICE:
    case QuestionType.CHOICES:
      return (
        <SelectForm
          title={title}
          options={option}
          change={(radioIndex) => updateCustomQuestion(id, { radioIndex })}
          onLayout={onLayout}
        />
      );
    case QuestionType.PICTURES:
      return (
        <ImageMedia
          title={title}
          imageList={images}
          onChoose={(pictures) => void choosePictures(id, pictures)}
          onLayout={onLayout}
        />
      );
    // A question of a type not handled above is left out of the form.
    default:
      return null;
  }
}

/** The sign-up form: the contact details first, then the organiser's own questions. */
export function ActivityForm() {
  const { customQuestions } = usePayInfo();
  // Relies on the numbers in QuestionType: contact details have to stay below TEXT. Both groups
  // keep their own order, so choice, name, text, mobile is shown as name, mobile, choice, text.
  const [contacts, questions] = partition(customQuestions, ({ type }) => type < QuestionType.TEXT);
  return (
    <View style={styles.card}>
      <Text style={styles.head}>报名信息</Text>
      {[...contacts, ...questions].map((question) => (
        <Question key={question.id} question={question} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: cardStyle,
  head: { ...textStyles.heading, paddingVertical: px(12) },
  line: { height: px(40), paddingHorizontal: 0 },
  label: textStyles.body,
  value: { fontSize: px(14), textAlign: 'right' },
  block: { paddingVertical: px(12), borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  title: { ...textStyles.strong, marginBottom: px(10) },
  wrong: { color: colors.alert },
  textarea: { height: px(100) },
});

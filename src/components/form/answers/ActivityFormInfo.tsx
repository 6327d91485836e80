/*
 * Lays out the questions of a filled-in form for reading only. Two separate filters split the
 * list: types below `QuestionType.TEXT` share one card with a row each, and those that
 * `isOwnQuestion` accepts get a card each through `Answer`. A question that neither filter accepts
 * isn't drawn. The answers themselves are read from the `content` of each question's `option`
 * entries.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ImageGridView } from '@/components/media/ImageGridView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { type CustomQuestion, QuestionType } from '@/shared/api/types';
import { hasOptions, isOwnQuestion } from '@/shared/signUpFormRules';
import { SelectForm } from './SelectForm';

/**
 * Picks one of three forms: the choices with their marks, a grid of pictures, or a plain text. Any
 * type that has no options and isn't `PICTURES` ends up as text.
 */
function Answer({ question }: { question: CustomQuestion }) {
  const { type, title, option } = question;
  // This has to come first: for choices `option` lists what could be taken, while the code below
  // reads it as the answer itself.
  if (hasOptions(question))
    return (
      <View style={[styles.card, styles.choice]}>
        <SelectForm
          isReadOnly
          title={title}
          options={option}
          change={() => {}}
          style={styles.withoutLine}
          lineStyle={styles.underline}
        />
      </View>
    );
  // A picture question has one address per entry, so three entries make three pictures. A text is
  // the first entry alone, and with an empty list the title stands over an empty line.
  return (
    <View style={styles.card}>
      <Text style={[styles.title, styles.underline]}>{title}</Text>
      {type === QuestionType.PICTURES ? (
        <ImageGridView
          imageUrls={option.map(({ content }) => content)}
          imageSize={{ height: px(92) }}
          columnOffset={px(8)}
          rowOffset={px(8)}
          containerStyle={styles.pictures}
        />
      ) : (
        <Text style={styles.text}>{option[0]?.content}</Text>
      )}
    </View>
  );
}

/** The answers that somebody has given in an activity's sign-up form. */
export function ActivityFormInfo({ customQuestions }: { customQuestions: CustomQuestion[] }) {
  // This leans on the numeric order of `QuestionType`: a type whose number is moved below `TEXT`
  // joins the contacts' card without any change here.
  const contacts = customQuestions.filter(({ type }) => type < QuestionType.TEXT);
  const others = customQuestions.filter(isOwnQuestion);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {contacts.length > 0 && (
        <View style={styles.card}>
          {contacts.map(({ id, title, option }, i) => (
            <View key={id ?? i} style={styles.row}>
              <Text style={styles.label}>{title}</Text>
              <Text selectable style={styles.value}>
                {option[0]?.content}
              </Text>
            </View>
          ))}
        </View>
      )}
      {others.map((question, i) => (
        <Answer key={question.id ?? i} question={question} />
      ))}
    </ScrollView>
  );
}

/**
 * `choice` and `withoutLine` work only because they are applied after the styles they override.
 * The card gives up its vertical padding since `SelectForm` brings its own, and `SelectForm` gives
 * up its top line inside the card.
 */
const styles = StyleSheet.create({
  content: { paddingVertical: px(15), gap: px(15) },
  card: {
    paddingVertical: px(6),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  choice: { paddingVertical: 0 },
  withoutLine: { borderTopWidth: 0 },
  underline: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line, marginBottom: px(6) },
  row: {
    minHeight: px(40),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(12),
  },
  label: { width: px(75), fontSize: px(14), color: colors.textSoft },
  // An address without blanks is as wide as it is long unless it may break.
  value: { ...textStyles.body, flexShrink: 1, minWidth: 0, textAlign: 'right' },
  title: { ...textStyles.strong, paddingVertical: px(10) },
  text: { ...textStyles.body, paddingVertical: px(8), lineHeight: px(21) },
  pictures: { alignItems: 'flex-start', paddingVertical: px(8) },
});

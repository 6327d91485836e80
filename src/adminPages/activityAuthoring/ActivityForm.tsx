/*
 * Edits the sign-up form of an activity: a box of switches for the fixed questions and a card for
 * each of the organiser's own. Both are views of the one list, `customQuestions`, which
 * `useService` holds together with the functions that change it. Saving goes through the service's
 * `submit`, whether from the button or on leaving with changes, and the finished list returns
 * through the route's callback.
 */
import { StyleSheet } from 'react-native';
import { FormBox, Switcher } from '@/components/form/Forms';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import type { CustomQuestion } from '@/shared/api/types';
import { isOwnQuestion } from '@/shared/signUpFormRules';
import { QuestionCard } from './signUpForm/QuestionCard';
import { fixedQuestions } from './signUpForm/questions';
import { useService } from './signUpForm/useService';

export type Params = {
  /**
   * Left out when nothing was set before; the service is then given undefined to start from.
   */
  customQuestion?: CustomQuestion[];
  callback?(answer: { customQuestion: CustomQuestion[] }): void;
};

/** What participants have to fill in when they sign up for an activity. */
export default function ActivityForm({ route, navigation }: PageProps<Params>) {
  // Receives the questions to be kept and passes them on before the page goes back. Nothing is
  // sent to a server here.
  const service = useService(route.params.customQuestion, (customQuestion) => {
    route.params.callback?.({ customQuestion });
    navigation.goBack();
  });
  const { customQuestions, pushCustomQuestion, updateCustomQuestion, removeQuestion, removeOption } = service;
  const { leave } = useKeepChanges({
    hasChanges: service.isChanged,
    save: service.submit,
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="报名表单设置" goBack={leave} />
      <FormScroll
        ref={service.ScrollViewRef}
        contentContainerStyle={styles.content}
        onContentSizeChange={service.onContentSizeChange}
      >
        <FormBox containerStyle={styles.fixed}>
          {fixedQuestions.map(({ type, title }) => {
            // A switch has no state in this page: it is on if the list holds a question of its
            // type. Switching it off removes the very question found here, switching it on adds a
            // new one of that type, so what the old question held is not brought back from here.
            const question = customQuestions.find((known) => known.type === type);
            return (
              <Switcher
                key={type}
                label={title}
                defalutValue={!!question}
                onChange={() => (question ? removeQuestion(question) : pushCustomQuestion(type))}
              />
            );
          })}
        </FormBox>
        {customQuestions.filter(isOwnQuestion).map((question) => (
          <QuestionCard
            key={question.rowId}
            question={question}
            updateCustomQuestion={updateCustomQuestion}
            removeQuestion={removeQuestion}
            removeOption={removeOption}
            setHintRef={service.setHintRef}
          />
        ))}
      </FormScroll>
      <FootBar>
        <FootButton title="添加表单项" look="outlined" onPress={service.addCustomQuestion} />
        <FootButton title="保存" onPress={service.submit} />
      </FootBar>
    </Container>
  );
}

/**
 * The content's padding of 15 already insets the box of switches, so it gets no side margin of its
 * own.
 */
const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(15) },
  fixed: { marginHorizontal: 0 },
});

/*
 * Edits who may follow a community, along with the question and answer that some choices need. The
 * present settings come in as route params, are copied into state, and go back to the opening page
 * through updatePermission. Both the foot button and the leave question use handBack, which checks
 * the three values together before it lets them out.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { PermissionType } from '@/shared/api/types';
import { communityBytes, permissionFault } from '@/shared/communityRules';
import { keepQuestion } from './edit/keepQuestion';
import { permissionTexts } from './edit/permissions';

export interface Params {
  /** A `PermissionType`. */
  type?: number;
  question?: string;
  answer?: string;
  /**
   * Receives the three values only after permissionFault has found nothing wrong with them.
   */
  updatePermission?(type: number, question: string, answer: string): void;
}

/**
 * The order here is the order of the radio buttons on the page.
 */
const choices = [PermissionType.ALL, PermissionType.ANSWER, PermissionType.AUDIT];

/** Who may follow a community. */
export default function CommunityPermissionPage({ navigation, route }: PageProps<Params>) {
  const { updatePermission, ...given } = route.params;
  // These stay as they came in, as the starting point that hasChanges compares with. The defaults
  // make a missing question equal to an empty one, so opening the page without settings doesn't
  // look like a change.
  const {
    type: knownType = PermissionType.ALL,
    question: knownQuestion = '',
    answer: knownAnswer = '',
  } = given;
  const { toast } = useToast();
  const [type, setType] = useState<number>(knownType);
  // Question and answer live here and not in their inputs, which are unmounted when the type no
  // longer needs them. Going from ANSWER to ALL and back brings the typed texts up again through
  // textValue.
  const [question, setQuestion] = useState(knownQuestion);
  const [answer, setAnswer] = useState(knownAnswer);

  const handBack = () => {
    const fault = permissionFault({
      communityApprovalTypeId: type,
      communityApprovalQuestion: question,
      communityApprovalAnswer: answer,
    });
    // A fault ends the attempt with a toast: the callback isn't called and the page stays open.
    // This holds for a save from the leave question too.
    if (fault) return toast(fault);
    // Both texts are handed over whatever the type is, so the receiver has to go by type to know
    // whether they count.
    updatePermission?.(type, question, answer);
    navigation.goBack();
  };
  // Compares values instead of remembering that something was touched. Switching from ALL to AUDIT
  // and back to ALL gives false again, and so does text that was typed and then removed.
  const hasChanges = type !== knownType || question !== knownQuestion || answer !== knownAnswer;
  const { leave } = useKeepChanges({ ...keepQuestion, hasChanges, save: handBack });

  // ALL shows neither input, AUDIT shows the question alone, and ANSWER shows both the question
  // and its answer.
  return (
    <Container>
      <Header title="关注权限" goBack={leave} />
      <FormScroll contentContainerStyle={styles.content}>
        <View role="radiogroup" aria-label="关注权限" style={styles.card}>
          {choices.map((choice) => (
            <Pressable
              key={choice}
              role="radio"
              aria-checked={choice === type}
              style={styles.choice}
              onPress={() => setType(choice)}
            >
              <View style={styles.mark}>
                {choice === type && <Icon name="$icon_checkbox_active" size={px(16)} />}
              </View>
              <Text style={textStyles.body}>{permissionTexts[choice]}</Text>
            </Pressable>
          ))}
        </View>
        {type !== PermissionType.ALL && (
          <View style={styles.card}>
            <Text style={styles.label}>设置问题</Text>
            <TextInputView
              textValue={question}
              maxByteLen={communityBytes.communityApprovalQuestion}
              placeholderText="请输入关注时需要回答的问题"
              style={styles.box}
              inputStyle={styles.field}
              changeTextValue={setQuestion}
            />
            {type === PermissionType.ANSWER && (
              <>
                <Text style={styles.label}>设置答案</Text>
                <TextInputView
                  textValue={answer}
                  maxByteLen={communityBytes.communityApprovalAnswer}
                  placeholderText="请输入标准答案，回答正确才可关注"
                  style={styles.box}
                  inputStyle={styles.field}
                  changeTextValue={setAnswer}
                />
              </>
            )}
          </View>
        )}
      </FormScroll>
      <FootBar>
        <FootButton title="完成" onPress={handBack} />
      </FootBar>
    </Container>
  );
}

/**
 * mark keeps its width of 16 even when it holds no icon, so the labels line up and don't move when
 * the choice changes.
 */
const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(15) },
  card: { borderRadius: px(10), backgroundColor: colors.ground, overflow: 'hidden' },
  choice: {
    height: px(50),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
  },
  mark: { width: px(16) },
  label: { ...textStyles.strong, marginTop: px(15), marginHorizontal: px(15) },
  box: { paddingBottom: px(5) },
  field: { height: px(72), padding: px(12), backgroundColor: colors.groundBox },
});

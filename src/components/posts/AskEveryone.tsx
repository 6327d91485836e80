import { useAtomValue } from 'jotai';
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useRequest } from '@/components/overlays/useRequest';
import { RecordState } from '@/components/page/RecordState';
import { ArticleBottom, type ArticleBottomHandle } from '@/components/posts/ArticleBottom';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import type { ActivityQuestionAnswer, ActivityQuestionItem } from '@/shared/api/types';

export interface AskEveryoneHandle {
  /** Loads the questions anew while the old ones stay. */
  renew(): void;
}

interface Props {
  activityId: number;
  /** An `AnswerType`: in whose name the reader answers. */
  answerType: number;
  /** Whether the reader may answer. */
  canAnswer?: boolean;
  /** What an answer's author is to this activity, and the colour in which that stands beside the name. */
  roleOf(answer: ActivityQuestionAnswer): [text: string, color: string] | undefined;
  /** What stands there while nobody has asked. */
  empty: ReactNode;
  ref?: Ref<AskEveryoneHandle>;
}

type QuestionProps = Pick<Props, 'roleOf'> & { question: ActivityQuestionItem; onAnswer?: () => void };

function Question({ question, roleOf, onAnswer }: QuestionProps) {
  const { questionContent, answerList = [] } = question;
  return (
    <View style={styles.card}>
      <View style={[styles.line, styles.questionLine]}>
        <LinearGradient colors={['#21D4FD', '#B721FF']} style={[styles.badge, styles.ask]}>
          <Text style={styles.badgeText}>问</Text>
        </LinearGradient>
        <Text style={styles.question}>{questionContent}</Text>
        {onAnswer && (
          <Pressable role="button" hitSlop={10} style={styles.write} onPress={onAnswer}>
            <Icon name="$activity_write" size={px(12)} />
            <Text style={styles.writeText}>写回答</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.divider} />
      {answerList.length === 0 && <Text style={[styles.answer, styles.nobody]}>暂无相关回答</Text>}
      {answerList.map((answer) => {
        const [role, color] = roleOf(answer) ?? [];
        return (
          <View key={answer.answerId} style={styles.answerBox}>
            <View style={styles.line}>
              <LinearGradient colors={['#84FAB0', '#8FD3F4']} style={[styles.badge, styles.reply]}>
                <Text style={styles.badgeText}>答</Text>
              </LinearGradient>
              <Text numberOfLines={1} style={styles.name}>
                {answer.answerName}
              </Text>
              {role && <Text style={[styles.role, { color, borderColor: color }]}>{role}</Text>}
            </View>
            <Text style={styles.answer}>{answer.answerContent}</Text>
          </View>
        );
      })}
    </View>
  );
}

/** What people ask about an activity, and what others answer. */
export function AskEveryone({ activityId, answerType, canAnswer = true, roleOf, empty, ref }: Props) {
  const userId = useAtomValue(globalAtoms.UserId);
  const { toast } = useToast();
  const { request } = useRequest();
  const {
    data: questions,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getActivityQuestionList({ activityId }));
  const bar = useRef<ArticleBottomHandle>(null);
  const chosen = useRef(0);
  const text = useRef('');

  useImperativeHandle(ref, () => ({ renew: () => void load() }));

  const answer = async () => {
    bar.current?.handleBlurHidden();
    if (!text.current.trim()) {
      toast('请输入内容');
      return true;
    }
    const reply = await request(() =>
      apiCatalogue.getActivityQuestionAddAnswer({
        answerContent: text.current,
        answerImage: '',
        answerType,
        questionId: chosen.current,
        userId,
      }),
    );
    // Perhaps only the answer to it got lost.
    void load();
    if (!reply) return false;
    text.current = '';
    return true;
  };
  const begin = ({ questionId }: ActivityQuestionItem) => {
    chosen.current = questionId;
    bar.current?.handleFocus();
  };

  return (
    <>
      {!questions && <RecordState hasFailed={hasFailed} load={load} />}
      {questions?.length === 0 && empty}
      {!!questions?.length && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {questions.map((question) => (
            <Question
              key={question.questionId}
              question={question}
              roleOf={roleOf}
              onAnswer={canAnswer ? () => begin(question) : undefined}
            />
          ))}
        </ScrollView>
      )}
      <ArticleBottom
        ref={bar}
        alwaysShow={false}
        isAt
        placeholderText="回答问题（不超过50个字）"
        onChangeText={(typed) => {
          text.current = typed;
        }}
        onConfirm={answer}
      />
    </>
  );
}

const corner = px(5);

const styles = StyleSheet.create({
  cards: { padding: px(15), gap: px(12) },
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  line: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  // A long question begins beside its badge.
  questionLine: { alignItems: 'flex-start' },
  badge: {
    width: px(18),
    height: px(18),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner,
  },
  ask: { borderTopLeftRadius: 0 },
  reply: { borderBottomRightRadius: 0 },
  badgeText: { fontSize: px(10), fontWeight: 'bold', color: colors.textOnDark },
  question: { ...textStyles.heading, flex: 1, lineHeight: px(21) },
  write: { height: px(21), flexDirection: 'row', alignItems: 'center', gap: px(4) },
  writeText: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: px(12), backgroundColor: colors.line },
  answerBox: { marginBottom: px(10) },
  name: { ...textStyles.hint, flexShrink: 1 },
  role: {
    flexShrink: 0,
    paddingHorizontal: px(4),
    fontSize: px(10),
    lineHeight: px(14),
    fontWeight: 'bold',
    borderWidth: 1,
    borderRadius: px(3),
  },
  answer: { marginTop: px(5), marginLeft: px(26), fontSize: px(14), lineHeight: px(20), color: '#4D4D4D' },
  nobody: { color: '#B0B0B0' },
});

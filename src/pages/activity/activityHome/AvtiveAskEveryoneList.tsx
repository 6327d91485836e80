import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { ArticleBottom, type ArticleBottomHandle } from '@/components/posts/ArticleBottom';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import type { ActivityQuestionItem } from '@/services/api/types';
import { globalAtoms } from '@/services/atoms';

export type Params = { activityId: number; communityId: number };

const FROM_ORGANISER = 2;

interface QuestionProps {
  question: ActivityQuestionItem;
  onAnswer(): void;
}

function Question({ question, onAnswer }: QuestionProps) {
  const { questionContent, answerList = [] } = question;
  return (
    <View style={styles.card}>
      <View style={[styles.line, styles.questionLine]}>
        <LinearGradient colors={['#21D4FD', '#B721FF']} style={[styles.badge, styles.ask]}>
          <Text style={styles.badgeText}>问</Text>
        </LinearGradient>
        <Text style={styles.question}>{questionContent}</Text>
        <Pressable role="button" hitSlop={10} style={styles.write} onPress={onAnswer}>
          <Icon name="$activity_write" size={px(12)} />
          <Text style={styles.writeText}>写回答</Text>
        </Pressable>
      </View>
      <View style={styles.divider} />
      {answerList.length === 0 && <Text style={[styles.answer, styles.nobody]}>暂无相关回答</Text>}
      {answerList.map(({ answerId, answerName, answerType, answerContent }) => (
        <View key={answerId} style={styles.answerBox}>
          <View style={styles.line}>
            <LinearGradient colors={['#84FAB0', '#8FD3F4']} style={[styles.badge, styles.reply]}>
              <Text style={styles.badgeText}>答</Text>
            </LinearGradient>
            <Text style={styles.name}>{answerName}</Text>
            {answerType === FROM_ORGANISER && <Text style={styles.organiser}>主办方</Text>}
          </View>
          <Text style={styles.answer}>{answerContent}</Text>
        </View>
      ))}
    </View>
  );
}

/** What people ask about an activity, and what others answer. */
export default function AvtiveAskEveryoneList({ route, navigation }: PageProps<Params>) {
  const { activityId, communityId } = route.params;
  const userId = useAtomValue(globalAtoms.UserId);
  const { toast } = useToast();
  const { request } = useRequest();
  const [questions, setQuestions] = useState<ActivityQuestionItem[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const bar = useRef<ArticleBottomHandle>(null);
  const chosen = useRef(0);
  const text = useRef('');

  const load = async (isQuiet = false) => {
    const options = { isQuiet, withoutOverlay: isQuiet };
    const reply = await request(() => apiCatalogue.getActivityQuestionList({ activityId }), options);
    if (reply) setQuestions(reply.data ?? []);
    setHasFailed(!reply);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => void load(), []);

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
        answerType: 1,
        questionId: chosen.current,
        userId,
      }),
    );
    if (!reply) return false;
    text.current = '';
    void load(true);
    return true;
  };

  const ask = () =>
    navigation.navigate('AvtiveQuestionPage', {
      activityId,
      communityId,
      userId,
      onChange: () => void load(true),
    });

  return (
    <View style={styles.page}>
      <Header
        title="问大家"
        rightRender={() => <HeaderButton title="提问" look="outlined" onPress={ask} />}
      />
      {!questions && hasFailed && <LoadFailed style={styles.middle} onRetry={() => void load()} />}
      {questions?.length === 0 && <Empty emptyIcon="$img_blank_empty" emptyText="暂时还没有人提问" />}
      {!!questions?.length && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {questions.map((question) => (
            <Question
              key={question.questionId}
              question={question}
              onAnswer={() => {
                chosen.current = question.questionId;
                text.current = '';
                bar.current?.handleFocus();
              }}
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
    </View>
  );
}

const corner = px(5);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  middle: { flex: 1 },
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
  name: textStyles.hint,
  organiser: {
    paddingHorizontal: px(4),
    fontSize: px(10),
    lineHeight: px(14),
    fontWeight: 'bold',
    color: colors.brand,
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: px(3),
  },
  answer: { marginTop: px(5), marginLeft: px(26), fontSize: px(14), lineHeight: px(20), color: '#4D4D4D' },
  nobody: { color: '#B0B0B0' },
});

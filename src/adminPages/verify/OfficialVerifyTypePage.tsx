/*
 * Lists three ways to be verified as cards, followed by common questions with their answers. Each
 * card hands its own type to one shared callback, which opens OfficialApplyPage with that type as
 * the parameter, so the choice travels in the route and is not stored here. The questions are
 * constant data and play no part in the choice.
 */
import { useMemoizedFn } from 'ahooks';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { VerifyTypeCellType } from './application/form';
import { VerifyTypeCell } from './VerifyTypeCell';

export type Params = undefined;

/**
 * The position in this list gives the number in the gold circle, so the first question shows 1 and
 * moving an entry renumbers the rest. Numbers inside the answers are plain text and must be kept
 * in order by hand. Questions serve as React keys across the list and answers within their entry,
 * so neither may repeat there.
 */
const questions = [
  {
    question: '官V认证步骤有哪些？',
    answers: [
      '1. 通过芬洛向微信提交圈子的二级商户资料',
      '2. 微信审核资料',
      '3. 审核通过后，商户与微信签约',
      '4. 签约完成，圈子获得官V认证',
    ],
  },
  { question: '官V认证的审核时长是多久？', answers: ['提交资料后的7个工作日内完成审核'] },
  {
    question: '如何知道官V认证审核结果？',
    answers: ['审核结果会以系统消息通知你，运营官也可能与你电话联系'],
  },
];

/** The ways to be verified, to choose one. */
export default function OfficialVerifyTypePage({ navigation }: PageProps<Params>) {
  // The callback keeps one identity across renders. VerifyTypeCell is memoized and compares its
  // props by reference, so a fresh function here would make each card render again with the page.
  const verify = useMemoizedFn((verifyType: VerifyTypeCellType) =>
    navigation.navigate('OfficialApplyPage', { verifyType }),
  );
  // The agent card gets no viewTitle because it belongs under the enterprise heading of the card
  // before it. The margins show the same grouping: 30 above a new group, 15 within one.
  return (
    <Container>
      <Header title="认证类型" leftRender={() => <Icon name="$edit_community_close" size={px(20)} />} />
      <ScrollView>
        <View style={styles.notice}>
          <Icon name="$icon_tishi" size={px(14)} />
          <Text style={styles.noticeText}>注：对应认证人信息需和当前芬洛账号实名认证信息一致</Text>
        </View>
        <View style={styles.content}>
          <VerifyTypeCell type={VerifyTypeCellType.PERSONAL} viewTitle="个人认证" verify={verify} />
          <VerifyTypeCell
            type={VerifyTypeCellType.LEGAL}
            viewTitle="企业认证"
            verify={verify}
            style={styles.next}
          />
          <VerifyTypeCell type={VerifyTypeCellType.AGENT} verify={verify} style={styles.sameGroup} />
          <Text role="heading" style={styles.heading}>
            常见问题
          </Text>
          {questions.map(({ question, answers }, i) => (
            <View key={question} style={[styles.entry, i > 0 && styles.later]}>
              <LinearGradient colors={gradients.gold} style={styles.number}>
                <Text style={styles.numberText}>{i + 1}</Text>
              </LinearGradient>
              <View style={styles.words}>
                <Text style={textStyles.strong}>{question}</Text>
                {answers.map((answer) => (
                  <Text key={answer} style={styles.answer}>
                    {answer}
                  </Text>
                ))}
              </View>
            </View>
          ))}
        </View>
      </ScrollView>
    </Container>
  );
}

/**
 * The circle's radius is half its side, 9 of 18, so both must change together for it to stay
 * round.
 */
const styles = StyleSheet.create({
  notice: {
    paddingVertical: px(10),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    backgroundColor: '#FFEEEA',
  },
  noticeText: { flex: 1, fontSize: px(12), color: colors.alert },
  content: { padding: px(15), paddingBottom: px(30) },
  next: { marginTop: px(30) },
  sameGroup: { marginTop: px(15) },
  heading: { ...textStyles.title, marginTop: px(30), marginBottom: px(15) },
  entry: { flexDirection: 'row', gap: px(8) },
  later: { marginTop: px(20) },
  number: {
    width: px(18),
    height: px(18),
    borderRadius: px(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
  numberText: { fontSize: px(11), fontWeight: 'bold', color: colors.textOnDark },
  words: { flex: 1, gap: px(6) },
  answer: { ...textStyles.hint, lineHeight: px(20) },
});

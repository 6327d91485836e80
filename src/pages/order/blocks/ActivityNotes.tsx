import type { Ref } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

const notes: readonly [question: string, answer: string][] = [
  [
    '报名前需要仔细阅读活动详情吗？',
    '需要。请先了解活动的时间、地点、费用、难度和注意事项，确认适合自己后再报名。',
  ],
  [
    '报名时为什么要填写真实的个人信息？',
    '报名信息由活动主办方收集，用于在活动前后与你取得联系。信息不真实，可能会错过重要通知，影响参加活动。',
  ],
  [
    '怎么确认自己报名成功了？',
    '报名成功后，可以在“我的”页面的日历里看到这场活动，也可以在“我的票夹”里查看订单和票码。',
  ],
  ['报名后可以退出活动吗？', '可以。能否退款以活动的退款政策为准。需要退出时，请在订单里点击“退票”。'],
  [
    '什么是候补？',
    '名额已满时可以先候补。一旦有人退出，空出的名额会按候补的先后顺序依次补上。候补不等于报名成功，请留意通知。',
  ],
  [
    '为什么要验票？',
    '票码是报名成功的凭证。验票后即视为你已认可并参加该活动，报名费用会随后转入主办方账户。',
  ],
  [
    '活动会取消吗？',
    '如遇不可抗力，活动可能取消或改期，芬洛与参加者互不承担责任；是否解散活动由主办方决定。活动解散后，已支付的费用将由芬洛原路退回。',
  ],
];

/** What to know before signing up. */
export const ActivityNotes = ({ ref }: { ref?: Ref<ModalSheetHandle> }) => (
  <ModalSheet ref={ref} title="报名须知" height={550}>
    <ScrollView style={styles.list}>
      {notes.map(([question, answer], i) => (
        <View key={question} style={styles.note}>
          <Text style={styles.question}>
            Q{i + 1} {question}
          </Text>
          <Text style={styles.answer}>{answer}</Text>
        </View>
      ))}
      <View style={styles.end} />
    </ScrollView>
  </ModalSheet>
);

const styles = StyleSheet.create({
  list: { flex: 1, paddingHorizontal: px(20) },
  note: { marginBottom: px(18), gap: px(6) },
  question: { ...textStyles.strong, lineHeight: px(20) },
  answer: { ...textStyles.hint, lineHeight: px(20) },
  end: { height: px(20) },
});

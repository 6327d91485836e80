/*
 * Shows the rules and holds back the button of agreement until their end has been reached or the
 * text fits its room. The scroll position, the height of the view and the height of the text feed
 * three states, from which `enabled` is worked out anew while rendering. Agreeing calls the
 * callback of the route, if there is one, and goes back.
 */
import { useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';

export interface Params {
  /** Called when the reader agrees. */
  updateAccepted?: (accepted: boolean) => void;
}

/**
 * Stands in the header and, with "#" in front, as the first heading of the text.
 */
const TITLE = '芬洛线下活动须知';
/** So far before the end the text counts as read. */
const NEAR_END = 100;

/** Paragraphs; one that begins with "#" is a heading. */
const rules = [
  `#${TITLE}`,
  '为保护活动主办方和参加者的合法权益，营造安全、真实、友好的线下活动环境，芬洛制定本须知。发布活动和报名活动前，请完整阅读以下内容。',
  '芬洛对违法、违规和虚假的活动保持零容忍，并会采取相应的处理措施；对内容真实、组织有序、体验良好的活动，芬洛会给予更多的展示机会。',
  '#一、活动发布规范',
  '发布以下类型的活动，芬洛将对活动作下线处理；情节严重的，将封禁相关账号。',
  '1. 违反法律法规的活动。包括但不限于：危害国家安全、泄露国家秘密、破坏民族团结或违反国家宗教政策的；组织、煽动非法集会的；涉及淫秽色情、赌博、毒品、暴力、恐怖或封建迷信的；涉及传销、非法集资、诈骗或其他非法经营的；侵犯他人知识产权、肖像权、名誉权、隐私权等合法权益的；以及法律法规禁止的其他内容。',
  '2. 疑似虚假的活动。例如活动内容前后矛盾、盗用他人的图片或介绍、并无实际组织活动的计划。',
  '3. 引导用户在平台以外报名。例如在活动详情中留下其他报名链接、二维码或收款方式。',
  '4. 随意收费，或者票种设置混乱。例如同一内容重复收费、票种名称与实际权益不符。',
  '5. 线下活动的地点不明确或不真实，活动时间、地点与活动详情中的描述不一致。',
  '6. 以赠送门票、礼品等方式诱导用户分享、转发或关注。',
  '7. 威胁人身或财产安全的活动。例如：',
  '· 进入未开放的区域，或者在没有专业人员和装备的情况下开展高风险运动；',
  '· 场地不具备消防、救护等基本安全条件，或者人数超出场地的承载能力；',
  '· 要求参加者代为保管、借出财物，或者提供与活动无关的敏感信息。',
  '8. 其他违法、违规或虚假的活动。',
  '#二、特别说明',
  '1. 主办方使用芬洛发布活动，即表示接受芬洛的各项规则，并对活动的真实性、合法性负责。因活动产生的纠纷和损失由主办方承担，芬洛有权对相关活动作下线处理，并封禁账号。',
  '2. 主办方无故取消活动，或者取消活动后没有通知已报名的用户，可能会被取消发布活动的权限；情节严重的，将封禁账号。',
];

/**
 * A paragraph's text is also its key, so no two may be the same. The leading "#" is cut off before
 * a heading is shown.
 */
const Content = () => (
  <View style={styles.content}>
    {rules.map((paragraph) =>
      paragraph.startsWith('#') ? (
        <Text key={paragraph} role="heading" style={styles.heading}>
          {paragraph.slice(1)}
        </Text>
      ) : (
        <Text key={paragraph} style={styles.paragraph}>
          {paragraph}
        </Text>
      ),
    )}
  </View>
);

const ConfirmButton = ({ enabled, onPress }: { enabled: boolean; onPress: () => void }) => (
  <FootBar>
    <FootButton
      title="同意本条款，下次不再提示"
      disabled={!enabled}
      look={enabled ? 'full' : 'grey'}
      onPress={onPress}
    />
  </FootBar>
);

/** The rules for offline activities. They have to be read before they can be agreed to. */
export default function ActivityAgreement({ route, navigation }: PageProps<Params | undefined>) {
  const [hasReachedEnd, setHasReachedEnd] = useState(false);
  // Infinite until measured: a start at 0 would count as fitting a room of 0 and enable the button
  // before anything is laid out.
  const [textHeight, setTextHeight] = useState(Number.POSITIVE_INFINITY);
  // Follows the layout. If a text that fitted no longer does, and its end was not reached by
  // scrolling, the button is disabled again.
  const [roomHeight, setRoomHeight] = useState(0);
  // A tablet shows the whole text at once: there is nothing to scroll.
  const enabled = hasReachedEnd || textHeight <= roomHeight;

  // Detached as soon as `enabled` holds, so later scrolling sets no state. Reaching the end is
  // remembered: scrolling back up does not disable the button.
  const onSrollEnd = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // With a text of 2000, a view of 700 and the margin of 100, an offset of 1200 is enough.
    if (contentOffset.y >= contentSize.height - layoutMeasurement.height - NEAR_END) setHasReachedEnd(true);
  };
  return (
    <View style={styles.page}>
      <Header title={TITLE} />
      <ScrollView
        scrollEventThrottle={16}
        onScroll={enabled ? undefined : onSrollEnd}
        onLayout={({ nativeEvent }) => setRoomHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_width, height) => setTextHeight(height)}
      >
        <Content />
      </ScrollView>
      <ConfirmButton
        enabled={enabled}
        onPress={() => {
          // Opened without params, the page just closes. Leaving without agreeing reports nothing;
          // `false` is not sent from here.
          route.params?.updateAccepted?.(true);
          navigation.goBack();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingVertical: px(10), paddingHorizontal: px(20) },
  paragraph: {
    marginVertical: px(6),
    fontSize: px(12),
    lineHeight: px(20),
    fontWeight: '300',
    color: colors.text,
  },
  heading: {
    marginTop: px(6),
    marginBottom: px(10),
    fontSize: px(13),
    lineHeight: px(20),
    fontWeight: 'bold',
  },
});

import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

export type Params = undefined;

/** A paragraph: plain text, then an emphasised passage. */
type Paragraph = [plain: string, emphasised?: string];

const agreement: Paragraph[] = [
  [
    '注销芬洛账号为不可恢复的操作。账号一经注销，您将无法再登录或使用该芬洛账号。',
    '注销后，该账号下的全部内容、信息、数据和记录都将被删除或作匿名化处理（法律法规另有规定的除外）；即使您使用同一手机号码再次注册，也无法找回。请您在申请注销前，先妥善处理该账号下的所有服务与信息。',
  ],
  ['1. 申请注销的芬洛账号应当同时满足以下条件：'],
  ['1.1 该账号由您依照法律规定及平台规则合法取得，并由您本人登录；账号处于安全状态，不存在被盗等风险。'],
  [
    '1.2 该账号的资产已经结清，没有未完成或存在争议的服务（例如圈主权益）；如仍有未结清的资产或未完成的服务，视为您自愿放弃。',
  ],
  ['1.3 该账号已解除全部自动订阅与自动续费服务。'],
  ['2. ', '账号注销后，您将无法找回或处理该芬洛账号中的以及与其相关的任何内容、信息和资产，包括但不限于：'],
  ['2.1 您提交的身份信息与个人资料；'],
  ['2.2 您发布的动态及互动记录，包括点赞、评论、转发、收藏、关注和聊天；'],
  ['2.3 您参加过的活动及相关记录；'],
  ['2.4 您的虚拟资产，例如圈主权益；'],
  ['2.5 ', '您注销账号的行为，即视为您自愿放弃以上全部内容、信息和资产。请您在注销前先行妥善处理。'],
  ['3. 如您在注销过程中遇到问题，可以联系芬洛人工客服协助解决。'],
];

export default function LogoutAgreementPage() {
  return (
    <ScrollView bounces={false} style={styles.page}>
      <Header title="注销协议" />
      <View style={styles.text}>
        {agreement.map(([plain, emphasised]) => (
          <Text key={plain} style={styles.paragraph}>
            {plain}
            {emphasised && <Text style={styles.emphasised}>{emphasised}</Text>}
          </Text>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  text: { paddingVertical: px(11), paddingHorizontal: px(20), gap: px(6) },
  paragraph: { fontSize: px(13), lineHeight: px(20), color: colors.text },
  emphasised: { fontWeight: 'bold', textDecorationLine: 'underline' },
});

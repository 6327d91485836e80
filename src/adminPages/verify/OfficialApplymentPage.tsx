/*
 * Presents the benefits of official verification and sends the reader on to choose a kind of it.
 * The page keeps no state of its own and asks nothing of a server: its words are fixed, and the
 * benefits come from one constant list. Picture, titles and benefits scroll together, while the
 * foot with the price and the button stands outside the scroll view and so stays in sight. The
 * button opens OfficialVerifyTypePage without parameters, and a floating arrow leads back.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { Container } from '@/components/page/Container';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import badge from '../../../assets/verify/official.png';
import { goldFace } from './gold';

export type Params = undefined;

/**
 * Drawn in this order, one card for each entry. The title doubles as the React key, so two entries
 * must not share one.
 */
const privileges = [
  { title: '收费活动', text: '发布付费和防鸽活动，收入结算到银行卡' },
  { title: '活动账单', text: '收款、退款和结算，每一笔都清楚' },
  { title: '团队协作', text: '设置管理员和验票员，一起办好活动' },
  { title: '官V标识', text: '展示认证标识，让人放心报名' },
  { title: '专属服务', text: '运营官一对一解答认证和收款问题' },
];

/** What the official verification offers a community, and the way to it. */
export default function OfficialApplymentPage({ navigation }: PageProps<Params>) {
  // The page has no header bar, so the arrow has to add this height itself to keep clear of the
  // status bar.
  const { statusBarHeight } = useStatusBar();
  // The arrow comes last among the children and is positioned absolutely, so it is drawn over the
  // picture and does not move when the page scrolls. Moved before the scroll view, it would be
  // covered by it.
  return (
    <Container backgroundColor={colors.ground}>
      <ScrollView bounces={false}>
        <Picture source={badge} style={styles.badge} />
        <Text role="heading" style={styles.title}>
          让圈子成为官V圈子
        </Text>
        <Text style={styles.subtitle}>通过认证，开启更多主办权益</Text>
        <View style={styles.privileges}>
          {privileges.map(({ title, text }) => (
            <View key={title} style={styles.privilege}>
              <Icon name="$icon_guanv" size={px(24)} />
              <View style={styles.words}>
                <Text style={textStyles.heading}>{title}</Text>
                <Text style={styles.text}>{text}</Text>
              </View>
            </View>
          ))}
        </View>
      </ScrollView>
      <View style={styles.foot}>
        <Text style={textStyles.hint}>
          优惠期间，官方服务费暂免<Text style={styles.price}>（原价￥599.00/月）</Text>
        </Text>
        <Button
          title="立刻申请"
          linearGradientProps={goldFace}
          containerStyle={styles.apply}
          textStyle={styles.applyText}
          onPress={() => navigation.navigate('OfficialVerifyTypePage')}
        />
      </View>
      <Pressable
        role="button"
        aria-label="返回"
        hitSlop={px(10)}
        style={[styles.back, { top: statusBarHeight + px(7) }]}
        onPress={navigation.goBack}
      >
        <Icon name="$official_back" size={px(20)} />
      </Pressable>
    </Container>
  );
}

/**
 * The badge takes its height from its width: on a screen 375 wide it is 270 high. The arrow's
 * offset of 7 and padding of 8 put its icon 15 from the left edge.
 */
const styles = StyleSheet.create({
  badge: { width: '100%', aspectRatio: 375 / 270 },
  title: { fontSize: px(22), fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  subtitle: { ...textStyles.hint, marginTop: px(8), textAlign: 'center' },
  privileges: { paddingTop: px(20), paddingBottom: px(24), paddingHorizontal: px(20), gap: px(12) },
  privilege: {
    padding: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
    borderRadius: px(10),
    backgroundColor: '#FDF8EC',
  },
  words: { flex: 1, gap: px(4) },
  text: { ...textStyles.hint, lineHeight: px(18) },
  foot: {
    paddingTop: px(10),
    paddingBottom: px(12),
    paddingHorizontal: px(20),
    alignItems: 'center',
    gap: px(10),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  price: { color: colors.brand, textDecorationLine: 'line-through' },
  apply: { width: '100%' },
  applyText: { fontSize: px(18) },
  back: { position: 'absolute', left: px(7), padding: px(8) },
});

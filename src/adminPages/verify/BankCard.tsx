import { ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, { Keyframe } from 'react-native-reanimated';
import { Button } from '@/components/form/Button';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import type { SettlementInfo } from '@/shared/api/types';
import { backgroundOf, maskedHolder } from './bankCards';

export interface Params {
  communityId: number;
  subMchid: string;
}

const BANNER_HEIGHT = px(30);
const opening = new Keyframe({ 0: { height: 0 }, 100: { height: BANNER_HEIGHT } }).duration(300);

const Card = ({ card }: { card: SettlementInfo }) => {
  const background = backgroundOf(card.accountBank);
  return (
    <View style={styles.card}>
      {/* A bank without a ground of its own gets the app's colour, on which its texts can be read. */}
      {!!background && <Picture source={{ uri: background }} contentFit="cover" style={styles.ground} />}
      <View style={styles.bank}>
        <Picture source={{ uri: card.iconUrl }} contentFit="contain" style={styles.logo} />
        <Text style={styles.bankName}>{card.accountBank}</Text>
      </View>
      <View accessible aria-label={`尾号${(card.accountNumber ?? '').slice(-4)}`} style={styles.number}>
        {[0, 1, 2].map((group) => (
          <Text key={group} style={styles.hidden}>
            ****
          </Text>
        ))}
        <Text style={styles.digits}>{(card.accountNumber ?? '').slice(-4)}</Text>
      </View>
      <Text numberOfLines={1} style={styles.holder}>
        {maskedHolder(card)}
      </Text>
    </View>
  );
};

/** The card on which the community's money arrives, and the way to another one. */
export default function BankCard({ navigation, route }: PageProps<Params>) {
  const { communityId, subMchid } = route.params;
  const { community } = useCurrentCommunity();
  const { request } = useRequest();
  const { toastWarn } = useToast();
  const {
    data: card,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.querySettlementBySubMchid({ communityId, subMchid }), toastWarn);

  const edit = async () => {
    const owner = { communityId, subMchid: String(subMchid) };
    const reply = await request(() => apiCatalogue.checkAbleModifySettlement(owner), { say: toastWarn });
    if (!reply || !card) return;
    if (reply.data !== 'OK') return toastWarn(reply.data);
    const { accountType, principalName } = card;
    navigation.navigate('BankCardEdit', { ...owner, accountType, principalName });
  };
  const askService = () => {
    const unknown = { activityStatus: ' ', activityName: ' ', membershipStatus: ' ' };
    const { communityName } = community;
    navigation.navigate('ServiceWebView', {
      fromInfo: { ...unknown, note: '来自B端', communityName, fromScene: '收款银行' },
    });
  };

  return (
    <Container>
      <Header title="收款银行" />
      {card ? (
        <>
          {card.modifyStateNotify && (
            <Animated.View entering={opening} style={styles.banner}>
              <Text style={styles.bannerText}>已提交银行卡信息修改，正在审核中</Text>
            </Animated.View>
          )}
          <ScrollView contentContainerStyle={styles.content}>
            <Card card={card} />
            <Text style={textStyles.hint}>
              对银行卡有疑问？
              <Text role="button" style={styles.link} suppressHighlighting onPress={askService}>
                联系客服
              </Text>
            </Text>
          </ScrollView>
          <Button title="修改银行卡" containerStyle={styles.edit} onPress={() => void edit()} />
        </>
      ) : (
        <RecordState hasFailed={hasFailed} load={load} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  banner: {
    height: BANNER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.brand,
  },
  bannerText: { fontSize: px(12), color: colors.textOnDark },
  content: { paddingVertical: px(15), alignItems: 'center', gap: px(15) },
  card: {
    width: px(345),
    height: px(168),
    padding: px(20),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.brandSoft,
  },
  ground: StyleSheet.absoluteFill,
  bank: { flexDirection: 'row', alignItems: 'center', gap: px(10) },
  logo: { width: px(30), height: px(30), borderRadius: px(15), backgroundColor: colors.ground },
  bankName: { fontSize: px(16), fontWeight: 'bold', color: colors.textOnDark },
  number: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: px(16) },
  hidden: { fontSize: px(20), fontWeight: 'bold', color: colors.textOnDark, opacity: 0.6 },
  digits: { fontSize: px(20), fontWeight: 'bold', color: colors.textOnDark },
  holder: { fontSize: px(14), color: colors.textOnDark },
  link: { color: colors.brand },
  edit: { marginVertical: px(12), marginHorizontal: px(20) },
});

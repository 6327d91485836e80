import { useAtom, useSetAtom } from 'jotai';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Avatar } from '@/components/cells/Avatar';
import { Button } from '@/components/form/Button';
import { useLoading } from '@/components/overlays/useLoading';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import type { WeChatAuthorization } from '@/platform/wechat/types';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { ErrorCode, type WeChatAccountOffer } from '@/shared/api/types';

export type Params = undefined;

const THIS_ACCOUNT = '当前账号';
const marks: Record<string, string> = { [THIS_ACCOUNT]: colors.brand, 使用过的账号: colors.textMuted };

/** Has the user choose which of the accounts that share a WeChat identity stays. */
export default function AccountListPage({ navigation }: PageProps<Params>) {
  const [offers, setOffers] = useState<WeChatAccountOffer[]>([]);
  const [chosen, setChosen] = useState<WeChatAccountOffer>();
  const [authorization, setAuthorization] = useAtom(globalAtoms.WXLogin);
  const setToken = useSetAtom(globalAtoms.Token);
  const { bottom } = useSafeAreaInsets();
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError, toastSuccess } = useToast();

  const leave = () => {
    navigation.popTo('AccountPage');
    setAuthorization('');
  };

  const finish = () => {
    leave();
    eventBus.emit('updateUserInfo');
  };

  const getAccountList = async () => {
    if (!authorization) return;
    const { accessToken, appOpenid: openId, unionId }: WeChatAuthorization = JSON.parse(authorization);
    const reply = await apiCatalogue.checkWechatAuthorize({ accessToken, openId, unionId });
    // Nobody else uses the identity any more: it is bound now.
    if (isOk(reply)) finish();
    else if (reply?.errorCode === ErrorCode.IDENTITY_IN_USE) setOffers(reply.data ?? []);
    else toastError(reasonOf(reply));
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the accounts are asked for once, when the page opens.
  useEffect(() => void getAccountList(), []);

  const handleToSelectAccount = async () => {
    if (!chosen) return toast('请选择要合并的账号');
    loadingShow();
    const reply = await apiCatalogue.weChatBinding({ ...chosen, selected: true });
    loadingHide();
    const isThisOneGone = chosen.message !== THIS_ACCOUNT;
    // Asked again because the answer got lost, the server no longer knows who asks.
    if (isThisOneGone && (isOk(reply) || reply?.errorCode === ErrorCode.ACCOUNT_DELETED)) {
      setAuthorization('');
      setToken('');
      toastSuccess(`已保留${chosen.userNick}，请重新登录`);
    } else if (isOk(reply)) finish();
    else toastError(reasonOf(reply));
  };

  return (
    <View style={styles.page}>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Header title="" />
        <Text style={styles.title}>同步账号信息</Text>
        <Text style={styles.lead}>
          检测到当前绑定的微信账号，有使用过芬洛的历史信息记录，请选择需要保留的账号。
        </Text>
        {offers.map((offer) => (
          <Pressable
            key={offer.offerId}
            role="radio"
            aria-checked={offer === chosen}
            aria-label={offer.userNick}
            hitSlop={10}
            style={[styles.card, offer === chosen && styles.chosen]}
            onPress={() => setChosen(offer)}
          >
            <Avatar images={[offer.headImgUrl]} size={50} />
            <View style={styles.names}>
              <Text numberOfLines={1} style={styles.nick}>
                {offer.userNick}
              </Text>
              {offer.message in marks && (
                <Text style={[styles.mark, { color: marks[offer.message] }]}>{offer.message}</Text>
              )}
            </View>
            <Icon name={offer === chosen ? '$option_selected' : '$option_selected_radiobox'} size={px(18)} />
          </Pressable>
        ))}
      </ScrollView>
      <View style={[styles.buttons, { bottom: px(31) + bottom }]}>
        <Button title="取消" look="quiet" containerStyle={styles.button} onPress={leave} />
        <Button title="确认" containerStyle={styles.button} onPress={handleToSelectAccount} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingBottom: px(120) },
  title: {
    marginTop: px(10),
    marginHorizontal: px(20),
    fontSize: px(24),
    fontWeight: 'bold',
    color: colors.text,
  },
  lead: { margin: px(20), marginTop: px(10), fontSize: px(14), lineHeight: px(20), color: colors.textMuted },
  card: {
    marginHorizontal: px(20),
    marginBottom: px(15),
    padding: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: px(2),
    borderColor: colors.line,
    borderRadius: px(10),
  },
  chosen: { borderColor: colors.brand },
  names: { flex: 1, marginLeft: px(12), gap: px(6) },
  nick: { maxWidth: px(180), fontSize: px(14), fontWeight: 'bold', color: colors.text },
  mark: { fontSize: px(12) },
  buttons: {
    position: 'absolute',
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: px(14),
  },
  button: { width: px(122) },
});

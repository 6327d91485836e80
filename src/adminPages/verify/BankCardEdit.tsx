import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { Button } from '@/components/form/Button';
import { CityPicker, type CityPickerHandle } from '@/components/form/CityPicker';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { SettlementInfo } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { maskedHolder } from './bankCards';

export interface Params extends Pick<SettlementInfo, 'accountType' | 'principalName'> {
  communityId: number;
  subMchid: string;
}

const TITLE_WIDTH = px(110);

const Submitted = ({ onClose }: { onClose: () => void }) => (
  <View style={styles.submitted}>
    <Icon name="$icon_activity_wait" size={px(72)} />
    <Text role="heading" style={styles.submittedTitle}>
      已提交
    </Text>
    <Text style={textStyles.hint}>银行卡信息审核中</Text>
    <Button title="好的" containerStyle={styles.close} onPress={onClose} />
  </View>
);

/** Asks for the community's money to go to another card of the same holder. */
export default function BankCardEdit({ navigation, route }: PageProps<Params>) {
  const { accountType, principalName, communityId, subMchid } = route.params;
  const [accountNumber, setAccountNumber] = useState('');
  const [accountBank, setAccountBank] = useState('');
  const [bankAddress, setBankAddress] = useState('');
  const [isSubmitted, setIsSubmitted] = useState(false);
  const [isHolderShown, setIsHolderShown] = useState(false);
  const cities = useRef<CityPickerHandle>(null);
  const { leave } = useLeaveQuestion(!isSubmitted && accountNumber !== '');
  const { request } = useRequest();
  const { toastError } = useToast();

  const submit = async () => {
    if (!validate.bankNumber(accountNumber)) return toastError('请填写银行卡号');
    if (!accountBank) return toastError('请选择银行');
    if (!bankAddress) return toastError('请选择开户行所属省市');
    const wanted = { accountBank, accountNumber, bankAddress, accountType, communityId, subMchid };
    if (await request(() => apiCatalogue.modifySettlement(wanted))) setIsSubmitted(true);
  };

  return (
    <Container>
      <Header title="修改银行卡" goBack={leave} />
      {isSubmitted ? (
        <Submitted onClose={navigation.goBack} />
      ) : (
        <>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
            <Text style={textStyles.note}>注：银行卡主体无法更换，需保持一致</Text>
            <View style={[styles.card, styles.holder]}>
              <Text style={styles.title}>账户名</Text>
              <Text style={styles.name}>
                {isHolderShown ? principalName : maskedHolder({ accountType, principalName })}
              </Text>
              <Pressable
                role="button"
                aria-label={isHolderShown ? '隐藏账户名' : '显示账户名'}
                hitSlop={px(20)}
                onPress={() => setIsHolderShown(!isHolderShown)}
              >
                <Icon name="$icon_eye_visible" size={px(16)} />
              </Pressable>
            </View>
            <View style={styles.card}>
              <MenuListCell
                type={MenuItemType.INPUT}
                title="银行卡账号"
                titleWidth={TITLE_WIDTH}
                titleStyle={styles.text}
                valueStyle={styles.text}
                placeholder="请输入"
                keyboardType="number-pad"
                isLink
                iconSize={16}
                value={accountNumber}
                onChangeText={(text) => setAccountNumber(text.replaceAll(' ', ''))}
              />
              <MenuListCell
                title="银行"
                isLink
                value={accountBank}
                placeholder="请选择"
                style={styles.row}
                valueStyle={styles.text}
                onClick={() => navigation.navigate('BankListPage', { updateBank: setAccountBank })}
              />
              <MenuListCell
                title="开户行所属省市"
                isLink
                value={bankAddress}
                placeholder="请选择"
                style={styles.row}
                valueStyle={styles.text}
                onClick={() => cities.current?.open()}
              />
            </View>
          </ScrollView>
          <Button title="提交" containerStyle={styles.submit} onPress={() => void submit()} />
        </>
      )}
      <CityPicker
        ref={cities}
        region
        initCity={['广东省', '深圳市']}
        confirm={(names) => setBankAddress(names.filter((name) => name).join('-'))}
      />
    </Container>
  );
}

const styles = StyleSheet.create({
  form: { padding: px(15), gap: px(12) },
  card: { borderRadius: px(10), backgroundColor: colors.ground },
  holder: { height: px(48), paddingHorizontal: px(18), flexDirection: 'row', alignItems: 'center' },
  title: { ...textStyles.body, width: TITLE_WIDTH },
  name: { ...textStyles.body, flex: 1 },
  text: { fontSize: px(14), color: colors.text },
  row: { height: px(48), marginHorizontal: 0, paddingVertical: 0, paddingHorizontal: px(18) },
  submit: { marginVertical: px(12), marginHorizontal: px(20) },
  submitted: { flex: 1, paddingTop: px(62), alignItems: 'center', gap: px(12) },
  submittedTitle: { ...textStyles.title, marginTop: px(8), fontSize: px(18) },
  close: { width: px(108), marginTop: px(24) },
});

import { StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Button } from '@/components/form/Button';
import { useDialog } from '@/components/overlays/useDialog';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { phonePage } from './styles';
import { VerifyPhoneType } from './VerifyPhoneType';

export interface Params {
  phone: string;
  /** Called when the reader goes back: the page below loads anew. */
  navCB(): void;
}

/** Shows the bound number and leads to a new one. */
export default function PhoneNumberPage({ navigation, route }: PageProps<Params>) {
  const { phone, navCB } = route.params;
  const { dialogShow, dialogHide } = useDialog();

  const change = () =>
    dialogShow({
      title: '是否需要更换绑定的手机号',
      titleStyle: styles.bold,
      decText: `+86 ${phone}`,
      IconStyle: styles.icon,
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        navigation.navigate('PhoneChangePage', { phone, type: VerifyPhoneType.CHANGE_PHONE });
      },
    });

  return (
    <View style={phonePage.page}>
      <Header
        title="手机号绑定"
        goBack={(navigationGoBack) => {
          navCB();
          navigationGoBack();
        }}
      />
      <Text style={phonePage.caption}>当前手机号码</Text>
      <View style={phonePage.card}>
        <MenuListCell title="手机号" value={phone} />
      </View>
      <Button title="更换手机号" containerStyle={phonePage.button} onPress={change} />
    </View>
  );
}

const styles = StyleSheet.create({
  bold: { fontWeight: 'bold' },
  icon: { marginBottom: px(13) },
});

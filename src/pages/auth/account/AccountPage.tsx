import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Switch } from '@/components/form/Switch';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { commonService } from '@/services/storage/commonService';
import { SwitchType, useAccount } from './useAccount';
import { useWeChatBinding } from './useWeChatBinding';

export type Params = undefined;
export { SwitchType };

const privacyRows = [
  { type: SwitchType.FOLLOW, title: '对外展示我的关注' },
  { type: SwitchType.LIKE, title: '对外展示我的收藏' },
  { type: SwitchType.ACTIVITY, title: '对外展示我的活动' },
];

/** What the account is bound to, what others may see of it, and the way to delete it. */
export default function AccountPage({ navigation }: PageProps<Params>) {
  const { info, hasFailed, load, isShown, handleChangeSwitch } = useAccount();
  const bindWeChat = useWeChatBinding(navigation, load);
  const [isPersonal, setIsPersonal] = useState(() => commonService.getPersonalRecommandStatus());
  const phone = info?.userMobile ?? '';
  /** What depends on the account asks for it again where it couldn't be loaded. */
  const withAccount = (open: () => void) => () => (info ? open() : void load());

  const handleChangePersonalRecommand = (on: boolean) => {
    setIsPersonal(on);
    commonService.updatePersonalRecommandStatus(on);
  };

  return (
    <View style={styles.page}>
      <Header title="账号与安全" />
      <ScrollView>
        <View style={styles.card}>
          <MenuListCell
            title="手机号码"
            value={phone}
            placeholder={info ? '未填写' : ''}
            isLink
            showBorder
            onClick={withAccount(() => navigation.navigate('PhoneNumberPage', { phone, navCB: load }))}
          />
          <MenuListCell
            title="微信号绑定"
            value={info?.wxBinding ? '已绑定' : ''}
            placeholder={info ? '未绑定' : ''}
            placeholderStyle={styles.unbound}
            isLink={!info?.wxBinding}
            onClick={info?.wxBinding ? undefined : withAccount(bindWeChat)}
          />
        </View>
        <View style={[styles.card, styles.next]}>
          <MenuListCell title="隐私设置" titleStyle={styles.section} showBorder renderCustom={() => null} />
          {hasFailed ? (
            <LoadFailed onRetry={() => void load()} style={styles.failed} />
          ) : (
            privacyRows.map(({ type, title }) => (
              <MenuListCell
                key={type}
                title={title}
                renderCustom={() =>
                  info && (
                    <Switch
                      aria-label={title}
                      activeBackground={colors.success}
                      checked={isShown(type)}
                      onChange={(on) => handleChangeSwitch(on, type)}
                    />
                  )
                }
              />
            ))
          )}
          <MenuListCell
            title="开启个性化推荐"
            renderCustom={() => (
              <Switch
                aria-label="开启个性化推荐"
                activeBackground={colors.success}
                checked={isPersonal}
                onChange={handleChangePersonalRecommand}
              />
            )}
          />
        </View>
        <View style={[styles.card, styles.next]}>
          <MenuListCell
            title="注销账号"
            placeholder=""
            isLink
            onClick={withAccount(() => navigation.navigate('LogoutAccountPage', { phone }))}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  card: { margin: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  next: { marginTop: 0 },
  failed: { height: px(140) },
  unbound: { color: colors.brand },
  section: { fontSize: px(16), fontWeight: 'bold', color: colors.text },
});

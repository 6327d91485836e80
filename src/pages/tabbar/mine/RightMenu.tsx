import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { SexTag } from '@/components/cells/SexTag';
import { Image } from '@/components/media/Image';
import { SidePanel } from '@/components/overlays/SidePanel';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import { navigationRef } from '@/navigation/navigationRef';
import type { UserMineVO } from '@/services/api/types';

export interface RightMenuOptions {
  /** As it is when the menu opens; the menu doesn't follow later changes. */
  userInfo: Partial<UserMineVO>;
  onCancel(): void;
  verify(): void;
  switchIdentity?(): void;
  exit?(): void;
  updateInfo?(): void;
}

interface Entry {
  icon: string;
  title: string;
  open?(): void;
}

const open = navigationRef.navigate;

/** The user's account: everything that belongs to no single activity or community. */
function RightMenu({ userInfo, onCancel, verify, switchIdentity, exit, updateInfo }: RightMenuOptions) {
  const { statusBarHeight } = useStatusBar();

  const account: Entry[] = [
    { icon: '$mine_ticket_icon', title: '我的票夹', open: () => open('OrderPage') },
    {
      icon: '$mine_edit_icon',
      title: '编辑资料',
      open: () => open('EditUserInfoPage', { updateUserInfo: () => updateInfo?.() }),
    },
    { icon: '$mine_account_icon', title: '账号安全', open: () => open('AccountPage') },
    { icon: '$my_icon_real_name', title: '实名认证', open: verify },
    { icon: '$icon_my_notice', title: '通知设置', open: () => open('CNoticeSettingPage') },
    { icon: '$icon_aboutfenlo', title: '关于芬洛', open: () => open('AboutFenlo') },
  ];
  const identity: Entry[] = [{ icon: '$mine_change_icon', title: '切换身份', open: switchIdentity }];

  const closeAnd = (act?: () => void) => () => {
    onCancel();
    act?.();
  };

  return (
    <SidePanel aria-label="菜单" onCancel={onCancel}>
      <View style={[styles.user, { marginTop: statusBarHeight + px(33) }]}>
        <Image source={{ uri: userInfo.userAvatarUrl }} resizeMode="cover" style={styles.avatar} />
        <Text numberOfLines={2} style={styles.name}>
          {userInfo.userNick}
        </Text>
        <SexTag userSex={userInfo.userSex} text={userInfo.extUserInfo} iconSize={px(10)} />
      </View>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.groups}>
        {[account, identity].map((entries) => (
          <View key={entries[0]?.title} style={styles.card}>
            {entries.map(({ icon, title, open: act }) => (
              <MenuListCell
                key={title}
                type={MenuItemType.ICON}
                icon={icon}
                size={20}
                title={title}
                isLink
                style={styles.row}
                onClick={closeAnd(act)}
              />
            ))}
          </View>
        ))}
        <LogOutButton onPress={closeAnd(exit)} />
      </ScrollView>
    </SidePanel>
  );
}

const LogOutButton = ({ onPress }: { onPress(): void }) => (
  <Pressable
    role="button"
    style={({ pressed }) => [styles.card, styles.logOut, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon name="$mine_log_out_icon" size={px(20)} />
    <Text style={styles.logOutText}>退出账号</Text>
  </Pressable>
);

/** The last menu; there is one on screen at most. */
let shownKey = -1;

export default {
  rightMenuShow(options: RightMenuOptions): number {
    Portal.remove(shownKey);
    shownKey = Portal.add(<RightMenu {...options} />);
    return shownKey;
  },
  rightMenuHide: Portal.remove,
};

const styles = StyleSheet.create({
  user: { paddingHorizontal: px(15), paddingBottom: px(16), alignItems: 'center', gap: px(8) },
  avatar: { width: px(50), height: px(50), borderRadius: px(25) },
  name: { ...textStyles.title, lineHeight: px(22), textAlign: 'center' },
  groups: { paddingHorizontal: px(15), paddingBottom: px(90), gap: px(10) },
  card: { borderRadius: px(10), overflow: 'hidden', backgroundColor: colors.ground },
  row: { paddingVertical: px(15) },
  logOut: {
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(8),
  },
  logOutText: { fontSize: px(14), color: colors.alert },
  pressed: { opacity: 0.85 },
});

import { SexTag } from '@/components/cells/SexTag';
import { type MenuEntry, menuService, SideMenu } from '@/components/overlays/SideMenu';
import { px } from '@/fe-design/px';
import { navigationRef } from '@/navigation/navigationRef';
import type { UserMineVO } from '@/shared/api/types';

export interface RightMenuOptions {
  /** As it is when the menu opens; the menu doesn't follow later changes. */
  userInfo: Partial<UserMineVO>;
  onCancel(): void;
  verify(): void;
  switchIdentity?(): void;
  exit?(): void;
  updateInfo?(): void;
}

const open = navigationRef.navigate;

/** The menu of the user side. */
function RightMenu({ userInfo, onCancel, verify, switchIdentity, exit, updateInfo }: RightMenuOptions) {
  const account: MenuEntry[] = [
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
  const identity: MenuEntry[] = [{ icon: '$mine_change_icon', title: '切换身份', open: switchIdentity }];
  return (
    <SideMenu
      picture={userInfo.userAvatarUrl}
      name={userInfo.userNick}
      tag={<SexTag userSex={userInfo.userSex} text={userInfo.extUserInfo} iconSize={px(10)} />}
      groups={[account, identity]}
      onCancel={onCancel}
      exit={exit}
    />
  );
}

export default menuService(RightMenu);

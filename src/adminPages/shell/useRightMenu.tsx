/*
 * Draws the side menu and makes it available through `useRightMenu`, which gives the means to
 * show, update and hide it. The entries either open a page directly or call an action that came
 * with the options. A card with the current community stands among them if there is one to show.
 * An update brings new options to the open menu, but whether the card is there is settled when the
 * menu is first drawn.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Image } from '@/components/media/Image';
import { menuService, SideMenu, useMenu } from '@/components/overlays/SideMenu';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { navigationRef } from '@/navigation/navigationRef';
import { getImageURI_square } from '@/services/upload';
import type { CommunityToB } from '@/shared/api/types';
import { RoleTag } from './RoleTag';

/**
 * The menu holds no actions of its own: whoever shows it supplies them, and has to supply them
 * again with each update.
 */
interface Options {
  /** `showCommunity` unless the user works for this one alone, or for none. */
  communityInfo: Partial<CommunityToB> & { showCommunity?: boolean };
  onCancel(): void;
  verify(): void;
  switchIdentity(): void;
  exit(): void;
  changeCommunity(): void;
}

/**
 * Taken from the navigation ref instead of a hook, so the entries don't depend on a navigator
 * around the menu. In the groups below, `open: () => open(...)` calls this function and not the
 * property of the same name.
 */
const open = navigationRef.navigate;

/** The menu of the business side. */
function RightMenu({ communityInfo, onCancel, verify, switchIdentity, exit, changeCommunity }: Options) {
  // What becomes known later must not move the entries under a finger.
  const [hasCommunity] = useState(communityInfo.showCommunity !== false);
  // These follow every update, so a name or picture may fill in later. `hasCommunity` doesn't: if
  // `showCommunity` is undefined at first, the card is shown, and a false that comes afterwards
  // won't remove it while the menu stays mounted.
  const { userAvatarUrl, userNick, communityName, communityProfilePictureUrl } = communityInfo;
  return (
    <SideMenu
      picture={userAvatarUrl}
      name={userNick}
      tag={<RoleTag community={communityInfo} />}
      groups={[
        [
          { icon: '$my_icon_real_name', title: '实名认证', open: verify },
          { icon: '$icon_my_notice', title: '通知设置', open: () => open('NoticeSettingPage') },
          {
            icon: '$icon_hamburg_quanzi',
            title: '创建圈子',
            // `isEdit` false asks the page for a new community instead of a change to an existing
            // one.
            open: () => open('CreateCommunityPage', { isEdit: false }),
          },
        ],
        [{ icon: '$mine_change_icon', title: '切换身份', open: switchIdentity }],
      ]}
      onCancel={onCancel}
      exit={exit}
    >
      {hasCommunity && (
        <View style={styles.card}>
          <MenuListCell
            title="当前圈子"
            titleStyle={styles.title}
            value="切换"
            valueStyle={styles.change}
            showBorder
            style={styles.row}
            onClick={() => {
              // Closes the menu first, as it would otherwise still be open when the choice of
              // communities appears.
              onCancel();
              changeCommunity();
            }}
          />
          <View style={styles.community}>
            <Image
              source={{ uri: getImageURI_square(communityProfilePictureUrl, 72) }}
              resizeMode="cover"
              style={styles.picture}
            />
            <Text numberOfLines={1} style={styles.name}>
              {communityName}
            </Text>
          </View>
        </View>
      )}
    </SideMenu>
  );
}

/**
 * Made once for the module, so that every caller of `useRightMenu` works on the same menu; made
 * within the hook, it would be a new one at each render.
 */
const menu = menuService(RightMenu);

/** Shows and hides the side menu of the business side. */
export const useRightMenu = () => useMenu(menu);

/**
 * The name takes the width that the picture leaves and is cut to one line, so a long one doesn't
 * stretch the card.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: px(15),
    marginBottom: px(10),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  row: { paddingVertical: px(12) },
  title: { fontWeight: 'bold', color: colors.textMuted },
  change: { color: colors.brand },
  community: { padding: px(15), flexDirection: 'row', alignItems: 'center', gap: px(8) },
  picture: { width: px(24), height: px(24), borderRadius: px(6), overflow: 'hidden' },
  name: { ...textStyles.strong, flex: 1 },
});

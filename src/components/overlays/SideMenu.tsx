import { type ComponentType, type ReactNode, useMemo } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { SidePanel } from './SidePanel';
import { useHideWithPage } from './useHideWithPage';

/** The menu stays until the page that an entry opens has come in over it. */
const LEAVES_MS = 200;

export interface MenuEntry {
  icon: IconName;
  title: string;
  open?(): void;
}

interface Props {
  picture?: string;
  name?: string;
  /** Below the name. */
  tag?: ReactNode;
  /** Between the user and the entries. */
  children?: ReactNode;
  /** Each group is a card of its own. */
  groups: MenuEntry[][];
  /** Closes the menu; every entry does so before it opens anything. */
  onCancel(): void;
  exit?(): void;
}

/** The user's account: everything that belongs to no single page of a side. */
export function SideMenu({ picture, name, tag, children, groups, onCancel, exit }: Props) {
  const { statusBarHeight } = useStatusBar();
  const closeAnd = (act?: () => void) => () => {
    onCancel();
    act?.();
  };
  return (
    <SidePanel aria-label="菜单" onCancel={onCancel}>
      <View style={[styles.user, { marginTop: statusBarHeight + px(33) }]}>
        <Image source={{ uri: picture }} resizeMode="cover" style={styles.picture} />
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {tag}
      </View>
      {children}
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.groups}>
        {groups.map((entries) => (
          <View key={entries[0]?.title} style={styles.card}>
            {entries.map(({ icon, title, open }) => (
              <MenuListCell
                key={title}
                type={MenuItemType.ICON}
                icon={icon}
                size={20}
                title={title}
                isLink
                style={styles.row}
                onClick={closeAnd(open)}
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

/** What shows and hides a side's menu. */
export const menuService = <Options extends object>(Menu: ComponentType<Options>) => ({
  rightMenuShow(options: Options): number {
    Portal.remove(shownKey);
    shownKey = Portal.add(<Menu {...options} />);
    return shownKey;
  },
  rightMenuUpdate: (key: number, options: Options) => Portal.update(key, <Menu {...options} />),
  rightMenuHide: Portal.remove,
});

/** Shows a menu, and changes or hides the one that it has shown. It goes with its page. */
export function useMenu<Options extends object>(menu: ReturnType<typeof menuService<Options>>) {
  const shown = useMemo(() => {
    let key = -1;
    return {
      rightMenuShow: (options: Options) => {
        key = menu.rightMenuShow(options);
      },
      rightMenuUpdate: (options: Options) => menu.rightMenuUpdate(key, options),
      rightMenuHide: () => {
        const left = key;
        setTimeout(() => menu.rightMenuHide(left), LEAVES_MS);
      },
    };
  }, [menu]);
  useHideWithPage(shown.rightMenuHide);
  return shown;
}

const styles = StyleSheet.create({
  user: { paddingHorizontal: px(15), paddingBottom: px(16), alignItems: 'center', gap: px(8) },
  picture: { width: px(50), height: px(50), borderRadius: px(25) },
  name: { ...textStyles.title, minHeight: px(22), lineHeight: px(22), textAlign: 'center' },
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

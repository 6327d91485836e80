import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { IconName } from '@/icons/names';
import { subscribe_B as useUnreadSum } from '@/services/pending';
import { TabRow } from './TabRow';

interface TabItem {
  /** The route's name inside the tabs. */
  name: string;
  label: string;
  icon: IconName;
  /** Drawn while the tab is open. */
  selectIcon: IconName;
  /** A press opens this page above the tabs instead. */
  screen?: string;
}

interface Props extends Pick<BottomTabBarProps, 'state' | 'descriptors' | 'navigation'> {
  /** In the order of the routes. */
  tabItems: readonly TabItem[];
  /** Goes along with each press that opens something. */
  params?: object;
  /** Tabs that can be seen, but only say why they can't be opened. */
  inactiveTab?: { name: string; notice: string }[];
}

const MESSAGES = 'Message';

/** The tabs at the foot of the business side's pages. */
export function TabBar({ state, descriptors, navigation, tabItems, params, inactiveTab }: Props) {
  const { bottom } = useSafeAreaInsets();
  const { isChecker } = useCurrentCommunity();
  const unread = useUnreadSum();
  const { toast } = useToast();

  const press = (index: number) => {
    const { key, name } = state.routes[index]!;
    if (isChecker && name === MESSAGES) return toast('暂无权限');
    const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    const inactive = inactiveTab?.find((tab) => tab.name === name);
    if (inactive) return toast(inactive.notice);
    if (state.index === index || event.defaultPrevented) return;
    navigation.navigate(tabItems[index]?.screen ?? name, params, { merge: true });
  };

  const tabs = state.routes.map(({ key, name }, index) => {
    const options = descriptors[key]?.options ?? {};
    const { tabBarLabel, title, tabBarAccessibilityLabel, tabBarButtonTestID } = options;
    const item = tabItems[index];
    return {
      name,
      label: typeof tabBarLabel === 'string' ? tabBarLabel : (title ?? name),
      icon: state.index === index ? item?.selectIcon : item?.icon,
      count: name === MESSAGES ? unread : 0,
      'aria-label': tabBarAccessibilityLabel,
      testID: tabBarButtonTestID,
    };
  });

  return (
    <View style={[styles.bar, { height: px(56) + bottom, paddingBottom: bottom }]}>
      <TabRow
        tabs={tabs}
        index={state.index}
        onPress={press}
        onLongPress={(index) => navigation.emit({ type: 'tabLongPress', target: state.routes[index]!.key })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.ground,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
});

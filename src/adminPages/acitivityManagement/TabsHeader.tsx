import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';

interface Props {
  tabBarProps: MaterialTopTabBarProps;
  /** Unless told otherwise, the arrow leads back to the community's activities. */
  onBack?: () => void;
  onFocused?: () => void;
}

/** The head of a tab that has tabs of its own. */
export function TabsHeader({ tabBarProps, onBack, onFocused }: Props) {
  const { top } = useSafeAreaInsets();
  const navigation = useNavigation();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <Pressable
        role="button"
        aria-label="返回"
        hitSlop={px(10)}
        style={styles.side}
        onPress={onBack ?? (() => navigation.navigate('MainTab', { screen: 'Activity' }))}
      >
        <Icon name="$icon_common_goback" size={px(20)} />
      </Pressable>
      <NavigationTopTabBar
        tabBarProps={tabBarProps}
        activeLabel={styles.activeLabel}
        inactiveLabel={styles.inactiveLabel}
        tabBarItemStyle={styles.tab}
        indicatorStyle={styles.indicator}
        showIndicator={tabBarProps.state.routes.length > 1}
        onFocused={onFocused}
      />
      <View style={styles.side} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.ground,
  },
  side: { width: px(20) },
  tab: { height: px(44), paddingHorizontal: px(14) },
  activeLabel: textStyles.title,
  inactiveLabel: { ...textStyles.title, color: '#B0B0B0' },
  indicator: { width: px(26), height: px(4), borderRadius: px(2), backgroundColor: colors.brand },
});

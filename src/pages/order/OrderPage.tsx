import { StyleSheet, View } from 'react-native';
import { Header, HeaderType } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { TopTabs } from '@/navigation/TopTabs';
import { OrderType } from '@/shared/api/types';
import { OrderList } from './folder/OrderList';

export type Params = undefined;

export const OrderAllScreen = () => <OrderList tab={OrderType.ALL} scene="我的票夹-全部" />;
export const OrderUseScreen = () => <OrderList tab={OrderType.USE} scene="我的票夹-待使用" />;
export const OrderWaitScreen = () => <OrderList tab={OrderType.WAIT} scene="我的票夹-候补中" />;
export const OrderExitScreen = () => <OrderList tab={OrderType.EXIT} scene="我的票夹-已退出" />;

/** The user's ticket folder. */
export default function OrderPage() {
  return (
    <View style={styles.page}>
      <Header title="我的票夹" type={HeaderType.FIXED} />
      <TopTabs.Navigator
        screenOptions={{ sceneStyle: styles.scene }}
        tabBar={(props) => (
          <NavigationTopTabBar
            tabBarProps={props}
            activeLabel={styles.active}
            inactiveLabel={styles.inactive}
            tabBarItemStyle={styles.item}
            tabBarCaontainerStyle={styles.bar}
            indicatorStyle={styles.indicator}
          />
        )}
      >
        <TopTabs.Screen name="OrderAll" component={OrderAllScreen} options={{ tabBarLabel: '全部' }} />
        <TopTabs.Screen name="OrderUse" component={OrderUseScreen} options={{ tabBarLabel: '待使用' }} />
        <TopTabs.Screen name="OrderWait" component={OrderWaitScreen} options={{ tabBarLabel: '候补中' }} />
        <TopTabs.Screen name="OrderExit" component={OrderExitScreen} options={{ tabBarLabel: '已退出' }} />
      </TopTabs.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  scene: { backgroundColor: 'transparent' },
  bar: { height: px(44), backgroundColor: colors.ground },
  item: { width: px(375) / 4, height: px(44) },
  active: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  inactive: { fontSize: px(14), color: colors.textMuted },
  indicator: { width: px(18), height: px(4), backgroundColor: colors.brandSoft },
});

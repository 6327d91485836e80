import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatList } from '@/components/chat/ChatList';
import { TrunNtifications } from '@/components/notices/TrunNtifications';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useStatusBar } from '@/hooks/useStatusBar';
import { TopTabs } from '@/navigation/TopTabs';
import type { PageProps } from '@/navigation/types';
import ChatMessage from '@/pages/dev/ChatMessage';
import { NoticeMessage } from './NoticeMessage';
import { subscribe as useUnreadSums } from './subscribe';

/** 0 shows the notices, 1 the chats. */
export type Params = { CmessageTopBarIndex?: number } | undefined;

const tabsByIndex = ['NoticeMessage', 'ChatList'];
const tabOf = (params: Params) => tabsByIndex[params?.CmessageTopBarIndex ?? -1];

function TopBar({ params, ...tabBarProps }: MaterialTopTabBarProps & { params: Params }) {
  const { notify, allNotify } = useUnreadSums();
  const { navigation } = tabBarProps;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each opening of the page brings its own parameters.
  useEffect(() => {
    const name = tabOf(params);
    if (name) navigation.navigate(name);
  }, [params]);

  return (
    <>
      <NavigationTopTabBar
        tabBarProps={tabBarProps}
        tabBarScrollable={false}
        showIndicator={false}
        activeLabel={styles.active}
        inactiveLabel={styles.inactive}
        tabBarItemStyle={styles.item}
        tabBarCaontainerStyle={styles.bar}
        subscript={[notify, allNotify - notify]}
        subscriptStyle={styles.count}
      />
      <TrunNtifications />
    </>
  );
}

/** What the user was told and written. */
export default function Message({ route }: PageProps<Params>) {
  const { EmptyStatusBar } = useStatusBar();
  return (
    <View style={styles.page}>
      <EmptyStatusBar />
      <TopTabs.Navigator
        // The first opening: until the tabs stand, none can be gone to.
        initialRouteName={tabOf(route.params)}
        screenOptions={{ lazy: true, sceneStyle: styles.scene }}
        tabBar={(props) => <TopBar {...props} params={route.params} />}
      >
        <TopTabs.Screen name="NoticeMessage" component={NoticeMessage} options={{ tabBarLabel: '通知' }} />
        <TopTabs.Screen name="ChatList" component={ChatList} options={{ tabBarLabel: '聊天' }} />
        <TopTabs.Screen
          name="ChatMessage"
          component={ChatMessage as never}
          options={{ tabBarLabel: '测试' }}
        />
      </TopTabs.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  scene: { backgroundColor: colors.ground },
  bar: { height: px(44), paddingHorizontal: px(8) },
  item: { height: px(44), paddingHorizontal: px(12) },
  active: { fontSize: px(20), fontWeight: 'bold', color: colors.text },
  // Beside the label's last corner, however wide the number is.
  count: { top: px(4), left: '100%', right: 'auto', marginLeft: -px(15) },
  inactive: { fontSize: px(20), fontWeight: 'bold', color: colors.textHint },
});

import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { UserCell } from '@/components/cells/UserCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Header } from '@/components/page/Header';
import { NavigationTopTabBar } from '@/components/page/NavigationTopTabBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { TopTabs } from '@/navigation/TopTabs';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { FreeMemberTab } from '@/shared/api/types';

export type Params = { activityId: number; ticketId: number };

const ROW_HEIGHT = px(74);

interface ListProps extends Params {
  type: number;
  /** What stands beside each name. */
  label: string;
}

/** Whom one kind of ticket was offered, by how they have answered. */
function AgreeFreeMembers({ activityId, ticketId, type, label }: ListProps) {
  const navigation = useNavigation();
  const { communityId } = useCurrentCommunity();
  const { listProps } = useRefreshService({
    service: apiCatalogue.getFreeMember,
    optionsFn: () => ({ activityId, ticketId, type, communityId, size: 20 }),
    rowKey: ({ userId }) => userId,
  });
  return (
    <RecyclerFlatList
      {...listProps}
      itemHeight={ROW_HEIGHT}
      scrollViewProps={{ bounces: false }}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无成员" />}
      renderItem={({ item: { userId, userNick, userAvatarUrl, verified, userSex, extUserInfo } }) => (
        <View style={styles.row}>
          <UserCell
            userInfo={{
              userId,
              userNick,
              userAvatarUrl,
              verified,
              userSex,
              extUserInfo,
              remarkContent: label,
            }}
            toOthersHome={() => navigation.navigate('FanPersonalPage', { userId })}
          />
        </View>
      )}
    />
  );
}

/** The members who were offered a place for nothing. */
export default function FreeMembers({ route: { params } }: PageProps<Params>) {
  return (
    <View style={styles.page}>
      <Header title="已邀请成员" />
      <TopTabs.Navigator
        screenOptions={{ lazy: true, sceneStyle: styles.page }}
        tabBar={(props) => (
          <NavigationTopTabBar
            tabBarProps={props}
            activeLabel={textStyles.title}
            inactiveLabel={styles.inactiveLabel}
            tabBarItemStyle={styles.tab}
            indicatorStyle={styles.indicator}
          />
        )}
      >
        <TopTabs.Screen name="AgreeFreeMembers" options={{ title: '已同意' }}>
          {() => <AgreeFreeMembers {...params} type={FreeMemberTab.ACCEPTED} label="已同意" />}
        </TopTabs.Screen>
        <TopTabs.Screen name="InvitedFreeMembers" options={{ title: '待确认' }}>
          {() => <AgreeFreeMembers {...params} type={FreeMemberTab.WAITING} label="待对方确认" />}
        </TopTabs.Screen>
      </TopTabs.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  tab: { height: px(44), paddingHorizontal: px(15) },
  inactiveLabel: { ...textStyles.strong, color: '#B0B0B0' },
  indicator: { width: px(18), height: px(4), borderRadius: px(2), backgroundColor: colors.brand },
  row: { height: ROW_HEIGHT, paddingHorizontal: px(15), justifyContent: 'center' },
});

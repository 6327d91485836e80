import { useMemoizedFn } from 'ahooks';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { useTyped } from '@/hooks/useTyped';
import { TopTabs } from '@/navigation/TopTabs';
import { apiCatalogue } from '@/services/api';
import { useManagedActivity } from '../management';
import { SearchTabsHeader } from '../SearchTabsHeader';
import { ConfirmedPage } from './ConfirmedPage';
import { SearchContext } from './signUps';
import { WaitingPage } from './WaitingPage';

/** How many people stand in each list, as of the last event. */
function useTicketCount(activityId: number, communityId: number) {
  const { data, load } = useRecord(() =>
    apiCatalogue.getActivityUserTicketCount({ activityId, communityId }),
  );
  useAppEvent('RefreshActivityUserTicketCount', load);
  return data;
}

/** The tab with everybody who signed up for an activity, or waits for a place. */
export function ActivityApply() {
  const { activityId } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const userCount = useTicketCount(activityId, communityId);
  const [searchKey, search] = useTyped();
  const enableWait = !!userCount?.enableWait;
  const context = useMemo(() => ({ searchKey, enableWait }), [searchKey, enableWait]);

  const type = useMemoizedFn((text: string) => {
    // Mere spaces are no other search yet.
    if (text === '' || text.trim() !== '') search(text.trim());
  });
  return (
    <SearchContext.Provider value={context}>
      <View style={styles.page}>
        <TopTabs.Navigator
          screenOptions={{ lazy: true, sceneStyle: styles.scene }}
          tabBar={(props) => <SearchTabsHeader tabBarProps={props} onSearch={type} />}
        >
          <TopTabs.Screen
            name="ConfirmedPage"
            component={ConfirmedPage}
            options={{ title: `参与者 ${userCount?.participantsCount ?? 0}` }}
          />
          <TopTabs.Screen
            name="WaitingPage"
            component={WaitingPage}
            options={{ title: `候补中 ${userCount?.waitUsersCount ?? 0}` }}
          />
        </TopTabs.Navigator>
      </View>
    </SearchContext.Provider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  scene: { backgroundColor: colors.groundBox },
});

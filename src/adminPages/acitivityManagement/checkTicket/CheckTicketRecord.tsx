import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useRecord } from '@/hooks/useRecord';
import { useTyped } from '@/hooks/useTyped';
import { TopTabs } from '@/navigation/TopTabs';
import { apiCatalogue } from '@/services/api';
import { type ActivityManagementParams, CheckStatus } from '@/shared/api/types';
import { SearchTabsHeader } from '../SearchTabsHeader';
import { CheckListInfo } from './CheckListInfo';

/** Who is still expected at the door, and who has been let in. */
export function CheckTicketRecord({ activityInfo }: ActivityManagementParams) {
  const { activityId } = activityInfo;
  const navigation = useNavigation();
  const { isChecker } = useCurrentCommunity();
  const { data: ticketCount, load } = useRecord(() => apiCatalogue.checkTicketInfoNum({ activityId }));
  const [searchKey, search] = useTyped();

  const leave = () => {
    // A ticket checker has come straight from the community's activities.
    if (isChecker) navigation.navigate('MainTab', { screen: 'Activity' });
    else navigation.navigate('ActivityManagement', { activityInfo });
  };

  const list = { activityId, searchKey, onReload: () => void load() };
  return (
    <TopTabs.Navigator
      screenOptions={{ lazy: true, sceneStyle: styles.scene }}
      tabBar={(props) => <SearchTabsHeader tabBarProps={props} onBack={leave} onSearch={search} />}
    >
      <TopTabs.Screen name="ScreenOne" options={{ title: `未验票 ${ticketCount?.notChecked ?? 0}` }}>
        {() => <CheckListInfo {...list} status={CheckStatus.EXPECTED} />}
      </TopTabs.Screen>
      <TopTabs.Screen name="ScreenTwo" options={{ title: `已验票 ${ticketCount?.checked ?? 0}` }}>
        {() => <CheckListInfo {...list} status={CheckStatus.LET_IN} />}
      </TopTabs.Screen>
    </TopTabs.Navigator>
  );
}

const styles = StyleSheet.create({ scene: { backgroundColor: colors.groundBox } });

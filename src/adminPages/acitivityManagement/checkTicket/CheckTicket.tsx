import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { TabBar } from '@/components/page/TabBar';
import type { PageProps } from '@/navigation/types';
import type { ActivityManagementParams } from '@/shared/api/types';
import { CheckTicketRecord } from './CheckTicketRecord';
import { ScanTicket } from './ScanTicket';

/** The session whose participants are let in. */
export type Params = ActivityManagementParams;

type TabParams = { ScanTicket: undefined; CheckTicketRecord: undefined };

const tabItems = [
  {
    name: 'ScanTicket',
    label: '扫码验票',
    icon: '$icon_yanpiao_default',
    selectIcon: '$icon_yanpiao_active',
  },
  {
    name: 'CheckTicketRecord',
    label: '验票记录',
    icon: '$icon_yanpiaojilu_default',
    selectIcon: '$icon_yanpiaojilu_active',
  },
] as const;

const Tab = createBottomTabNavigator<TabParams>();

/** A tab that begins anew at each visit: the camera rests, and the records are those of this moment. */
function FreshTab({ name, Page, params }: { name: string; Page: ComponentType<Params>; params: Params }) {
  const openName = useNavigationState(({ routes, index }) => routes[index]?.name);
  return openName === name ? <Page {...params} /> : null;
}

/** The door of an activity: the scanner for tickets, and who has been let in. */
export default function CheckTicket({ route: { params } }: PageProps<Params>) {
  return (
    <Tab.Navigator
      backBehavior="none"
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <TabBar {...props} tabItems={tabItems} />}
    >
      <Tab.Screen name="ScanTicket" options={{ title: '扫码验票' }}>
        {() => <FreshTab name="ScanTicket" Page={ScanTicket} params={params} />}
      </Tab.Screen>
      <Tab.Screen name="CheckTicketRecord" options={{ title: '验票记录' }}>
        {() => <FreshTab name="CheckTicketRecord" Page={CheckTicketRecord} params={params} />}
      </Tab.Screen>
    </Tab.Navigator>
  );
}

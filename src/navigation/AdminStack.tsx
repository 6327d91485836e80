import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useAtomValue } from 'jotai';
import { globalAtoms } from '@/services/atoms';
import type { PageParams } from './params';
import { returning } from './returning';
import { screensOf } from './screens';

const Stack = createNativeStackNavigator<PageParams>();

const routes = [
  'MainTab',
  'EditActivity',
  'CreateActivity',
  'AddFreeMembers',
  'FreeMembers',
  'ActivityManagement',
  'ActivityNumber',
  'Preview',
  'CheckTicket',
  'AppFollowers',
  'CheckTicketResult',
  'ApprovalPage',
  'SystemNotification',
  'FollowDetailPage',
  'JointDetailsPage',
  'FollowRejectPage',
  'ActivityTime',
  'ApplyUserInfo',
  'ChoiceUserList',
  'ActivityPreview',
  'ActivityVisibility',
  'ActivityQuestion',
  'ActivityDisslove',
  'PublishNotice',
  'ApprovalList',
  'ApproveDetail',
  'SessionsManagement',
  'MineVerifyPage',
  'UploadIDCardPage',
  'VerifyResultPage',
  'Community',
  'ChangeCommunityPage',
  'NoticeSettingPage',
  'ActivityNotice',
  'ActivityContact',
  'ApproveRefuse',
  'ActivityForm',
  'CreateCommunityPage',
  'CommunityIntroPage',
  'CommunitySloganPage',
  'CommunityMannerPage',
  'CommunityPermissionPage',
  'CommunityThemePage',
  'CommunityDissolvePage',
  'ManagerEmptyPage',
  'OfficialApplymentPage',
  'OfficialVerifyTypePage',
  'OfficialApplyPage',
  'BankListPage',
  'OfficialApplyResult',
  'CommunityDataDetails',
  'AdminSettingsPage',
  'FanManagementPage',
  'ActivityEvaluation',
  'ActivityBillPage',
  'AddPeoplePage',
  'ChatRoom',
  'FansChatManagement',
  'PurchaseRecords',
  'FanBlacklistPage',
  'FanBlacklistSettingsPage',
  'FanPersonalPage',
  'FanBlacklistInfoPage',
  'FanActivityRecord',
  'ActivityIntroduce',
  'ActivityBillingDetails',
  'ActivityTicketList',
  'ActivityFlowDetails',
  'ActivityTicketCreate',
  'ActivityUnite',
  'PublishDynamicPage',
  'ChoiceUniteList',
  'AssociatedActivities',
  'ActivityDefultCover',
  'AiteFriends',
  'DynamicManagement',
  'ActivityNormalTicket',
  'BankCard',
  'BankCardEdit',
  'Draft',
  'EditSession',
  'ActivityAgreement',
  'ActivityApplyPage',
  'CommunityPreview',
  'CommunityPoster',
  'ActivityPoster',
  'ServiceWebView',
  'ActivityTicketsPreview',
] as const;

/** What a business user without a community can open: choose one, create one, or do without. */
const routesWithoutCommunity = [
  'ChangeCommunityPage',
  'ManagerEmptyPage',
  'CreateCommunityPage',
  'CommunityPermissionPage',
  'CommunityThemePage',
  'MineVerifyPage',
  'UploadIDCardPage',
  'VerifyResultPage',
  'NoticeSettingPage',
] as const;

const noSwipeBack = [
  'EditActivity',
  'CreateActivity',
  'AddFreeMembers',
  'OfficialApplyPage',
  'OfficialApplyResult',
  'PublishDynamicPage',
  'AiteFriends',
] as const;

/** At the door people wait for the verdict. */
const atOnce = ['CheckTicketResult'] as const;

const screens = screensOf(routes, { noSwipeBack, atOnce });
const screensWithoutCommunity = screensOf(routesWithoutCommunity, { noSwipeBack });

export type AdminPage = (typeof screens)[number]['name'];

/** The navigator of the business side. */
export function AdminStack({ commonStackOptions }: { commonStackOptions: NativeStackNavigationOptions }) {
  const hasCommunity = !!useAtomValue(globalAtoms.CommunityToB)?.communityId;
  return (
    <Stack.Navigator
      UNSTABLE_router={returning}
      initialRouteName={hasCommunity ? 'MainTab' : 'ChangeCommunityPage'}
      screenOptions={commonStackOptions}
    >
      {(hasCommunity ? screens : screensWithoutCommunity).map((screen) => (
        <Stack.Screen key={screen.name} {...screen} />
      ))}
    </Stack.Navigator>
  );
}

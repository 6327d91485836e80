import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { developmentScreens } from './developmentScreens';
import type { PageParams } from './params';
import { returning } from './returning';
import { screensOf } from './screens';

const Stack = createNativeStackNavigator<PageParams>();

const routes = [
  'OldHome',
  'Tab',
  'VideoPage',
  'UploadToOss',
  'SearchView',
  'MorePage',
  'EditUserInfoPage',
  'EditUserNamePage',
  'EditSloganPage',
  'EditSchoolPage',
  'EditCompanyPage',
  'EditIndustryPage',
  'EditBirthdayPage',
  'CustomerServicePage',
  'AnswerPage',
  'ServiceWebView',
  'FriendMembers',
  'OthersHomePage',
  'CommonFriends',
  'ActivityList',
  'FriendRemark',
  'ActivityComment',
  'CommentDetail',
  'SearchListView',
  'ArticlePage',
  'ActivityCalendarPage',
  'FollowCommunityPage',
  'Recycler',
  'SelectCity',
  'CommunityPoster',
  'Community',
  'Report',
  'CommunityMembers',
  'CommentList',
  'AccountPage',
  'PhoneNumberPage',
  'PhoneChangePage',
  'VerificationCodePage',
  'SynchronousAccountPage',
  'AccountListPage',
  'LogoutAccountPage',
  'LogoutAgreementPage',
  'MineVerifyPage',
  'PublishDynamic',
  'FocusOn',
  'CollectList',
  'UploadIDCardPage',
  'VerifyResultPage',
  'OrderPage',
  'OrderRefundPage',
  'ActivityHome',
  'ActivityMember',
  'AlternateMember',
  'ActivityAnnouncement',
  'ActivitySearch',
  'CommunitySearch',
  'FriendSearch',
  'AvtiveAskEveryoneList',
  'OrderInfoPage',
  'OrderPreChargePage',
  'PreChargeApplyHistoryPage',
  'AvtiveQuestionPage',
  'ActivityPoster',
  'ActivityPayInfo',
  'FriendRequests',
  'DynamicDetail',
  'SystemNotice',
  'CommentNotice',
  'LikeNotice',
  'ActivityPayResult',
  'Topic',
  'ChatRoom',
  'CommunityAndActivity',
  'AskEveryoneNotice',
  'SingleChatManagement',
  'CommunityChatManagement',
  'Svgs',
  'ApplyInfoPage',
  'CNoticeSettingPage',
  'AboutFenlo',
  'Privacy',
  'UserAgreement',
  'ActivityPreviewMemeberList',
  'ActivityAgreement',
  'ThirdPartySharingPage',
] as const;

const screens = screensOf(routes, {
  stackHeader: ['VideoPage', 'UploadToOss'],
  noSwipeBack: ['CommentDetail', 'PublishDynamic', 'ActivityPayInfo'],
});

export type MainPage = (typeof screens)[number]['name'];

/** The navigator of the user side. */
export function MainStack({ commonStackOptions }: { commonStackOptions: NativeStackNavigationOptions }) {
  return (
    <Stack.Navigator UNSTABLE_router={returning} initialRouteName="Tab" screenOptions={commonStackOptions}>
      {[...screens, ...developmentScreens].map((screen) => (
        <Stack.Screen key={screen.name} {...screen} />
      ))}
    </Stack.Navigator>
  );
}

/*
 * Maps page names to functions that require the page's module, so that loading this file runs no
 * page's code. loaderOf in pages.ts reaches it through loadLaterPages: it awaits the import of
 * this file, looks the name up in laterPages and calls the function found there, which gives back
 * the module. The types tie the table to PageParams: each name but the first pages needs an entry,
 * and each entry must return a module that fits that page's parameters and belongs to a navigator.
 * The imports here are of types and vanish when compiled, so the stacks aren't loaded from here.
 */
import type { AdminPage } from './AdminStack';
import type { AuthPage } from './AuthStack';
import type { PageModule } from './LazyPage';
import type { MainPage } from './MainStack';
import type { PageParams } from './params';

/**
 * These names must match the keys of firstPages in pages.ts, which loaderOf tries before this
 * table. Nothing compares the two lists, as pages.ts casts the name to LaterName. A name that
 * stood here but not in firstPages would compile without an entry below, and opening its page
 * would call undefined and reject. When a page moves between the two files, change this line as
 * well.
 */
type FirstName = 'SignIn' | 'OldHome' | 'Tab';
/**
 * Taken from PageParams, so a page added there makes laterPages fail to compile until it has an
 * entry, and an entry for a name that PageParams lacks is refused too. For example, 'Tab' is
 * excluded and may not be listed below, while 'MainTab' must be.
 */
export type LaterName = Exclude<keyof PageParams, FirstName>;

/** A tap that opens a page of no navigator would do nothing. */
type Shown<Name extends LaterName> = Name extends AuthPage | MainPage | AdminPage
  ? PageModule<PageParams[Name]>
  : 'No navigator shows this page: add its name to MainStack.tsx or AdminStack.tsx';

/** Where each page lives that the app can't open with. A page's code runs when the page is first opened. */
export const laterPages: { [Name in LaterName]: () => Shown<Name> } = {
  // To open this page, loaderOf('AuthCode') finds nothing in firstPages and stores
  // later('AuthCode') in its map. Calling that function imports this file, then runs this arrow
  // function, whose require evaluates the page's module and returns its exports. A require outside
  // a function would evaluate the page as soon as the file loads. An import() could split the page
  // off into a file of its own, while require keeps it in the shared one.
  AuthCode: () => require('@/pages/auth/AuthCode') as typeof import('@/pages/auth/AuthCode'),
  // The cast is what gives the entry its type, since require by itself returns any. The compiler
  // checks the path in `typeof import` but doesn't compare it with the path given to require, so
  // both strings must name the same file: if they differ, one page is checked and another is
  // opened. The type query leaves nothing behind at run time.
  PickUser: () => require('@/pages/auth/PickUser') as typeof import('@/pages/auth/PickUser'),
  // The path is written out as a literal because a bundler finds the modules to include by reading
  // such calls. A path put together from the page's name would leave it nothing to find.
  SignUp: () => require('@/pages/auth/SignUp') as typeof import('@/pages/auth/SignUp'),
  SignUpInfo: () => require('@/pages/auth/SignUpInfo') as typeof import('@/pages/auth/SignUpInfo'),
  // A module is evaluated at the first require and kept, so opening the page a second time gets
  // the same exports without running the file again. What the file sets up at its top level
  // therefore outlives the page.
  SetNewPassword: () =>
    require('@/pages/auth/SetNewPassword') as typeof import('@/pages/auth/SetNewPassword'),
  // If the module throws while it is evaluated, the error leaves this function inside the async
  // function that later() returns in pages.ts, so the caller sees a rejected promise and not a
  // thrown error. A failed download of the shared file arrives in the same way.
  BindPhone: () => require('@/pages/auth/BindPhone') as typeof import('@/pages/auth/BindPhone'),
  // The dev folder makes no difference here: unlike the loaders in developmentScreens.tsx, this
  // entry doesn't depend on __DEV__, so the page is listed in release builds too. The same holds
  // for UploadToOss, SearchListView, Recycler and Svgs.
  VideoPage: () => require('@/pages/dev/VideoPage') as typeof import('@/pages/dev/VideoPage'),
  UploadToOss: () => require('@/pages/dev/UploadToOss') as typeof import('@/pages/dev/UploadToOss'),
  SearchView: () => require('@/pages/search/SearchView') as typeof import('@/pages/search/SearchView'),
  MorePage: () => require('@/pages/more/MorePage') as typeof import('@/pages/more/MorePage'),
  // Shown compares parameters, not names. Of the editing pages that follow, two with the same
  // parameter type could be swapped by a wrong path and still compile, so check the key against
  // both paths when copying an entry.
  EditUserInfoPage: () =>
    require('@/pages/tabbar/mine/EditUserInfoPage') as typeof import('@/pages/tabbar/mine/EditUserInfoPage'),
  EditUserNamePage: () =>
    require('@/pages/tabbar/mine/EditUserNamePage') as typeof import('@/pages/tabbar/mine/EditUserNamePage'),
  EditSloganPage: () =>
    require('@/pages/tabbar/mine/EditSloganPage') as typeof import('@/pages/tabbar/mine/EditSloganPage'),
  EditSchoolPage: () =>
    require('@/pages/tabbar/mine/EditSchoolPage') as typeof import('@/pages/tabbar/mine/EditSchoolPage'),
  EditCompanyPage: () =>
    require('@/pages/tabbar/mine/EditCompanyPage') as typeof import('@/pages/tabbar/mine/EditCompanyPage'),
  EditIndustryPage: () =>
    require('@/pages/tabbar/mine/EditIndustryPage') as typeof import('@/pages/tabbar/mine/EditIndustryPage'),
  EditBirthdayPage: () =>
    require('@/pages/tabbar/mine/EditBirthdayPage') as typeof import('@/pages/tabbar/mine/EditBirthdayPage'),
  CustomerServicePage: () =>
    require('@/pages/tabbar/mine/settings/CustomerServicePage') as typeof import('@/pages/tabbar/mine/settings/CustomerServicePage'),
  AnswerPage: () =>
    require('@/pages/tabbar/mine/settings/AnswerPage') as typeof import('@/pages/tabbar/mine/settings/AnswerPage'),
  ServiceWebView: () =>
    require('@/pages/tabbar/mine/settings/ServiceWebView') as typeof import('@/pages/tabbar/mine/settings/ServiceWebView'),
  FriendMembers: () =>
    require('@/pages/tabbar/mine/FriendMembers') as typeof import('@/pages/tabbar/mine/FriendMembers'),
  OthersHomePage: () =>
    require('@/pages/tabbar/mine/OthersHomePage') as typeof import('@/pages/tabbar/mine/OthersHomePage'),
  CommonFriends: () =>
    require('@/pages/tabbar/mine/CommonFriends') as typeof import('@/pages/tabbar/mine/CommonFriends'),
  ActivityList: () =>
    require('@/pages/tabbar/mine/ActivityList') as typeof import('@/pages/tabbar/mine/ActivityList'),
  FriendRemark: () =>
    require('@/pages/tabbar/mine/FriendRemark') as typeof import('@/pages/tabbar/mine/FriendRemark'),
  ActivityComment: () =>
    require('@/pages/community/ActivityComment') as typeof import('@/pages/community/ActivityComment'),
  CommentDetail: () =>
    require('@/pages/community/CommentDetail') as typeof import('@/pages/community/CommentDetail'),
  SearchListView: () => require('@/pages/dev/SearchListView') as typeof import('@/pages/dev/SearchListView'),
  ArticlePage: () =>
    require('@/pages/community/ArticlePage') as typeof import('@/pages/community/ArticlePage'),
  ActivityCalendarPage: () =>
    require('@/pages/activityCalendar/ActivityCalendarPage') as typeof import('@/pages/activityCalendar/ActivityCalendarPage'),
  FollowCommunityPage: () =>
    require('@/pages/community/FollowCommunityPage') as typeof import('@/pages/community/FollowCommunityPage'),
  Recycler: () => require('@/pages/dev/Recycler') as typeof import('@/pages/dev/Recycler'),
  SelectCity: () =>
    require('@/pages/selectCity/SelectCity') as typeof import('@/pages/selectCity/SelectCity'),
  CommunityPoster: () =>
    require('@/pages/poster/CommunityPoster') as typeof import('@/pages/poster/CommunityPoster'),
  Community: () => require('@/pages/community/Community') as typeof import('@/pages/community/Community'),
  Report: () =>
    require('@/pages/community/report/Report') as typeof import('@/pages/community/report/Report'),
  CommunityMembers: () =>
    require('@/pages/community/CommunityMembers') as typeof import('@/pages/community/CommunityMembers'),
  CommentList: () =>
    require('@/pages/community/CommentList') as typeof import('@/pages/community/CommentList'),
  AccountPage: () =>
    require('@/pages/auth/account/AccountPage') as typeof import('@/pages/auth/account/AccountPage'),
  PhoneNumberPage: () =>
    require('@/pages/auth/account/PhoneNumberPage') as typeof import('@/pages/auth/account/PhoneNumberPage'),
  PhoneChangePage: () =>
    require('@/pages/auth/account/PhoneChangePage') as typeof import('@/pages/auth/account/PhoneChangePage'),
  VerificationCodePage: () =>
    require('@/pages/auth/account/VerificationCodePage') as typeof import('@/pages/auth/account/VerificationCodePage'),
  SynchronousAccountPage: () =>
    require('@/pages/auth/account/SynchronousAccountPage') as typeof import('@/pages/auth/account/SynchronousAccountPage'),
  AccountListPage: () =>
    require('@/pages/auth/account/AccountListPage') as typeof import('@/pages/auth/account/AccountListPage'),
  LogoutAccountPage: () =>
    require('@/pages/auth/account/LogoutAccountPage') as typeof import('@/pages/auth/account/LogoutAccountPage'),
  LogoutAgreementPage: () =>
    require('@/pages/auth/account/LogoutAgreementPage') as typeof import('@/pages/auth/account/LogoutAgreementPage'),
  // A page's folder doesn't say which side may open it. The type accepts a name from AuthPage,
  // MainPage or AdminPage alike, so an entry from adminPages can stand among those from pages;
  // which navigator shows it is settled by the stacks.
  MineVerifyPage: () =>
    require('@/adminPages/verify/MineVerifyPage') as typeof import('@/adminPages/verify/MineVerifyPage'),
  PublishDynamic: () =>
    require('@/pages/dynamic/PublishDynamic') as typeof import('@/pages/dynamic/PublishDynamic'),
  FocusOn: () => require('@/pages/tabbar/mine/FocusOn') as typeof import('@/pages/tabbar/mine/FocusOn'),
  CollectList: () =>
    require('@/pages/tabbar/mine/CollectList') as typeof import('@/pages/tabbar/mine/CollectList'),
  UploadIDCardPage: () =>
    require('@/adminPages/verify/UploadIDCardPage') as typeof import('@/adminPages/verify/UploadIDCardPage'),
  VerifyResultPage: () =>
    require('@/adminPages/verify/VerifyResultPage') as typeof import('@/adminPages/verify/VerifyResultPage'),
  OrderPage: () => require('@/pages/order/OrderPage') as typeof import('@/pages/order/OrderPage'),
  OrderRefundPage: () =>
    require('@/pages/order/OrderRefundPage') as typeof import('@/pages/order/OrderRefundPage'),
  // Besides being opened on demand, this page is fetched ahead by loadFirstPage, 3000 ms after the
  // first page has come or been given up. If the first page takes 400 ms, this one is asked for at
  // about 3400 ms; if it hangs, the wait ends at 3000 ms and the request follows at about 6000 ms.
  // That request brings in the whole shared file, so pages opened afterwards no longer wait for
  // it. An error during this early load is swallowed there.
  ActivityHome: () =>
    require('@/pages/activity/activityHome/ActivityHome') as typeof import('@/pages/activity/activityHome/ActivityHome'),
  ActivityMember: () =>
    require('@/pages/activity/activityHome/ActivityMember') as typeof import('@/pages/activity/activityHome/ActivityMember'),
  AlternateMember: () =>
    require('@/pages/activity/activityHome/AlternateMember') as typeof import('@/pages/activity/activityHome/AlternateMember'),
  ActivityAnnouncement: () =>
    require('@/pages/activity/activityHome/ActivityAnnouncement') as typeof import('@/pages/activity/activityHome/ActivityAnnouncement'),
  ActivitySearch: () =>
    require('@/pages/dynamic/ActivitySearch') as typeof import('@/pages/dynamic/ActivitySearch'),
  CommunitySearch: () =>
    require('@/pages/dynamic/CommunitySearch') as typeof import('@/pages/dynamic/CommunitySearch'),
  FriendSearch: () =>
    require('@/pages/friendSearch/FriendSearch') as typeof import('@/pages/friendSearch/FriendSearch'),
  // The key is the route's name as well as the key in PageParams, so it is spelt the same in the
  // navigator and in calls to navigate. To rename it, change all of those together; the compiler
  // points out places typed by PageParams, but not names held as plain strings.
  AvtiveAskEveryoneList: () =>
    require('@/pages/activity/activityHome/AvtiveAskEveryoneList') as typeof import('@/pages/activity/activityHome/AvtiveAskEveryoneList'),
  OrderInfoPage: () => require('@/pages/order/OrderInfoPage') as typeof import('@/pages/order/OrderInfoPage'),
  OrderPreChargePage: () =>
    require('@/pages/order/OrderPreChargePage') as typeof import('@/pages/order/OrderPreChargePage'),
  PreChargeApplyHistoryPage: () =>
    require('@/pages/order/PreChargeApplyHistoryPage') as typeof import('@/pages/order/PreChargeApplyHistoryPage'),
  AvtiveQuestionPage: () =>
    require('@/pages/activity/activityHome/AvtiveQuestionPage') as typeof import('@/pages/activity/activityHome/AvtiveQuestionPage'),
  ActivityPoster: () =>
    require('@/pages/poster/ActivityPoster') as typeof import('@/pages/poster/ActivityPoster'),
  ActivityPayInfo: () =>
    require('@/pages/order/ActivityPayInfo') as typeof import('@/pages/order/ActivityPayInfo'),
  FriendRequests: () =>
    require('@/pages/chat/FriendRequests') as typeof import('@/pages/chat/FriendRequests'),
  DynamicDetail: () =>
    require('@/pages/dynamic/DynamicDetail') as typeof import('@/pages/dynamic/DynamicDetail'),
  SystemNotice: () => require('@/pages/chat/SystemNotice') as typeof import('@/pages/chat/SystemNotice'),
  CommentNotice: () => require('@/pages/chat/CommentNotice') as typeof import('@/pages/chat/CommentNotice'),
  LikeNotice: () => require('@/pages/chat/LikeNotice') as typeof import('@/pages/chat/LikeNotice'),
  ActivityPayResult: () =>
    require('@/pages/order/ActivityPayResult') as typeof import('@/pages/order/ActivityPayResult'),
  // Several of these can be open at once: navigate with topic 2 opens it above topic 1, as
  // returning.test.ts shows. Both are drawn from the one module, so what belongs to a single topic
  // must live in the component or its parameters; a variable at the top of the module would be
  // shared by the two.
  Topic: () => require('@/pages/dynamic/Topic') as typeof import('@/pages/dynamic/Topic'),
  ChatRoom: () =>
    require('@/pages/chat/chatRoom/ChatRoom') as typeof import('@/pages/chat/chatRoom/ChatRoom'),
  CommunityAndActivity: () =>
    require('@/pages/chat/CommunityAndActivity') as typeof import('@/pages/chat/CommunityAndActivity'),
  AskEveryoneNotice: () =>
    require('@/pages/chat/AskEveryoneNotice') as typeof import('@/pages/chat/AskEveryoneNotice'),
  SingleChatManagement: () =>
    require('@/pages/chat/SingleChatManagement') as typeof import('@/pages/chat/SingleChatManagement'),
  CommunityChatManagement: () =>
    require('@/pages/chat/CommunityChatManagement') as typeof import('@/pages/chat/CommunityChatManagement'),
  // Here the route name and the file name differ: navigate takes 'Svgs', while the module is
  // IconGallery. A search for one therefore doesn't lead to the other except through this entry.
  Svgs: () => require('@/pages/dev/IconGallery') as typeof import('@/pages/dev/IconGallery'),
  ApplyInfoPage: () => require('@/pages/order/ApplyInfoPage') as typeof import('@/pages/order/ApplyInfoPage'),
  CNoticeSettingPage: () =>
    require('@/pages/tabbar/mine/settings/CNoticeSettingPage') as typeof import('@/pages/tabbar/mine/settings/CNoticeSettingPage'),
  AboutFenlo: () =>
    require('@/pages/tabbar/mine/settings/AboutFenlo') as typeof import('@/pages/tabbar/mine/settings/AboutFenlo'),
  Privacy: () =>
    require('@/pages/tabbar/mine/settings/Privacy') as typeof import('@/pages/tabbar/mine/settings/Privacy'),
  UserAgreement: () =>
    require('@/pages/tabbar/mine/settings/UserAgreement') as typeof import('@/pages/tabbar/mine/settings/UserAgreement'),
  ActivityPreviewMemeberList: () =>
    require('@/pages/activity/activityHome/ActivityPreviewMemeberList') as typeof import('@/pages/activity/activityHome/ActivityPreviewMemeberList'),
  ActivityAgreement: () =>
    require('@/adminPages/activityAuthoring/ActivityAgreement') as typeof import('@/adminPages/activityAuthoring/ActivityAgreement'),
  ThirdPartySharingPage: () =>
    require('@/pages/tabbar/mine/settings/ThirdPartySharingPage') as typeof import('@/pages/tabbar/mine/settings/ThirdPartySharingPage'),
  EditActivity: () =>
    require('@/adminPages/activityAuthoring/EditActivity') as typeof import('@/adminPages/activityAuthoring/EditActivity'),
  CreateActivity: () =>
    require('@/adminPages/activityAuthoring/CreateActivity') as typeof import('@/adminPages/activityAuthoring/CreateActivity'),
  AddFreeMembers: () =>
    require('@/adminPages/acitivityManagement/AddFreeMembers') as typeof import('@/adminPages/acitivityManagement/AddFreeMembers'),
  FreeMembers: () =>
    require('@/adminPages/acitivityManagement/FreeMembers') as typeof import('@/adminPages/acitivityManagement/FreeMembers'),
  ActivityManagement: () =>
    require('@/adminPages/acitivityManagement/ActivityManagement') as typeof import('@/adminPages/acitivityManagement/ActivityManagement'),
  ActivityNumber: () =>
    require('@/adminPages/activityAuthoring/ActivityNumber') as typeof import('@/adminPages/activityAuthoring/ActivityNumber'),
  // Four keys end in Preview: this one, ActivityPreview, CommunityPreview and
  // ActivityTicketsPreview. Each leads into a different folder, so go by the path to find the
  // module.
  Preview: () =>
    require('@/adminPages/activityAuthoring/Preview') as typeof import('@/adminPages/activityAuthoring/Preview'),
  CheckTicket: () =>
    require('@/adminPages/acitivityManagement/checkTicket/CheckTicket') as typeof import('@/adminPages/acitivityManagement/checkTicket/CheckTicket'),
  AppFollowers: () =>
    require('@/adminPages/shell/AppFollowers') as typeof import('@/adminPages/shell/AppFollowers'),
  CheckTicketResult: () =>
    require('@/adminPages/acitivityManagement/CheckTicketResult') as typeof import('@/adminPages/acitivityManagement/CheckTicketResult'),
  ApprovalPage: () =>
    require('@/adminPages/acitivityManagement/ApprovalPage') as typeof import('@/adminPages/acitivityManagement/ApprovalPage'),
  SystemNotification: () =>
    require('@/adminPages/shell/SystemNotification') as typeof import('@/adminPages/shell/SystemNotification'),
  FollowDetailPage: () =>
    require('@/adminPages/acitivityManagement/FollowDetailPage') as typeof import('@/adminPages/acitivityManagement/FollowDetailPage'),
  JointDetailsPage: () =>
    require('@/adminPages/acitivityManagement/JointDetailsPage') as typeof import('@/adminPages/acitivityManagement/JointDetailsPage'),
  FollowRejectPage: () =>
    require('@/adminPages/acitivityManagement/FollowRejectPage') as typeof import('@/adminPages/acitivityManagement/FollowRejectPage'),
  ActivityTime: () =>
    require('@/adminPages/activityAuthoring/ActivityTime') as typeof import('@/adminPages/activityAuthoring/ActivityTime'),
  ApplyUserInfo: () =>
    require('@/adminPages/acitivityManagement/ApplyUserInfo') as typeof import('@/adminPages/acitivityManagement/ApplyUserInfo'),
  ChoiceUserList: () =>
    require('@/adminPages/activityAuthoring/ChoiceUserList') as typeof import('@/adminPages/activityAuthoring/ChoiceUserList'),
  ActivityPreview: () =>
    require('@/pages/activity/activityHome/ActivityPreview') as typeof import('@/pages/activity/activityHome/ActivityPreview'),
  ActivityVisibility: () =>
    require('@/adminPages/activityAuthoring/ActivityVisibility') as typeof import('@/adminPages/activityAuthoring/ActivityVisibility'),
  ActivityQuestion: () =>
    require('@/adminPages/acitivityManagement/ActivityQuestion') as typeof import('@/adminPages/acitivityManagement/ActivityQuestion'),
  ActivityDisslove: () =>
    require('@/adminPages/acitivityManagement/ActivityDisslove') as typeof import('@/adminPages/acitivityManagement/ActivityDisslove'),
  PublishNotice: () =>
    require('@/adminPages/acitivityManagement/PublishNotice') as typeof import('@/adminPages/acitivityManagement/PublishNotice'),
  ApprovalList: () =>
    require('@/adminPages/acitivityManagement/ApprovalList') as typeof import('@/adminPages/acitivityManagement/ApprovalList'),
  ApproveDetail: () =>
    require('@/adminPages/acitivityManagement/ApproveDetail') as typeof import('@/adminPages/acitivityManagement/ApproveDetail'),
  SessionsManagement: () =>
    require('@/adminPages/activityAuthoring/SessionsManagement') as typeof import('@/adminPages/activityAuthoring/SessionsManagement'),
  NoticeSettingPage: () =>
    require('@/adminPages/shell/NoticeSettingPage') as typeof import('@/adminPages/shell/NoticeSettingPage'),
  ActivityNotice: () =>
    require('@/adminPages/acitivityManagement/ActivityNotice') as typeof import('@/adminPages/acitivityManagement/ActivityNotice'),
  ActivityContact: () =>
    require('@/adminPages/activityAuthoring/ActivityContact') as typeof import('@/adminPages/activityAuthoring/ActivityContact'),
  ApproveRefuse: () =>
    require('@/adminPages/acitivityManagement/ApproveRefuse') as typeof import('@/adminPages/acitivityManagement/ApproveRefuse'),
  ActivityForm: () =>
    require('@/adminPages/activityAuthoring/ActivityForm') as typeof import('@/adminPages/activityAuthoring/ActivityForm'),
  CreateCommunityPage: () =>
    require('@/adminPages/manager/CreateCommunityPage') as typeof import('@/adminPages/manager/CreateCommunityPage'),
  CommunityIntroPage: () =>
    require('@/adminPages/manager/CommunityIntroPage') as typeof import('@/adminPages/manager/CommunityIntroPage'),
  CommunitySloganPage: () =>
    require('@/adminPages/manager/CommunitySloganPage') as typeof import('@/adminPages/manager/CommunitySloganPage'),
  CommunityMannerPage: () =>
    require('@/adminPages/manager/CommunityMannerPage') as typeof import('@/adminPages/manager/CommunityMannerPage'),
  CommunityPermissionPage: () =>
    require('@/adminPages/manager/CommunityPermissionPage') as typeof import('@/adminPages/manager/CommunityPermissionPage'),
  CommunityThemePage: () =>
    require('@/adminPages/manager/CommunityThemePage') as typeof import('@/adminPages/manager/CommunityThemePage'),
  CommunityDissolvePage: () =>
    require('@/adminPages/manager/CommunityDissolvePage') as typeof import('@/adminPages/manager/CommunityDissolvePage'),
  // Order doesn't matter in this table, as an entry is found by its key. A key listed twice is a
  // compile error, which keeps a second entry from silently replacing the first.
  ManagerEmptyPage: () =>
    require('@/adminPages/shell/ManagerEmptyPage') as typeof import('@/adminPages/shell/ManagerEmptyPage'),
  OfficialApplymentPage: () =>
    require('@/adminPages/verify/OfficialApplymentPage') as typeof import('@/adminPages/verify/OfficialApplymentPage'),
  OfficialVerifyTypePage: () =>
    require('@/adminPages/verify/OfficialVerifyTypePage') as typeof import('@/adminPages/verify/OfficialVerifyTypePage'),
  OfficialApplyPage: () =>
    require('@/adminPages/verify/OfficialApplyPage') as typeof import('@/adminPages/verify/OfficialApplyPage'),
  BankListPage: () =>
    require('@/adminPages/verify/BankListPage') as typeof import('@/adminPages/verify/BankListPage'),
  OfficialApplyResult: () =>
    require('@/adminPages/verify/OfficialApplyResult') as typeof import('@/adminPages/verify/OfficialApplyResult'),
  CommunityDataDetails: () =>
    require('@/adminPages/manager/CommunityDataDetails') as typeof import('@/adminPages/manager/CommunityDataDetails'),
  AdminSettingsPage: () =>
    require('@/adminPages/manager/AdminSettingsPage') as typeof import('@/adminPages/manager/AdminSettingsPage'),
  FanManagementPage: () =>
    require('@/adminPages/manager/FanManagementPage') as typeof import('@/adminPages/manager/FanManagementPage'),
  ActivityEvaluation: () =>
    require('@/adminPages/acitivityManagement/ActivityEvaluation') as typeof import('@/adminPages/acitivityManagement/ActivityEvaluation'),
  ActivityBillPage: () =>
    require('@/adminPages/verify/ActivityBillPage') as typeof import('@/adminPages/verify/ActivityBillPage'),
  AddPeoplePage: () =>
    require('@/adminPages/manager/AddPeoplePage') as typeof import('@/adminPages/manager/AddPeoplePage'),
  FansChatManagement: () =>
    require('@/adminPages/manager/FansChatManagement') as typeof import('@/adminPages/manager/FansChatManagement'),
  PurchaseRecords: () =>
    require('@/adminPages/manager/PurchaseRecords') as typeof import('@/adminPages/manager/PurchaseRecords'),
  FanBlacklistPage: () =>
    require('@/adminPages/manager/FanBlacklistPage') as typeof import('@/adminPages/manager/FanBlacklistPage'),
  FanBlacklistSettingsPage: () =>
    require('@/adminPages/manager/FanBlacklistSettingsPage') as typeof import('@/adminPages/manager/FanBlacklistSettingsPage'),
  FanPersonalPage: () =>
    require('@/adminPages/manager/FanPersonalPage') as typeof import('@/adminPages/manager/FanPersonalPage'),
  FanBlacklistInfoPage: () =>
    require('@/adminPages/manager/FanBlacklistInfoPage') as typeof import('@/adminPages/manager/FanBlacklistInfoPage'),
  FanActivityRecord: () =>
    require('@/adminPages/manager/FanActivityRecord') as typeof import('@/adminPages/manager/FanActivityRecord'),
  ActivityIntroduce: () =>
    require('@/adminPages/activityAuthoring/ActivityIntroduce') as typeof import('@/adminPages/activityAuthoring/ActivityIntroduce'),
  ActivityBillingDetails: () =>
    require('@/adminPages/verify/ActivityBillingDetails') as typeof import('@/adminPages/verify/ActivityBillingDetails'),
  ActivityTicketList: () =>
    require('@/adminPages/activityAuthoring/ActivityTicketList') as typeof import('@/adminPages/activityAuthoring/ActivityTicketList'),
  ActivityFlowDetails: () =>
    require('@/adminPages/verify/ActivityFlowDetails') as typeof import('@/adminPages/verify/ActivityFlowDetails'),
  ActivityTicketCreate: () =>
    require('@/adminPages/activityAuthoring/ActivityTicketCreate') as typeof import('@/adminPages/activityAuthoring/ActivityTicketCreate'),
  ActivityUnite: () =>
    require('@/adminPages/activityAuthoring/ActivityUnite') as typeof import('@/adminPages/activityAuthoring/ActivityUnite'),
  PublishDynamicPage: () =>
    require('@/pages/dynamic/PublishDynamicPage') as typeof import('@/pages/dynamic/PublishDynamicPage'),
  ChoiceUniteList: () =>
    require('@/adminPages/activityAuthoring/ChoiceUniteList') as typeof import('@/adminPages/activityAuthoring/ChoiceUniteList'),
  AssociatedActivities: () =>
    require('@/pages/dynamic/AssociatedActivities') as typeof import('@/pages/dynamic/AssociatedActivities'),
  ActivityDefultCover: () =>
    require('@/adminPages/activityAuthoring/ActivityDefultCover') as typeof import('@/adminPages/activityAuthoring/ActivityDefultCover'),
  AiteFriends: () => require('@/pages/dynamic/AiteFriends') as typeof import('@/pages/dynamic/AiteFriends'),
  DynamicManagement: () =>
    require('@/adminPages/manager/DynamicManagement') as typeof import('@/adminPages/manager/DynamicManagement'),
  ActivityNormalTicket: () =>
    require('@/adminPages/activityAuthoring/ActivityNormalTicket') as typeof import('@/adminPages/activityAuthoring/ActivityNormalTicket'),
  BankCard: () => require('@/adminPages/verify/BankCard') as typeof import('@/adminPages/verify/BankCard'),
  BankCardEdit: () =>
    require('@/adminPages/verify/BankCardEdit') as typeof import('@/adminPages/verify/BankCardEdit'),
  // Taking a page out means removing its name from PageParams, from the navigator and from this
  // table together. With the entry alone gone, laterPages lacks a required key; with the name gone
  // from the navigators' types alone, Shown becomes the message text and the module no longer fits
  // it.
  Draft: () =>
    require('@/adminPages/activityAuthoring/Draft') as typeof import('@/adminPages/activityAuthoring/Draft'),
  EditSession: () =>
    require('@/adminPages/activityAuthoring/EditSession') as typeof import('@/adminPages/activityAuthoring/EditSession'),
  ActivityApplyPage: () =>
    require('@/adminPages/acitivityManagement/ActivityApplyPage') as typeof import('@/adminPages/acitivityManagement/ActivityApplyPage'),
  CommunityPreview: () =>
    require('@/adminPages/manager/CommunityPreview') as typeof import('@/adminPages/manager/CommunityPreview'),
  ActivityTicketsPreview: () =>
    require('@/adminPages/acitivityManagement/ActivityTicketsPreview') as typeof import('@/adminPages/acitivityManagement/ActivityTicketsPreview'),
  // On the business side this is the first page: load() in firstPage.ts asks for it when the
  // current community has a communityId. The shared file is then fetched at the start, so its size
  // counts for that side's opening even though the other pages' code isn't run. The key is also
  // the route name for which restartTabs waits and to which it resets the stack, so renaming it
  // means changing those as well.
  MainTab: () => require('@/adminPages/shell/MainTab') as typeof import('@/adminPages/shell/MainTab'),
  // Loaded at the start in place of MainTab when the business side has no current community: with
  // CommunityToB empty, or its communityId missing or 0, the condition in firstPage.ts is false
  // and this name is chosen.
  ChangeCommunityPage: () =>
    require('@/adminPages/shell/ChangeCommunityPage') as typeof import('@/adminPages/shell/ChangeCommunityPage'),
};

/** The user side's tabs that the app doesn't open with. */
export const laterTabs = {
  // This table has no annotation, so each entry's type comes from its cast and isn't checked
  // against PageParams or Shown. Tabs are reached through the page that holds them: in the tests
  // for returning, navigate('Find', { screen: 'Recommend' }) goes back to 'Tab' with { screen:
  // 'Find', params: { screen: 'Recommend' } }.
  Find: () => require('@/pages/tabbar/find/Find') as typeof import('@/pages/tabbar/find/Find'),
  // The business side answers to this name too: in a stack with MainTab, navigate('Message') leads
  // to MainTab with { screen: 'Message' }. The name by itself therefore doesn't tell which side's
  // tab is meant.
  Message: () => require('@/pages/tabbar/message/Message') as typeof import('@/pages/tabbar/message/Message'),
  // Home isn't listed with these tabs because pages.ts gets it from TabStack, the module that also
  // serves as the 'Tab' page. Since the tabs share this file with the later pages, whichever is
  // asked for first brings in both tables, and the others then need only their own modules.
  Mine: () => require('@/pages/tabbar/mine/Mine') as typeof import('@/pages/tabbar/mine/Mine'),
};

import { readFileSync } from 'node:fs';
import { buildHermesBundleAsync } from '@expo/metro-config/build/serializer/exportHermes';
import { Club, Who } from '../server/seed/names';
import { blankActivity, blankSession } from '../src/adminPages/activityAuthoring/record/blank';
import type { PageParams } from '../src/navigation/params';
import type { BackEnd } from './fixtures';
import { expect, test } from './phone/fixtures';
import { bundleOf, type Phone } from './phone/Phone';
import { openInWebView } from './phone/webView';
import { solveCaptcha } from './signInSteps';

const { LIN, ZHOU, CHEN, XU, SU, HE, LUO } = Who;
const FREE = '13800998877';

/** What pages are about, by the names that they have for it. Each page is opened with all of this … */
const ids = { userId: CHEN, activityId: 1001, communityId: Club.HIKE, postId: 20_001, tweetsId: 1 };
const subjects = { ...ids, phone: '13900000001', userInfo: ids, activityInfo: ids, communityInfo: ids };
/** … and with what it needs besides. */
const parameters: { [Name in keyof PageParams]?: Partial<PageParams[Name]> } = {
  CommunityPoster: {
    communityInfo: {
      communityId: Club.HIKE,
      communityName: '山野徒步社',
      communityAnnouncement: '',
      communityOverview: '每周六一起去山里走走',
      communityProfilePictureUrl: '',
      communityBackgroundPictureUrl: '',
      communityTags: ['户外运动'],
      memberNum: 12,
      userNick: '周野',
      userAvatarurl: '',
    },
  },
  EditUserNamePage: { userInfoObj: '{}' },
  EditSloganPage: { userInfoObj: '{}' },
  EditSchoolPage: { userInfoObj: '{}' },
  EditCompanyPage: { userInfoObj: '{}' },
  EditIndustryPage: { userInfoObj: '{}' },
  EditBirthdayPage: { userInfoObj: '{}' },
  FriendRemark: { userInfoObj: '{"userId":3}' },
  Topic: { topicInfo: { id: 1, topicName: '徒步日记' } },
  ChatRoom: { roomId: 'room_0_0_5_C' },
  SingleChatManagement: {
    userInfo: {
      userId: SU,
      userNick: '苏晴',
      userAvatarUrl: '',
      userSex: 'F',
      verified: true,
      extUserInfo: '',
      strangerMessage: 0,
    },
  },
  CommunityChatManagement: { communityInfo: { communityId: Club.HIKE } },
  ActivityMember: { activityMemberNum: 12 },
  ActivityPayInfo: { ticketName: '标准票', orderTicketNum: 1, orderTotalAmount: 50 },
  CreateActivity: { createType: 0, activityPaymentType: 10 },
  EditSession: { activityInfo: blankActivity(Club.HIKE) },
  Preview: { activityInfo: blankActivity(Club.HIKE) },
  ActivityTime: { activityTimeType: 0, activityTimesInfo: blankSession() },
  CreateCommunityPage: { isEdit: true },
  AdminSettingsPage: { name: '管理员' },
  AddPeoplePage: { name: '验票员', num: 1 },
  ServiceWebView: { fromInfo: { note: '来自C端', fromScene: '帮助中心' } },
  OfficialApplyPage: { verifyType: 2 },
  BankCard: { subMchid: '1900000001' },
  BankCardEdit: { subMchid: '1900000001', accountType: 'ACCOUNT_TYPE_PRIVATE', principalName: '周野' },
  FanBlacklistInfoPage: { userId: LUO },
  ApproveDetail: { approveId: 51_001 },
  PreChargeApplyHistoryPage: { approveId: 51_001 },
  FollowDetailPage: { msgId: 4004 },
  JointDetailsPage: { activityId: 1006 },
  ActivityFlowDetails: { name: '活动流水', type: 1 },
};

/** What only the back end can name: an order of the user, and a review that is still to be written. */
async function ownSubjects(backEnd: BackEnd, userId: number) {
  const orders = await backEnd.as(userId, 'myTicketFolder', { page: 1, size: 1, ticketFolderTab: 1 });
  const reviews = await backEnd.as(userId, 'getCommentListVO', { page: 1, size: 1 });
  const { joinGroupId: groupId } = await orderOf(backEnd, CHEN, '梧桐山日出徒步');
  return { ...orders.data?.[0], commentId: reviews.data?.[0]?.commentId, groupId };
}

/** The tickets to use that somebody has for an activity. */
async function orderOf(backEnd: BackEnd, userId: number, activity: string) {
  const { data } = await backEnd.as(userId, 'myTicketFolder', { page: 1, size: 50, ticketFolderTab: 1 });
  const order = data.find(({ activityName }) => activityName.startsWith(activity));
  if (!order) throw new Error(`${userId} has no ticket for ${activity}`);
  return order;
}

/** From the home page to the end of a payment. */
async function payForConcert(phone: Phone) {
  await phone.press(/^民谣与诗的夜晚/);
  await phone.press(/立即报名$/);
  await phone.press(/^站票/);
  await phone.press('下一步');
  await phone.press('确认报名');
  await phone.press(/立即支付$/);
}

const sides = [
  { side: 'the way in', owner: undefined },
  { side: 'the user side', owner: { userId: LIN } },
  { side: 'the business side', owner: { userId: ZHOU, communityId: Club.HIKE } },
];

// However many pages there are.
test.describe.configure({ timeout: 300_000 });

for (const platform of ['android', 'ios'] as const) {
  test(`${platform}: the engine of phones takes the app`, async () => {
    const code = readFileSync(bundleOf(platform), 'utf8');
    const settings = { projectRoot: '.', filename: platform, map: null, minify: true };
    const { hbc } = await buildHermesBundleAsync({ ...settings, code });
    expect(hbc.length).toBeGreaterThan(0);
  });

  test(`${platform}: a new member picks a picture, signs up and is still known after a restart`, async ({
    turnOn,
    page,
    backEnd,
  }) => {
    const phone = await turnOn(platform);
    await phone.press('同意');
    await phone.press(/^我已阅读并同意/);
    // Who comes back from WeChat without its consent goes on with a number.
    await phone.press('微信登录');
    await phone.type('手机号', FREE);
    await phone.press('发送验证码');
    await openInWebView(page, await phone.webAddress(), (text) => phone.hear(text));
    await solveCaptcha(page, page);
    await phone.find('请输入验证码');
    await phone.type('验证码', await backEnd.smsCode(FREE));
    await phone.press('新用户');
    await phone.press('选择头像');
    await phone.press('拍照');
    await phone.press('拍摄');
    await phone.press('保存');
    await phone.press('选择头像');
    await phone.press('从相册选取');
    await phone.press('选择picture.jpg');
    await phone.press('确认');
    await phone.type('昵称', '小鱼');
    await phone.press('下一步');
    await phone.press('女生');
    await phone.press('开启你的旅程吧');
    await phone.find('我的');
    phone.turnOff();

    const restarted = await turnOn(platform, phone.kept);
    await restarted.press('我的');
    await restarted.find('小鱼');
  });

  test(`${platform}: a ticket is chosen, paid for with WeChat and kept`, async ({ turnOn }) => {
    const phone = await turnOn(platform, { userId: HE });
    await payForConcert(phone);
    await phone.find('恭喜你，报名成功');
    await phone.press('查看订单');
    await phone.find(/^票号：/);
  });

  test(`${platform}: WeChat gets an activity's card and its poster, each with a picture`, async ({
    turnOn,
    backEnd,
  }) => {
    const phone = await turnOn(platform, { userId: HE });
    const shared = async () => (await backEnd.control<{ shares: object[] }>('outbox')).shares;
    await phone.press(/^民谣与诗的夜晚/);
    phone.weChat = 'missing';
    await phone.press('分享');
    await phone.press('微信');
    await phone.find('无法打开微信，请检查是否已安装');
    phone.weChat = 'answers';
    await phone.press('分享');
    await phone.press('微信');
    await expect
      .poll(shared)
      .toEqual([expect.objectContaining({ coverUrl: expect.stringContaining('/bucket/') })]);
    await phone.press('分享');
    await phone.press('生成海报');
    await phone.press('微信');
    await expect.poll(shared).toContainEqual({ url: expect.stringContaining('/bucket/') });
    await phone.press('存到手机');
    await phone.find('已保存至相册');
  });

  for (const { weChat, toast, title } of [
    { weChat: 'missing', toast: '支付失败', title: 'without WeChat' },
    { weChat: 'left', toast: '取消支付', title: 'left without an answer' },
  ] as const)
    test(`${platform}: a payment ${title} ends, and can be tried again`, async ({ turnOn }) => {
      const phone = await turnOn(platform, { userId: HE });
      phone.weChat = weChat;
      await payForConcert(phone);
      await phone.find(toast);
      phone.weChat = 'answers';
      await phone.press('立即支付');
      await phone.press(/立即支付$/);
      await phone.find('恭喜你，报名成功');
    });

  test(`${platform}: a ticket's code is read by the phone's camera`, async ({ turnOn, backEnd }) => {
    const { activityId, joinGroupId } = await orderOf(backEnd, LIN, '马峦山瀑布溯溪');
    const { data } = await backEnd.as(LIN, 'ticketOrderInfo', { activityId, joinGroupId, tabCode: 2 });
    const code = data.detailList[0]?.ticketList?.[0]?.qrCodeStr ?? '';

    const phone = await turnOn(platform, { userId: XU, communityId: Club.HIKE });
    await phone.press(/^马峦山瀑布溯溪/);
    await phone.scan(code);
    await phone.find('验票成功');
  });

  test(`${platform}: a video is recorded, and published with its cover`, async ({ turnOn }) => {
    const phone = await turnOn(platform, { userId: LIN });
    (await phone.navigation()).navigate('PublishDynamic', {});
    await phone.press('添加');
    await phone.press('拍摄照片');
    await phone.press('录像');
    await phone.press('拍摄');
    await phone.find('0:02');
    await phone.press('停止录像');
    await phone.press('下一步');
    await phone.find('播放视频');
    await expect.poll(() => phone.shows('正在上传')).toBe(false);
    await phone.press('发布');
    await phone.find('动态发布成功');
  });

  test(`${platform}: an order is insured in the insurer's mini program`, async ({ turnOn, backEnd }) => {
    const order = await orderOf(backEnd, LIN, '马峦山瀑布溯溪');
    const phone = await turnOn(platform, { userId: LIN });
    const navigation = await phone.navigation();
    navigation.navigate('OrderInfoPage', order);
    await phone.press('去投保');
    await phone.press('去投保');
    await phone.find('已购买1份');
  });

  test(`${platform}: two people write to each other`, async ({ turnOn }) => {
    const openChat = async (userId: number, partner: string) => {
      const phone = await turnOn(platform, { userId });
      await phone.press('消息');
      await phone.press(/^聊天/);
      await phone.press(partner);
      return phone;
    };
    const lin = await openChat(LIN, '苏晴');
    await lin.type('输入新消息', '周六一起去徒步吗？');
    await lin.press('发送');
    const su = await openChat(SU, '林小满');
    await su.find('周六一起去徒步吗？');
    await su.type('输入新消息', '好，八点见');
    await su.press('发送');
    await lin.find('好，八点见');
  });

  test(`${platform}: where the system's text is large, labels stay in their boxes and messages grow`, async ({
    turnOn,
  }) => {
    const phone = await turnOn(platform, { userId: LIN });
    const drawnUpTo = (maxFontSizeMultiplier: number) => ({ props: { maxFontSizeMultiplier } });
    expect(await phone.find('我的')).toMatchObject(drawnUpTo(1.1));
    await phone.press('消息');
    await phone.press(/^聊天/);
    await phone.press('苏晴');
    await phone.type('输入新消息', '周六见');
    await phone.press('发送');
    expect(await phone.find('周六见')).toMatchObject(drawnUpTo(0));
  });

  for (const { side, owner } of sides)
    test(`${platform}: every page of ${side} opens with what it is about, and stands being dragged`, async ({
      turnOn,
      backEnd,
    }) => {
      const own = owner && (await ownSubjects(backEnd, owner.userId));
      let phone = await turnOn(platform, owner);
      let navigation = await phone.navigation();
      const { routeNames, routes } = navigation.getRootState();
      const [first] = routes;
      const visits = [
        ...(first?.state?.routeNames ?? []).map((screen) => ({ name: first!.name, params: { screen } })),
        ...(routeNames as (keyof PageParams)[]).map((name) => ({
          name,
          params: { ...subjects, ...own, ...parameters[name] },
        })),
      ];
      const failures: string[] = [];
      for (const { name, params } of visits) {
        navigation.navigate(name, params);
        await phone.rest();
        phone.dragEverything();
        await phone.rest();
        const hasCome = () => navigation.getRootState().routes.some((route) => route.name === name);
        const [error = hasCome() ? phone.shows('加载失败') && 'it found nothing to show' : "it didn't come"] =
          phone.errors.splice(0);
        if (error) failures.push(`${name} with ${JSON.stringify(params)}: ${error}`);
        else if (name !== 'ManagerEmptyPage') {
          if (navigation.canGoBack()) navigation.goBack();
          continue;
        }
        // What failed can have taken the whole app with it; that page takes the community, which others need.
        phone.turnOff();
        phone = await turnOn(platform, owner);
        navigation = await phone.navigation();
      }
      expect(failures).toEqual([]);
    });
}

test('the chart page tells the app on Android that it is ready', async ({ page }) => {
  const heard: string[] = [];
  await openInWebView(page, `file://${process.cwd()}/assets/chart.html`, (text) => heard.push(text));
  await expect.poll(() => heard).toContain('{"type":"ready"}');
});

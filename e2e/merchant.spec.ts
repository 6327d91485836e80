import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { OrganizationType } from '../src/shared/api/types';
import { type BackEnd, expect, test } from './fixtures';
import { button, chooseFile, confirmWheels, field, press, seen, tab } from './screen';

// Long forms with many photos.
test.setTimeout(120_000);

const { ZHOU, CHEN, SU } = Who;
const PHONE = '13800112233';
const COMPANY = '深圳晴读文化有限公司';

async function upload(page: Page, tap: string) {
  await press(page, tap);
  await press(page, '从相册选取');
  await chooseFile(page);
  const stored = page.waitForResponse(/uploadPicWithMediaId/);
  await press(page, '确定(1)');
  await stored;
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

async function uploadCard(page: Page, owner: string) {
  for (const side of ['人像面', '国徽面']) await upload(page, `上传${owner}身份证${side}`);
}

/** A card that is valid from today on, without an end. */
async function setValidity(page: Page, nth = 0) {
  await page.getByRole('radio', { name: '长期' }).nth(nth).click();
  await page.getByRole('button', { name: '起始日期', exact: true }).nth(nth).click();
  await confirmWheels(page);
}

async function chooseKind(page: Page, nth: number) {
  await press(page, '立刻申请');
  await page.getByRole('button', { name: '去认证' }).nth(nth).click();
  await page.getByRole('checkbox', { name: /官V服务协议/ }).click();
  await press(page, '下一步');
}

async function describeCommunity(page: Page) {
  await field(page, '圈子介绍').fill('每月共读一本书，线下见面聊');
  await field(page, '媒体账号').fill('公众号:周末读书会');
}

async function setBank(page: Page, holder: string) {
  await field(page, '账户名').fill(holder);
  await field(page, '银行卡账号').fill('6214 0000 0000 3003');
  await press(page, '银行');
  await press(page, '工商银行');
  await press(page, '开户行所属省市');
  await confirmWheels(page, '确认');
}

/** Goes on at once after the code: whoever has typed the right one need not wait. */
async function confirmPhone(page: Page, backEnd: BackEnd) {
  await field(page, '手机号').fill(PHONE);
  const sent = page.waitForResponse(/sendPhoneSmsCode/);
  await press(page, '获取');
  await sent;
  await field(page, '验证码').fill(await backEnd.smsCode(PHONE));
}

const sentRecord = async (backEnd: BackEnd, organizationType: number) =>
  (await backEnd.as(SU, 'queryRecentApplymentRecord', { communityId: Club.READ, organizationType })).data;

test('a person applies, is refused, applies again, signs, and may take money', async ({
  page,
  context,
  backEnd,
}) => {
  const decide = (pass: boolean, more: object = {}) =>
    backEnd.control('review', { kind: 'applyment', id: Club.READ, pass, ...more });
  await backEnd.control('hold', { kind: 'applyment', on: true });
  await backEnd.signIn(page, SU, Club.READ);
  await press(page, '发布活动');
  await press(page, '付费活动');
  await expect(seen(page, '只有官V圈子才可以创建防鸽、付费活动')).toBeVisible();
  await page.reload();

  await page.getByRole('tab', { name: '管理' }).click();
  await press(page, '官V未认证');
  await chooseKind(page, 0);
  await describeCommunity(page);
  await press(page, '下一步');
  // What is missing is said at each place, and the page goes to the first.
  await expect(seen(page, '请上传身份证')).toBeInViewport();
  await expect(page.getByText('请选择银行')).toHaveCount(1);
  // A slip on the way out costs nothing.
  await press(page, '关闭');
  await press(page, '继续填写');
  await uploadCard(page, '认证人');
  await expect(page.getByText('请上传身份证')).toHaveCount(0);
  await field(page, '认证人姓名').fill('苏晴');
  await field(page, '身份证号').fill('44030519950909102X');
  await setValidity(page);
  await setBank(page, '苏晴');
  await confirmPhone(page, backEnd);
  await field(page, '邮箱').fill('su@example');
  await press(page, '下一步');
  await expect(seen(page, '请输入正确的邮箱号')).toBeInViewport();
  await field(page, '邮箱').fill('su@example.com');
  await press(page, '下一步');

  await expect(seen(page, '6214000000003003')).toBeVisible();
  await press(page, '返回');
  await expect(field(page, '认证人姓名')).toHaveValue('苏晴');
  // The form is left open until the next evening, when the number has to be confirmed anew.
  await backEnd.control('age', { minutes: 25 * 60 });
  await press(page, '下一步');
  await press(page, '提交认证信息');
  await expect(seen(page, '请重新验证手机号码')).toBeVisible();
  await press(page, '返回');
  await expect(seen(page, '已验证')).toBeVisible();
  await confirmPhone(page, backEnd);
  await press(page, '下一步');
  // The answer gets lost; the application must not.
  await backEnd.control('fault', { function: 'applyForManualVerifying', drop: true, times: 1 });
  await press(page, '提交认证信息');
  await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();
  await press(page, '提交认证信息');
  await expect(seen(page, /平台会在7个工作日内进行资料审核/)).toBeVisible();
  await press(page, '好的');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await decide(false, { reason: '身份证照片不清晰\n请更换媒体账号' });
  await page.reload();
  await page.getByRole('tab', { name: '管理' }).click();
  await seen(page, '未通过，请重新申请官V').click();
  await expect(seen(page, '原因：身份证照片不清晰')).toBeVisible();
  await expect(seen(page, '请更换媒体账号')).toBeVisible();
  await press(page, '重新认证');
  await chooseKind(page, 0);
  await expect(field(page, '身份证号')).toHaveValue('44030519950909102X');
  await field(page, '媒体账号').fill('微博:周末读书会');
  await press(page, '下一步');
  await expect(seen(page, '请获取并填写验证码')).toBeInViewport();
  await confirmPhone(page, backEnd);
  await press(page, '下一步');
  await press(page, '提交认证信息');
  await press(page, '好的');
  expect((await sentRecord(backEnd, OrganizationType.PERSON)).mediaAccount).toBe('微博:周末读书会');

  await decide(true, { state: 'NEED_SIGN' });
  await page.reload();
  await page.getByRole('tab', { name: '管理' }).click();
  await seen(page, '官V认证资料审核已通过，请完成签约').click();
  await press(page, '生成二维码');
  const [picture] = await Promise.all([page.waitForEvent('download'), press(page, '保存到相册')]);
  expect(picture.suggestedFilename()).toMatch(/\.png$/);
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(page, '复制链接');
  await expect(seen(page, '复制成功')).toBeVisible();
  const weChat = await context.newPage();
  await weChat.goto(await page.evaluate(() => navigator.clipboard.readText()));
  await press(weChat, '确认签约');
  await expect(seen(weChat, '签约成功')).toBeVisible();
  await weChat.close();

  await press(page, '返回');
  await page.getByRole('tab', { name: '活动' }).click();
  await press(page, '发布活动');
  await press(page, '付费活动');
  await expect(field(page, '活动名')).toBeVisible();
});

const enterprises = [
  { by: 'its legal person, who owns it', nth: 1 },
  { by: 'an agent, while somebody else owns it', nth: 2 },
];

for (const { by, nth } of enterprises)
  test(`an enterprise applies by ${by}`, async ({ page, backEnd }) => {
    const isAgent = nth === 2;
    await backEnd.signIn(page, SU, Club.READ);
    await page.getByRole('tab', { name: '管理' }).click();
    await press(page, '官V未认证');
    await chooseKind(page, nth);
    await describeCommunity(page);
    await press(page, '企业类型');
    await page.getByRole('spinbutton', { name: '企业类型' }).press('ArrowDown');
    await confirmWheels(page, '确认');
    if (isAgent) await upload(page, '上传文件');
    await upload(page, '上传营业执照');
    await field(page, '社会信用代码').fill('91440300MA5F00000X');
    await field(page, '企业名称').fill(COMPANY);
    await press(page, '成立日期');
    await confirmWheels(page);

    await uploadCard(page, '法人');
    await field(page, '法人姓名').fill('苏晴');
    await field(page, '法人身份证号').fill('440305199509091021');
    await setValidity(page);
    await field(page, '居住地').fill('深圳市南山区');
    if (isAgent) {
      await page.getByRole('radio', { name: '不是法人' }).click();
      await uploadCard(page, '受益人');
      await field(page, '受益人姓名').fill('高远');
      await field(page, '受益人身份证').fill('440305198804301015');
      await setValidity(page, 1);
      await field(page, '居住地').last().fill('重庆市渝中区');
      await field(page, '代理人姓名').fill('陈果');
      await field(page, '代理人身份证').fill('440305199308121026');
      await setValidity(page, 2);
      await uploadCard(page, '代理人');
    }
    await setBank(page, '苏晴');
    await confirmPhone(page, backEnd);
    await field(page, '邮箱').fill('su@example.com');
    await press(page, '下一步');
    await expect(seen(page, '开户名与申请主体不一致')).toBeInViewport();
    await field(page, '账户名').fill(COMPANY);
    await press(page, '下一步');
    await expect(seen(page, isAgent ? '代理人信息' : '受益人信息')).toBeVisible();
    await press(page, '提交认证信息');
    await press(page, '好的');

    const record = await sentRecord(backEnd, OrganizationType.ENTERPRISE);
    expect(record).toMatchObject({
      owner: !isAgent,
      accountInfo: { accountNumber: '6214000000003003', accountBank: '工商银行' },
      contactInfo: isAgent ? { contactName: '陈果' } : { contactType: '65' },
      uboInfoList: [{ uboIdDocName: isAgent ? '高远' : '苏晴' }],
    });
    // Each photo was handed in by itself, and none took another one's place.
    const papers = [
      record.businessLicenseInfo?.businessLicenseCopy,
      record.idCardInfo.idCardCopy,
      record.idCardInfo.idCardNational,
      ...(isAgent
        ? [
            record.uboInfoList?.[0]?.uboIdDocCopy,
            record.uboInfoList?.[0]?.uboIdDocCopyBack,
            record.contactInfo?.contactCopy,
            record.contactInfo?.contactNational,
            record.contactInfo?.businessAuthorizationLetter,
          ]
        : []),
    ];
    expect(new Set(papers.filter((paper) => paper)).size).toBe(papers.length);
    // Nothing of it stays on the phone.
    const stored = await page.evaluate(() => JSON.stringify(localStorage) + JSON.stringify(sessionStorage));
    expect(stored).not.toMatch(/44030519950909|6214000000003003|\/private\//);
  });

test('the sessions of an open bill stand under the cities to which they move', async ({ page, backEnd }) => {
  const { data } = await backEnd.as(CHEN, 'getActivityPostList', {
    name: '梧桐山日出徒步',
    page: 1,
    size: 1,
  });
  const query = { activityId: data[0]?.activityId, communityId: Club.HIKE, isCreateAgain: false };
  const move = async (city: string) => {
    const { data: activity } = await backEnd.as(CHEN, 'getActivityParamModel', query);
    Object.assign(activity.activityTimesInfo[1]!, { activityMeetCity: city });
    expect((await backEnd.as(CHEN, 'editActivity', activity)).msg).toBe('');
  };
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await tab(page, '管理').click();
  await press(page, '活动账单');
  await press(page, /^梧桐山日出徒步/);
  const sessions = page.getByRole('button', { name: /\d\d:\d\d/ }).filter({ visible: true });
  await expect(sessions).toHaveCount(3);
  await move('广州市');
  await tab(page, '广州市').click();
  await expect(sessions).toHaveCount(1);
  await move('惠州市');
  await expect(tab(page, '广州市')).toHaveCount(0);
  await tab(page, '惠州市').click();
  await expect(sessions).toHaveCount(1);
});

test('a bill adds up, and its money goes to another card once the bank has agreed', async ({
  page,
  backEnd,
}) => {
  await backEnd.control('hold', { kind: 'bankCard', on: true });
  await backEnd.as(ZHOU, 'updatePersonalInformation', { userNick: '山野里的风吹过湖面的小满同学呀' });
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await page.getByRole('tab', { name: '管理' }).click();
  await press(page, '活动账单');
  const amountOf = async (row: string) =>
    Number((await button(page, row).textContent())?.replace(/^.*[¥￥]/, ''));

  // Each session has its own bill.
  await press(page, /^梧桐山日出徒步/);
  // The long name gives way to what stands beside it.
  const published = await page.getByText('发布', { exact: true }).filter({ visible: true }).boundingBox();
  expect(published!.width).toBeGreaterThan(published!.height);
  const first = await amountOf('活动流水');
  await page
    .getByRole('button', { pressed: false })
    .filter({ hasText: /\d\d:\d\d/, visible: true })
    .first()
    .click();
  await expect.poll(() => amountOf('活动流水')).not.toBe(first);
  await press(page, '返回');

  await press(page, /^莲花山定向寻宝/);
  const refund = await amountOf('已退款');
  expect(refund).toBeGreaterThan(0);
  await press(page, '已退款');
  const entries = page.getByText(/^- ¥/).filter({ visible: true });
  await expect(entries.first()).toBeVisible();
  const paidBack = (await entries.allTextContents()).map((text) => Number(text.slice(3)));
  expect(paidBack.reduce((sum, amount) => sum + amount, 0)).toBe(refund);
  for (const title of ['活动退款', '账单明细', '活动账单']) {
    await expect(page.getByRole('heading', { name: title }).filter({ visible: true })).toBeVisible();
    await press(page, '返回');
  }

  await press(page, '收款银行');
  await expect(page.getByLabel('尾号3001')).toBeVisible();
  await press(page, '修改银行卡');
  await press(page, '提交');
  await expect(seen(page, '请填写银行卡号')).toBeVisible();
  await field(page, '银行卡账号').fill('6222020000004321');
  await press(page, '银行');
  await press(page, '建设银行');
  await press(page, '开户行所属省市');
  await confirmWheels(page, '确认');
  await press(page, '提交');
  await press(page, '好的');
  await expect(seen(page, '已提交银行卡信息修改，正在审核中')).toBeVisible();
  await press(page, '修改银行卡');
  await expect(seen(page, /正在审核中，请耐心等待/)).toBeVisible();
  await backEnd.control('review', { kind: 'bankCard', id: Club.HIKE, pass: true });
  await press(page, '返回');
  await press(page, '收款银行');
  await expect(page.getByLabel('尾号4321')).toBeVisible();
});

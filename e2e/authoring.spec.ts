import type { Page } from '@playwright/test';
import { Club, Who } from '../server/seed/names';
import { type BackEnd, expect, test } from './fixtures';
import {
  button,
  buttons,
  chooseFile,
  confirmWheels,
  field,
  press,
  search,
  seen,
  tab,
  turnWheels,
} from './screen';

// An organiser walks through many pages, and a buyer follows on a phone of his own.
test.setTimeout(120_000);
test.use({ permissions: ['geolocation'], geolocation: { latitude: 22.54, longitude: 114.05 } });

const { ZHOU, CHEN, HE } = Who;
const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

/** Turns the wheels to an hour. */
const turnTo = (page: Page, moment: Date) =>
  turnWheels(page, {
    年: moment.getFullYear(),
    月: moment.getMonth() + 1,
    日: moment.getDate(),
    时: moment.getHours(),
  });

async function setTime(page: Page) {
  const begin = Date.now() + 3 * DAY_MS;
  await press(page, '活动时间');
  await press(page, '开始时间');
  await turnTo(page, new Date(begin));
  await press(page, '结束时间');
  await turnTo(page, new Date(begin + 2 * HOUR_MS));
  await press(page, '保存');
}

async function setPlace(page: Page) {
  await press(page, '活动地点');
  await press(page, /^莲花山公园/);
  await press(page, '确定');
}

async function setPeople(page: Page, people: string) {
  await press(page, '活动人数');
  await field(page, '活动人数').fill(people);
  await press(page, '保存');
}

async function chooseFirst(page: Page, label: string) {
  await press(page, label);
  await confirmWheels(page);
}

async function begin(page: Page, backEnd: BackEnd, kind: string) {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await press(page, '发布活动');
  await press(page, kind);
}

/** Fills in the first step of an activity that takes place once, and goes on. */
async function describe(page: Page, name: string, people?: string) {
  await press(page, '活动封面');
  await press(page, '选择推荐图片');
  await press(page, '推荐图片1');
  await field(page, '活动名').fill(name);
  if (people) await setPeople(page, people);
  await setTime(page);
  await setPlace(page);
  await chooseFirst(page, '活动类型');
  await press(page, '下一步');
}

/** Leaves a number for the participants, reads the agreement and publishes. */
async function publish(page: Page) {
  await press(page, '活动联系方式');
  await field(page, '活动主办方请输入手机号').fill('13900000002');
  await press(page, '保存');
  await press(page, '预览');
  await page.getByRole('checkbox', { name: /线下活动协议/ }).click();
  await press(page, '发布活动');
}

async function find(page: Page, activity: string) {
  await search(page, activity);
  await page.getByRole('link', { name: activity }).filter({ visible: true }).first().click();
}

const addTicket = async (page: Page, name: string, fee: string) => {
  await press(page, '票种设置');
  await press(page, /^编辑/);
  await field(page, '票种名称').fill(name);
  await field(page, '费用(元)').fill(fee);
  await field(page, '可售数量').fill('20');
  await press(page, '保存');
  await press(page, '保存');
};

const typeFee = async (page: Page, fee: string) => {
  await expect(field(page, '报名费用(元)')).toHaveValue('0');
  await field(page, '报名费用(元)').pressSequentially(fee);
};

const setDeposit = async (page: Page, fee: string) => {
  await typeFee(page, fee);
  await chooseFirst(page, '退款政策');
  await press(page, '下一步');
};

const modes = [
  { kind: '免费活动', people: '12', price: '免费', setFees: async () => {} },
  {
    kind: '付费活动',
    price: '¥39.9/张',
    setFees: async (page: Page) => {
      await addTicket(page, '早鸟票', '39.9');
      await chooseFirst(page, '退款政策');
      await press(page, '下一步');
    },
  },
  { kind: '防鸽活动', people: '12', price: '¥25/张', setFees: (page: Page) => setDeposit(page, '25') },
  {
    kind: '防鸽活动',
    people: '12',
    price: '¥50/张',
    setFees: async (page: Page) => {
      await page.getByRole('radio', { name: '模式二：有条件防鸽' }).click();
      await field(page, '任务问题').fill('请晒出一张当天的照片');
      await setDeposit(page, '50');
    },
  },
];

for (const [i, { kind, people, price, setFees }] of modes.entries())
  test(`a new activity (${kind}, ${price}) is found and bought on another phone`, async ({
    page,
    backEnd,
    anotherPhone,
  }) => {
    const name = `莲花山看日落${i + 1}`;
    await begin(page, backEnd, kind);
    await describe(page, name, people);
    await setFees(page);
    await publish(page);
    await expect(seen(page, name)).toBeVisible();
    await expect(seen(page, '活动管理')).toBeVisible();

    const buyer = await anotherPhone(HE);
    await find(buyer, name);
    await buyer.getByRole('button', { name: /立即报名/ }).click();
    await press(buyer, '下一步');
    await expect(seen(buyer, price)).toBeVisible();
    await buyer.getByRole('button', { name: '确认报名' }).click();
    if (price !== '免费') await buyer.getByRole('button', { name: /立即支付/ }).click();
    await expect(buyer.getByText('恭喜你，报名成功')).toBeVisible();
  });

test('a new activity that is left half way waits in the draft box, once, though an answer got lost', async ({
  page,
  backEnd,
}) => {
  await begin(page, backEnd, '防鸽活动');
  await press(page, '返回');
  await expect(button(page, '发布活动')).toBeVisible();

  await press(page, '发布活动');
  await press(page, '防鸽活动');
  await describe(page, '午夜观星', '30');
  await typeFee(page, '18.5');
  // The buttons change their places, and a hurried finger taps twice.
  await button(page, '上一步').dblclick();
  await expect(field(page, '活动名')).toBeVisible();
  await press(page, '下一步');
  await backEnd.control('fault', { function: 'saveDraft', drop: true, times: 1 });
  await press(page, '返回');
  await press(page, '保存并离开');
  await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();
  await expect(field(page, '报名费用(元)')).toHaveValue('18.5');
  await press(page, '返回');
  await press(page, '保存并离开');

  await press(page, '草稿箱');
  await expect(page.getByRole('button', { name: '编辑午夜观星' })).toHaveCount(1);
  await press(page, '编辑午夜观星');
  await expect(field(page, '活动名')).toHaveValue('午夜观星');
  await expect(button(page, '活动人数')).toHaveText('30');
  await expect(button(page, '活动地点')).toHaveText('莲花山公园');
  const now = Date.now();
  await page.clock.setFixedTime(now + 4 * DAY_MS);
  await press(page, '下一步');
  await expect(seen(page, '活动开始时间不得早于当前时间')).toBeVisible();
  await page.clock.setFixedTime(now);
  await press(page, '下一步');
  await expect(field(page, '报名费用(元)')).toHaveValue('18.5');

  // Nothing was changed, so nothing is asked.
  await press(page, '返回');
  await expect(button(page, '编辑午夜观星')).toBeVisible();
});

test('an activity is published once, however often its answer gets lost, and its draft goes', async ({
  page,
  backEnd,
}) => {
  await begin(page, backEnd, '免费活动');
  await describe(page, '春日读诗', '15');
  await press(page, '返回');
  await press(page, '保存并离开');
  const countActivities = async () =>
    Number((await tab(page, /当前活动/).textContent())?.replaceAll(/\D/g, ''));
  await expect.poll(countActivities).toBeGreaterThan(0);
  const former = await countActivities();
  await press(page, '草稿箱');
  await press(page, '编辑春日读诗');
  await press(page, '下一步');
  await backEnd.control('fault', { function: 'createActivity', drop: true, times: 2 });
  await publish(page);
  for (let tries = 0; tries < 2; tries++) {
    await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();
    await press(page, '发布活动');
  }
  await expect(seen(page, '活动管理')).toBeVisible();

  await press(page, '返回');
  await expect.poll(countActivities).toBe(former + 1);
  await press(page, '草稿箱');
  await expect(button(page, '编辑海边净滩')).toBeVisible();
  await expect(page.getByRole('button', { name: '编辑春日读诗' })).toBeHidden();
});

test('whoever goes back while an activity is being published hears that it is', async ({ page, backEnd }) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await press(page, '草稿箱');
  await press(page, '编辑深圳广州两城徒步');
  for (let step = 0; step < 2; step++) await press(page, '下一步');
  await press(page, '预览');
  await page.getByRole('checkbox', { name: /线下活动协议/ }).click();
  await page.route(/business\/create$/, async (route) => {
    await page.goBack();
    await expect(button(page, '预览')).toBeVisible();
    await route.continue();
  });
  await press(page, '发布活动');
  await expect(seen(page, '活动成功创建')).toBeVisible();
});

test('each thing that is missing or wrong is said at its place', async ({ page, backEnd }) => {
  // The choice is there nevertheless once somebody asks for it.
  await backEnd.control('fault', { function: 'getActivityTypeVOList', errorCode: 50000, times: 1 });
  await begin(page, backEnd, '防鸽活动');
  await press(page, '下一步');
  await expect(seen(page, '请将信息填写完整')).toBeVisible();
  await backEnd.control('fault', { function: 'getDefaultActivityPosterUrl', drop: true, times: 1 });
  await press(page, '活动封面');
  await press(page, '选择推荐图片');
  await press(page, '点击重试');
  await button(page, '推荐图片1').dblclick();
  await press(page, '活动封面');
  await press(page, '从相册选择');
  await chooseFile(page);
  await seen(page, '确认').click();
  await field(page, '活动名').fill('看海🌊');
  await expect(seen(page, '活动名仅支持中英文数字、标点符号')).toBeVisible();
  await press(page, '下一步');
  await expect(button(page, '活动人数')).toBeInViewport();

  await press(page, '活动人数');
  await field(page, '活动人数').fill('200');
  await press(page, '保存');
  await expect(seen(page, '活动人数范围为2-199人')).toBeVisible();
  await page.getByRole('radio', { name: '大型活动' }).click();
  await press(page, '保存');
  await expect(button(page, '活动人数')).toHaveText('200');
  await setTime(page);
  await setPlace(page);
  await chooseFirst(page, '活动类型');
  await press(page, '下一步');
  await expect(field(page, '活动名')).toBeInViewport();
  await field(page, '活动名').fill('看 海');
  await press(page, '下一步');

  await press(page, '下一步');
  await expect(seen(page, '请完善填写信息')).toBeVisible();
  await chooseFirst(page, '退款政策');
  await press(page, '下一步');
  await expect(seen(page, '报名费用不可为0元')).toBeVisible();
});

test('a past activity is made again, and renamed once it is published', async ({
  page,
  backEnd,
  anotherPhone,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await page.getByRole('tab', { name: /历史活动/ }).click();
  await expect(button(page, '草稿箱')).toContainText('4');
  await press(page, '再次创办');
  await expect(field(page, '活动名')).not.toHaveValue('');
  await field(page, '活动名').fill('以后再走');
  await press(page, '返回');
  await press(page, '保存并离开');
  await expect(button(page, '草稿箱')).toContainText('5');

  await press(page, '再次创办');
  await expect(field(page, '活动名')).not.toHaveValue('');
  await field(page, '活动名').fill('再走一次');
  await expect(button(page, '活动时间')).toHaveText('请选择');
  await setTime(page);
  while (!(await button(page, '预览').isVisible())) await press(page, '下一步');
  await press(page, '预览');
  await page.getByRole('checkbox', { name: /线下活动协议/ }).click();
  await press(page, '发布活动');
  await expect(seen(page, '活动管理')).toBeVisible();
  await expect(seen(page, '再走一次')).toBeVisible();

  await press(page, '编辑活动');
  await field(page, '活动名').fill('再走两次');
  await press(page, '返回');
  await expect(seen(page, '是否保存修改的内容？')).toBeVisible();
  await press(page, '保存');
  await expect(seen(page, '编辑成功')).toBeVisible();
  await expect(seen(page, '再走两次')).toBeVisible();
  const reader = await anotherPhone(HE);
  await find(reader, '再走两次');
  await expect(seen(reader, '再走两次')).toBeVisible();
});

test('a new session is there once, though its answer got lost and it has changed since', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  const toSessions = async () => {
    await buttons(page, '编辑活动').first().click();
    await press(page, '场次管理');
  };
  await toSessions();
  await press(page, '添加场次');
  await expect(button(page, '删除场次4')).toBeVisible();
  const begin = Date.now() + 5 * DAY_MS;
  await press(page, '开始时间');
  await turnTo(page, new Date(begin));
  await press(page, '结束时间');
  await turnTo(page, new Date(begin + 2 * HOUR_MS));
  await setPlace(page);
  await press(page, '保存');
  await press(page, '票种设置');
  await addTicket(page, '早鸟票', '39.9');
  await press(page, '保存');
  await backEnd.control('fault', { function: 'editActivity', drop: true, times: 1 });
  await press(page, '保存');
  await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();

  await press(page, '场次管理');
  await field(page, '场次4详细地址').fill('南门集合');
  await press(page, '保存');
  await press(page, '保存');
  await expect(seen(page, '编辑成功')).toBeVisible();
  await press(page, '返回');
  await toSessions();
  await expect(field(page, '场次4详细地址')).toHaveValue('南门集合');
  await expect(field(page, '场次5详细地址')).toBeHidden();

  // What is undone after a lost answer may be saved: that is asked, though the form is as it was.
  await press(page, '返回');
  await field(page, '活动名').fill('看日出');
  await backEnd.control('fault', { function: 'editActivity', drop: true, times: 1 });
  await press(page, '保存');
  await expect(seen(page, '网络异常，请稍后重试')).toBeVisible();
  await field(page, '活动名').fill('梧桐山日出徒步');
  await press(page, '返回');
  await expect(seen(page, '是否保存修改的内容？')).toBeVisible();
  await press(page, '保存');
  await expect(seen(page, '编辑成功')).toBeVisible();
  await expect(seen(page, '梧桐山日出徒步')).toBeVisible();
});

test('a published activity keeps the places that are sold', async ({ page, backEnd }) => {
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  const card = page.getByText('山顶不看手机读书日').filter({ visible: true });
  await card.click();
  await press(page, '编辑活动');
  await setPeople(page, '2');
  await press(page, '保存');
  await expect(seen(page, /已售/)).toBeVisible();
  await expect(button(page, '活动人数')).toHaveText('2');
  await setPeople(page, '150');
  await press(page, '保存');
  await expect(seen(page, '编辑成功')).toBeVisible();
});

test('two organisers who edit an activity at once lose nothing', async ({ page, backEnd, anotherPhone }) => {
  const edit = async (organiser: Page) => {
    // It begins only in some days, whatever the hour.
    await organiser.getByText('马峦山瀑布溯溪').filter({ visible: true }).click();
    await press(organiser, '编辑活动');
    await expect(field(organiser, '活动名')).toHaveValue(/^马峦山瀑布溯溪/);
  };
  const colleague = await anotherPhone(CHEN, Club.HIKE);
  await edit(colleague);
  await backEnd.signIn(page, ZHOU, Club.HIKE);
  await edit(page);
  await setPeople(colleague, '88');
  await press(colleague, '保存');
  await expect(seen(colleague, '编辑成功')).toBeVisible();

  await field(page, '活动名').fill('马峦山看日落');
  await press(page, '保存');
  await expect(seen(page, '活动刚刚有过修改')).toBeVisible();
  await press(page, '我知道了');
  await expect(button(page, '活动人数')).toHaveText('88');
  await expect(field(page, '活动名')).toHaveValue('马峦山看日落');
  await press(page, '保存');
  await expect(seen(page, '编辑成功')).toBeVisible();
});

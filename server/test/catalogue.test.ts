import { describe, expect, it } from 'vitest';
import { type EndpointName, endpoints } from '../../src/shared/api/endpoints';
import type { RequestOf } from '../../src/shared/api/types';
import { DAY_MS, dayOf } from '../base/times';
import { Club, Who } from '../seed/names';
import { BackEnd } from './backEnd';

const { LIN, XU, LUO, XIN } = Who;

const backEnd = await BackEnd.forTests();

it('answers every function with an envelope, and every refusal in words', async () => {
  const outcome = async (name: EndpointName) => {
    const { errorCode, msg } = await backEnd.as(LIN, name);
    const isRefused = errorCode !== 10000 && /[一-鿿]/.test(msg) && msg !== '服务异常，请稍后再试';
    return errorCode === 10000 || isRefused ? [] : [`${name}: ${errorCode} ${msg}`];
  };
  const names = Object.keys(endpoints) as EndpointName[];
  expect((await Promise.all(names.map(outcome))).flat()).toEqual([]);
});

describe('the home feed', () => {
  const names = async (userId: number, query: RequestOf<'getHomepageActivityList'>) => {
    const reply = await backEnd.as(userId, 'getHomepageActivityList', {
      type: 'ALL',
      page: 1,
      size: 100,
      ...query,
    });
    return reply.data.flatMap(({ activityList }) => activityList.map(({ activityName }) => activityName));
  };
  const days = (...offsets: number[]) => offsets.map((offset) => dayOf(Date.now() + offset * DAY_MS)).join();

  it.each<[string, number, RequestOf<'getHomepageActivityList'>, shown: string[], hidden: string[]]>([
    [
      'everywhere while no place is known',
      LIN,
      { city: '' },
      ['武康路三十六张', '卡坦岛八人赛'],
      ['上周的莲花山散步'],
    ],
    ['one city, named either way', LIN, { city: '上海' }, ['武康路三十六张'], ['卡坦岛八人赛']],
    [
      'any of some districts',
      LIN,
      { city: '深圳市', cityArea: '盐田区,光明区' },
      ['海山公园台阶训练', '虹桥公园晨跑早餐会'],
      ['卡坦岛八人赛'],
    ],
    [
      'any of some days',
      LIN,
      { dateStr: days(3, 9) },
      ['卡坦岛八人赛', '鹅岭到磁器口'],
      ['海山公园台阶训练'],
    ],
    ['each day of a long activity', LIN, { dateStr: days(6) }, ['城市角落摄影展'], []],
    ['one type', LIN, { type: '5' }, ['卡坦岛八人赛'], ['武康路三十六张']],
    [
      'the followed communities, whatever is chosen for other types',
      LIN,
      { type: 'FOLLOW', cityArea: '盐田区', dateStr: days(3) },
      ['圈内老友聚会'],
      ['鹅岭到磁器口'],
    ],
    ['nothing for who follows nobody', XIN, { type: 'FOLLOW' }, [], ['圈内老友聚会']],
    ['what is for fans to fans alone', XIN, {}, ['梧桐山日出徒步'], ['圈内老友聚会', '领队内部踩线']],
    ['what is for one user to that one', XU, {}, ['领队内部踩线'], []],
    [
      'nothing of a community that barred the user',
      LUO,
      {},
      ['卡坦岛八人赛'],
      ['梧桐山日出徒步', '共读《我的阿勒泰》'],
    ],
    ['nothing that was called off', LIN, {}, [], ['因台风取消的海岸线穿越']],
  ])('shows %s', async (_name, userId, query, shown, hidden) => {
    const found = await names(userId, query);
    expect(found).toEqual(expect.arrayContaining(shown));
    expect(found.filter((name) => hidden.includes(name))).toEqual([]);
    // Several sessions are one card.
    expect(new Set(found).size).toBe(found.length);
  });

  it('has something in every type, district and day of the next two weeks', async () => {
    const { data: types } = await backEnd.as(LIN, 'getActivityTypeList');
    expect(types.slice(0, 2).map(({ value }) => value)).toEqual(['FOLLOW', 'ALL']);
    const { data: districts } = await backEnd.as(LIN, 'getCityDistrictName', { city: '深圳市' });
    const queries = [
      ...types.map(({ value }) => ({ type: value })),
      ...districts.map((cityArea) => ({ city: '深圳市', cityArea })),
      ...Array.from({ length: 14 }, (_, day) => ({ dateStr: days(day) })),
    ];
    const found = await Promise.all(
      queries.map(async (query) => ((await names(LIN, query)).length ? [] : [query])),
    );
    expect(found.flat()).toEqual([]);
  });

  it('goes on page by page, and ends', async () => {
    const page = async (number: number) => names(LIN, { page: number, size: 10 });
    const pages = [await page(1), await page(2), await page(50)];
    expect(pages.map(({ length }) => length)).toEqual([10, 10, 0]);
    expect(new Set(pages.flat()).size).toBe(20);
    // Not everything there is.
    expect(await names(LIN, { page: undefined, size: undefined })).toEqual(pages[0]);
  });

  it('tells the same number of views as the page of the activity', async () => {
    const views = async (userId: number) =>
      (await backEnd.as(userId, 'getActivityInfo', { activityId: 1010 })).data.activityVisitorsNum;
    // Whoever looks again at once, as the app does for them, is still on the same visit.
    expect([await views(LIN), await views(XU), await views(XU)]).toEqual([1, 2, 2]);
    await backEnd.control('age', { minutes: 30 });
    expect(await views(XU)).toBe(3);
    const { data } = await backEnd.as(LIN, 'getHomepageActivityList', { type: 'ALL', page: 1, size: 100 });
    const card = data
      .flatMap(({ activityList }) => activityList)
      .find(({ activityId }) => activityId === 1010);
    expect(card?.viewNum).toBe(3);
  });
});

describe('a collection', () => {
  const collected = async (query: RequestOf<'userInterestList'> = {}) =>
    (await backEnd.as(LIN, 'userInterestList', { otherUserId: LIN, size: 1, ...query })).data.map(
      ({ activityId }) => activityId,
    );

  it('takes the state that it is told, however often', async () => {
    const activityId = 1008;
    for (const isInterest of [true, true])
      await backEnd.as(LIN, 'updateInterestStatus', { activityId, isInterest });
    expect(await collected({ size: 10 })).toHaveLength(4);
    for (const isInterest of [false, false])
      await backEnd.as(LIN, 'updateInterestStatus', { activityId, isInterest });
    expect(await collected({ size: 10 })).toHaveLength(3);
  });

  it('goes on after a row that was taken out meanwhile', async () => {
    const all = await collected({ size: 10 });
    const [first] = await collected();
    await backEnd.as(LIN, 'updateInterestStatus', { activityId: first, isInterest: false });
    expect(await collected({ activityId: first })).toEqual([all[1]]);
  });
});

it.each<[keyword: string, type: number, first: object]>([
  ['梧桐山日出', 1, { activityName: '梧桐山日出徒步', orderNumber: 1 }],
  ['桌游', 1, { activityTypeStr: '桌游', orderNumber: 2 }],
  ['热姜茶', 1, { activityName: '梧桐山日出徒步', orderNumber: 3 }],
  ['上周的莲花山', 1, { orderNumber: 4 }],
  ['热姜茶 徒步', 1, { activityName: '梧桐山日出徒步', orderNumber: 3 }],
  ['街拍', 2, { communityName: '胶片街拍', orderNumber: 1 }],
  ['教学局', 2, { communityName: '桌游不眠夜', orderNumber: 2 }],
  ['同行', 2, { communityId: Club.HIKE, orderNumber: 4 }],
  ['徒步　周六', 2, { communityId: Club.HIKE, orderNumber: 3 }],
  ['a&b=c#', 3, { userNick: 'a&b=c#' }],
  ['领队老周', 3, { userNick: '周野', remarkName: '领队老周' }],
  ['脚酸 塘朗山', 4, { userNick: '林小满' }],
])('finds "%s" where it stands', async (keyword, type, first) => {
  const { data } = await backEnd.as(LIN, 'searchByType', {
    keyword,
    type,
    page: 1,
    size: 5,
    cityName: '深圳',
  });
  expect(data.resultList[0]).toMatchObject(first);
});

it('offers only searches that find an activity', async () => {
  const { data: words } = await backEnd.as(LIN, 'getHotSearchList');
  const found = await Promise.all(
    words.map((keyword) => backEnd.as(LIN, 'searchByType', { keyword, type: 1, page: 1, size: 5 })),
  );
  expect(words.filter((_, place) => found[place]?.data.resultList.length === 0)).toEqual([]);
});

it.each([
  ['a remark', '领队老周', ['周野']],
  ['a part of a nickname', '周野', ['周野']],
  ['nobody with oneself', '林小满', []],
])('finds somebody to chat with by %s', async (_name, searchKey, names) => {
  const { data } = await backEnd.as(LIN, 'searchChat', { searchKey, page: 1, size: 15 });
  expect(data.map(({ userNick }) => userNick)).toEqual(names);
});

it('takes no tag of an introduction for a word', async () => {
  const { data } = await backEnd.as(LIN, 'searchByType', { keyword: 'strong', type: 1, page: 1 });
  expect(data.resultList).toEqual([]);
});

it.each([
  ['text?keywords=公园&region=0755&page_num=1&page_size=15', 15, '深圳湾公园', '0755'],
  ['text?keywords=公园&region=0755&page_num=2&page_size=15', 7, '红树林生态公园', '0755'],
  ['text?keywords=科技园3%23楼&region=深圳市&page_num=1&page_size=15', 1, '科技园3#楼咖啡馆', '0755'],
  ['text?keywords=花城广场&region=0755&page_num=1&page_size=15', 1, '花城广场', '020'],
  ['around?keywords=&location=116.41,39.94&radius=3000&page_num=1&page_size=15', 1, '五道营胡同', '010'],
])('searches the map by %s', async (query, count, name, citycode) => {
  const reply = await (await fetch(`${backEnd.url}/v5/place/${query}`)).json();
  expect([reply.status, reply.pois.length]).toEqual(['1', count]);
  expect(reply.pois[0]).toMatchObject({ name, citycode });
});

import type { Activity, Tables } from '../tables';
import { Club } from './communities';
import { otherIds, Who } from './people';
import { placeNamed } from './places';
import { random } from './random';

const HOUR_MS = 3_600_000;
const [FREE, PAID, DEPOSIT, CONDITIONAL] = [10, 20, 30, 31];

const posters: Record<string, string> = {
  1: 'outdoor',
  2: 'sport',
  3: 'read',
  4: 'photo',
  5: 'game',
  6: 'craft',
  7: 'music',
  8: 'food',
};

/** The instant of an hour on a day counted from today, so that the world never grows stale. */
function at(day: number, hour: number) {
  const date = new Date();
  date.setHours(Math.floor(hour), (hour % 1) * 60, 0, 0);
  date.setDate(date.getDate() + day);
  return date.getTime();
}

type Row = [
  club: number,
  type: number,
  name: string,
  place: string,
  day: number,
  hour: number,
  hours: number,
  people: number,
  views: number,
  more?: Partial<Activity>,
];

// Every district of 深圳市, every home type and each of the next 14 days has something.
const rows: Row[] = [
  [
    Club.HIKE,
    1,
    '梧桐山日出徒步',
    '梧桐山风景区',
    1,
    4.5,
    6,
    23,
    1260,
    { activityCategory: PAID, isPinned: true },
  ],
  [Club.HIKE, 1, '塘朗山夜爬看灯海', '塘朗山郊野公园', 0, 23, 0.9, 9, 310],
  [
    Club.HIKE,
    1,
    '马峦山瀑布溯溪｜新手友好、含保险与装备，全程有领队和摄影师陪同的一日轻户外',
    '马峦山郊野公园',
    3,
    8,
    9,
    17,
    998,
    { activityCategory: DEPOSIT },
  ],
  [Club.HIKE, 1, '凤凰山亲子自然课', '凤凰山森林公园', 5, 9, 4, 2, 86],
  [Club.HIKE, 1, '羊台山越野训练', '羊台山森林公园', 8, 7, 5, 6, 140, { activityCategory: CONDITIONAL }],
  [
    Club.HIKE,
    1,
    '大梅沙海边露营',
    '大梅沙海滨公园',
    12,
    15,
    20,
    14,
    720,
    { activityCategory: PAID, uniteCommunityIds: [Club.RUN] },
  ],
  [Club.HIKE, 1, '圈内老友聚会', '莲花山公园', 6, 10, 3, 3, 41, { visibleTo: 'fans' }],
  [Club.RUN, 2, '深圳湾五公里夜跑', '深圳湾公园', 1, 20, 1.5, 12, 455],
  [Club.RUN, 2, '深圳湾五公里夜跑', '深圳湾公园', 2, 20, 1.5, 8, 301],
  [Club.RUN, 2, '大运公园半马拉练', '大运公园', 4, 6.5, 3, 21, 640, { activityCategory: DEPOSIT }],
  [Club.RUN, 2, '虹桥公园晨跑早餐会', '虹桥公园', 9, 6.5, 2, 5, 120],
  [Club.RUN, 2, '海山公园台阶训练', '海山公园', 11, 19.5, 1.5, 1, 33],
  [Club.READ, 3, '共读《我的阿勒泰》', '深圳图书馆', 2, 14, 3, 11, 380, { uniteCommunityIds: [Club.FILM] }],
  [Club.READ, 3, '午后写作两小时', '华侨城创意文化园', 7, 14, 2, 4, 95],
  [Club.READ, 3, '东山口咖啡与短篇', '东山口咖啡街区', 3, 15, 2, 7, 210],
  [Club.READ, 3, '天河公园草地读诗', '天河公园', 10, 16, 2, 0, 12],
  [Club.READ, 7, '民谣与诗的夜晚', '甘坑古镇', 5, 19.5, 2.5, 16, 530, { activityCategory: PAID }],
  [Club.FILM, 4, '武康路三十六张', '武康路', 4, 13, 4, 6, 260],
  [Club.FILM, 4, '外白渡桥晨雾', '外白渡桥', 8, 5.5, 3, 3, 77],
  [Club.FILM, 4, '东门老街街拍漫步', '东门老街', 6, 15, 3, 10, 415],
  [Club.FILM, 4, '观澜古墟暗房体验', '观澜版画基地', 13, 14, 4, 4, 150, { activityCategory: PAID }],
  [Club.RIDE, 2, '南滨路日落骑行', '南滨路钟楼广场', 2, 17, 3, 13, 502, { activityCategory: PAID }],
  [Club.RIDE, 2, '鹅岭到磁器口', '鹅岭二厂', 9, 9, 5, 5, 133],
  [Club.GAME, 5, '阿瓦隆教学局', '华侨城创意文化园', 0, 19, 4.9, 8, 288],
  [Club.GAME, 5, '卡坦岛八人赛', '福田口岸天台花园', 3, 19, 4, 8, 346, { activityCategory: PAID }],
  [Club.GAME, 5, '通宵德式桌游马拉松', '前海欢乐港湾', 7, 20, 11, 12, 610, { activityCategory: DEPOSIT }],
  [Club.GAME, 8, '深夜食堂：一人一道家乡菜', '东门老街', 10, 18, 4, 9, 477],
  [Club.GAME, 8, '光明乳鸽品鉴小分队', '光明农场大观园', 14, 11, 3, 6, 190, { activityCategory: PAID }],
  [Club.CLAY, 6, '拉坯入门：做一只自己的碗', '玉林西路小院', 2, 14, 3, 5, 170, { activityCategory: PAID }],
  [Club.CLAY, 6, '东门码头夜间手作市集', '东门码头', 6, 18, 4, 15, 590],
  [
    Club.CLAY,
    6,
    '坪山陶艺快闪工作坊',
    '坪山美术馆',
    4,
    14,
    3,
    7,
    205,
    { uniteCommunityIds: [Club.READ, Club.GAME] },
  ],
  [Club.GAME, 7, '天台小型乐队排练开放日', '福田口岸天台花园', 8, 16, 3, 11, 360],
  [Club.RUN, 2, '梧桐山越野赛志愿者集合', '深圳水库', 13, 7, 8, 18, 88],
  // What no list of coming activities shows: ended, dissolved, and for one user alone.
  [Club.HIKE, 1, '上周的莲花山散步', '莲花山公园', -7, 9, 3, 12, 410],
  [Club.HIKE, 1, '因台风取消的海岸线穿越', '大梅沙海滨公园', 2, 8, 8, 0, 230, { isDissolved: true }],
  [Club.HIKE, 1, '领队内部踩线', '梧桐山风景区', 1, 8, 8, 2, 9, { visibleTo: [Who.XU] }],
];

/** Later sessions of an activity: [name, place, day, hour, hours]. */
const sessions: [string, string, number, number, number][] = [
  ['梧桐山日出徒步', '梧桐山风景区', 8, 4.5, 6],
  ['梧桐山日出徒步', '凤凰山森林公园', 15, 4.5, 6],
  ['拉坯入门：做一只自己的碗', '玉林西路小院', 9, 14, 3],
];

export function activityFrom(
  activityId: number,
  [communityId, type, activityName, placeName, day, hour, hours, people, viewNum, more]: Row,
): Activity {
  const pick = random(`people of ${activityId}`);
  const place = placeNamed(placeName);
  const participantIds = [...otherIds].sort(() => pick() - 0.5).slice(0, people);
  return {
    activityId,
    groupId: activityId,
    communityId,
    activityName,
    activityPosterUrl: `/picture/${posters[type]}/${activityId}.png`,
    activityType: String(type),
    activityCategory: FREE,
    city: place.city,
    district: place.district,
    activityMeetLocation: place.name,
    longitude: place.longitude,
    latitude: place.latitude,
    activityMeetTime: at(day, hour),
    activityFinishTime: at(day, hour) + hours * HOUR_MS,
    isDissolved: false,
    isPinned: false,
    uniteCommunityIds: [],
    participantIds,
    viewNum,
    ...more,
  };
}

export function seedActivities(tables: Tables) {
  tables.activities.push(...rows.map((row, i) => activityFrom(1001 + i, row)));
  const named = (name: string) =>
    tables.activities.find(({ activityName }) => activityName === name) as Activity;
  sessions.forEach(([name, placeName, day, hour, hours], i) => {
    const first = named(name);
    const { city, district, longitude, latitude } = placeNamed(placeName);
    const activityMeetTime = at(day, hour);
    const activityFinishTime = activityMeetTime + hours * HOUR_MS;
    const place = { city, district, longitude, latitude, activityMeetLocation: placeName };
    tables.activities.push({
      ...first,
      ...place,
      activityId: 1501 + i,
      activityMeetTime,
      activityFinishTime,
    });
  });
  named('深圳湾五公里夜跑').participantIds.push(Who.SU, Who.LIN);
  named('共读《我的阿勒泰》').participantIds.push(Who.SU);
  for (const name of ['卡坦岛八人赛', '东门老街街拍漫步'])
    tables.interests.push({ userId: Who.LIN, activityId: named(name).activityId });

  const ids = (...names: string[]) => names.map((name) => named(name).activityId);
  const hot = ids(
    '马峦山瀑布溯溪｜新手友好、含保险与装备，全程有领队和摄影师陪同的一日轻户外',
    '民谣与诗的夜晚',
    '卡坦岛八人赛',
    '大梅沙海边露营',
  );
  const calm = ids('共读《我的阿勒泰》', '午后写作两小时', '东门老街街拍漫步', '坪山陶艺快闪工作坊');
  const hotLabels = { [hot[0] ?? 0]: '仅剩3席', [hot[1] ?? 0]: '热门' };
  tables.collections.push(
    { collectionId: 1, collectionName: ' 这个周末去哪儿 ', activityIds: hot, hotLabels },
    { collectionId: 2, collectionName: '慢下来的午后', activityIds: calm, hotLabels: {} },
  );
  tables.articles.push(
    {
      tweetsId: 1,
      tweetsCover: '/picture/outdoor/article.png',
      tweetsTitle: '第一次徒步要带什么？领队的清单',
      pageViews: 3210,
    },
    {
      tweetsId: 2,
      tweetsCover: '/picture/music/article.png',
      tweetsTitle: '在城中村的天台，我们办了一场演出',
      pageViews: 987,
    },
    {
      tweetsId: 3,
      tweetsCover: '/picture/food/article.png',
      tweetsTitle: '一个人吃饭的人，凑成了一桌',
      pageViews: 0,
    },
  );
}

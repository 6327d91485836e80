/*
 * Fills the tables with activities whose times are counted from the moment of seeding. Each plan
 * holds a group, its sessions and only the fields that differ from the defaults; seedActivities
 * turns it into a group row, joint invites and, per session, an activity with a ticket kind and
 * sign-ups. Sign-ups of named users, interests and two collections follow, found by name through
 * activityNamed, so the plans must be in the tables by then. Communities' owners have to be seeded
 * earlier, since a group's publisher is read from the memberships.
 */
import {
  ActivitySize,
  ActivityVisibilityType,
  ApplyStatus,
  FeeMode,
  MembershipStatus,
  NO_REFUND_CONDITION,
} from '../../src/shared/api/types';
import type { SceneName } from '../art';
import type { Activity, ActivityGroup, Tables } from '../base/tables';
import { DAY_MS, HOUR_MS } from '../base/times';
import { Club, Who } from './names';
import { strangerIds } from './people';
import { placeNamed } from './places';
import { random } from './random';
import { addKind, signUp } from './tickets';

const [OUTDOOR, SPORT, READ, PHOTO, GAME, CRAFT, MUSIC, FOOD] = ['1', '2', '3', '4', '5', '6', '7', '8'];

/** The instant of an hour on a day counted from today, so that the world never grows stale. */
function at(day: number, hour: number) {
  const date = new Date();
  // A fraction of the hour becomes minutes: 4.5 gives hour 4 and 0.5 * 60 = 30, so 04:30 on the
  // server's local clock.
  date.setHours(Math.floor(hour), (hour % 1) * 60, 0, 0);
  // setDate rolls over the ends of months and accepts negative days. Moving the date instead of
  // adding milliseconds keeps the clock hour when daylight saving changes.
  date.setDate(date.getDate() + day);
  return date.getTime();
}

const QUARTER_MS = HOUR_MS / 4;
/**
 * Rounds down to a full quarter of an hour: at 10:07, inHours(0.75) is 10:52 and becomes 10:45.
 * Less than 15 minutes are lost, so 0.75 stays over half an hour ahead, while an offset under 0.25
 * could land in the past.
 */
const inHours = (hours: number) => Math.floor((Date.now() + hours * HOUR_MS) / QUARTER_MS) * QUARTER_MS;

/**
 * The last place overrides fields of the session's row, except `guests`: that is the number of
 * strangers to sign up, and it is taken out before the row is built.
 */
type Session = [place: string, begin: number, hours: number, more?: Partial<Activity> & { guests?: number }];
/**
 * The last place overrides defaults of the group's row; `partners` is split off and becomes joint
 * invites, agreed to unless a status is given.
 */
type Plan = [
  club: number,
  type: string,
  poster: SceneName,
  name: string,
  sessions: Session[],
  more?: Partial<ActivityGroup> & { partners?: [club: number, messageStatus?: number][] },
];

// Every district of 深圳市, every home type and each of the next 14 days has something.
const plans = (): Plan[] => [
  // Three sessions at two places, pinned by its community.
  [
    Club.HIKE,
    OUTDOOR,
    'sunrise',
    '梧桐山日出徒步',
    [
      ['梧桐山风景区', at(1, 4.5), 6],
      ['梧桐山风景区', at(8, 4.5), 6],
      ['凤凰山森林公园', at(15, 4.5), 6],
    ],
    {
      activityCategory: FeeMode.PAID,
      isPinned: true,
      activityIntroduction: [
        '<p><strong>凌晨出发，在好汉坡顶等太阳从海上升起。</strong></p>',
        '<p>自备头灯，我们准备热姜茶。全程约十一公里，爬升七百米，走得慢也没关系，队尾一直有领队。</p>',
        '<p><img src="/picture/treasure/route_750x500.png" width="750" height="500"></p>',
        '<h3>行程</h3><ul><li>04:30 北大门集合，热身</li><li>05:50 到达好汉坡</li><li>06:40 看日出，喝姜茶</li><li>10:00 回到山脚</li></ul>',
        '<p style="color: #ff8d1a">山上没有垃圾桶，请把自己的垃圾带下山。</p>',
        '<p><img src="/picture/sunrise/top_750x900.png" width="750" height="900"></p>',
      ].join(''),
    },
  ],
  // A name longer than any list has room for.
  [
    Club.HIKE,
    OUTDOOR,
    'waterfall',
    '马峦山瀑布溯溪｜新手友好、含保险与装备，全程有领队和摄影师陪同的一日轻户外',
    [['马峦山郊野公园', at(3, 8), 9]],
    { activityCategory: FeeMode.DEPOSIT },
  ],
  [Club.HIKE, OUTDOOR, 'nightHike', '塘朗山夜爬看灯海', [['塘朗山郊野公园', at(0, 19), 4]]],
  [Club.HIKE, OUTDOOR, 'forest', '凤凰山亲子自然课', [['凤凰山森林公园', at(5, 9), 4]]],
  [
    Club.HIKE,
    OUTDOOR,
    'trail',
    '羊台山越野训练',
    [['羊台山森林公园', at(8, 7), 5]],
    { activityCategory: FeeMode.CONDITIONAL },
  ],
  // Over night, and jointly with another community.
  [
    Club.HIKE,
    OUTDOOR,
    'camp',
    '大梅沙海边露营',
    [['大梅沙海滨公园', at(12, 15), 20]],
    {
      activityCategory: FeeMode.PAID,
      partners: [[Club.RUN], [Club.READ, ApplyStatus.PENDING], [Club.FILM, ApplyStatus.REFUSED]],
    },
  ],
  [Club.RUN, SPORT, 'nightRun', '深圳湾五公里夜跑', [['深圳湾公园', at(1, 20), 1.5]]],
  [
    Club.RUN,
    SPORT,
    'track',
    '大运公园半马拉练',
    [['大运公园', at(4, 6.5), 3]],
    {
      activityCategory: FeeMode.DEPOSIT,
      activityIntroduction: '按配速分成四组，每组一名领跑员，沿途两个补给点。',
    },
  ],
  [Club.RUN, SPORT, 'morningRun', '虹桥公园晨跑早餐会', [['虹桥公园', at(9, 6.5), 2]]],
  // Nobody has joined yet, and nobody has looked.
  [
    Club.RUN,
    SPORT,
    'stairs',
    '海山公园台阶训练',
    [['海山公园', at(11, 19.5), 1.5, { guests: 0, viewNum: 0 }]],
  ],
  [Club.RUN, SPORT, 'mountains', '梧桐山越野赛志愿者集合', [['深圳水库', at(13, 7), 8]]],
  [
    Club.READ,
    READ,
    'steppe',
    '共读《我的阿勒泰》',
    [['深圳图书馆', at(2, 14), 3]],
    {
      partners: [[Club.FILM]],
      activityIntroduction: '每人带一页最喜欢的文字，轮流朗读，也可以只是安静地听。',
    },
  ],
  [Club.READ, READ, 'writing', '午后写作两小时', [['华侨城创意文化园', at(7, 14), 2]]],
  [Club.READ, READ, 'cafe', '东山口咖啡与短篇', [['东山口咖啡街区', at(3, 15), 2]]],
  // Without a poster.
  [Club.READ, READ, 'poetry', '天河公园草地读诗', [['天河公园', at(10, 16), 2]], { activityPosterUrl: '' }],
  [
    Club.READ,
    MUSIC,
    'guitar',
    '民谣与诗的夜晚',
    [['甘坑古镇', at(5, 19.5), 2.5]],
    { activityCategory: FeeMode.PAID },
  ],
  [Club.FILM, PHOTO, 'street', '武康路三十六张', [['武康路', at(4, 13), 4]]],
  [Club.FILM, PHOTO, 'bridge', '外白渡桥晨雾', [['外白渡桥', at(8, 5.5), 3]]],
  [Club.FILM, PHOTO, 'neon', '东门老街街拍漫步', [['东门老街', at(6, 15), 3]]],
  [
    Club.FILM,
    PHOTO,
    'darkroom',
    '观澜古墟暗房体验',
    [['观澜版画基地', at(13, 14), 4]],
    { activityCategory: FeeMode.PAID },
  ],
  // Open for weeks: it is found on each of its days.
  [Club.FILM, PHOTO, 'gallery', '城市角落摄影展', [['坪山美术馆', at(-3, 10), 21 * 24]]],
  [
    Club.RIDE,
    SPORT,
    'sunsetRide',
    '南滨路日落骑行',
    [['南滨路钟楼广场', at(2, 17), 3]],
    { activityCategory: FeeMode.PAID },
  ],
  [Club.RIDE, SPORT, 'hillRide', '鹅岭到磁器口', [['鹅岭二厂', at(9, 9), 5]]],
  [
    Club.GAME,
    GAME,
    'islands',
    '卡坦岛八人赛',
    [['福田口岸天台花园', at(3, 19), 4]],
    { activityCategory: FeeMode.PAID },
  ],
  [
    Club.GAME,
    GAME,
    'gameNight',
    '通宵德式桌游马拉松',
    [['前海欢乐港湾', at(7, 20), 11]],
    { activityCategory: FeeMode.DEPOSIT },
  ],
  [Club.GAME, FOOD, 'feast', '深夜食堂：一人一道家乡菜', [['东门老街', at(10, 18), 4]]],
  [
    Club.GAME,
    FOOD,
    'roast',
    '光明乳鸽品鉴小分队',
    [['光明农场大观园', at(14, 11), 3]],
    { activityCategory: FeeMode.PAID },
  ],
  [Club.GAME, MUSIC, 'concert', '天台小型乐队排练开放日', [['福田口岸天台花园', at(8, 16), 3]]],
  // Five sessions in two cities.
  [
    Club.CLAY,
    CRAFT,
    'wheel',
    '拉坯入门：做一只自己的碗',
    [
      ['玉林西路小院', at(2, 14), 3],
      ['玉林西路小院', at(9, 14), 3],
      ['坪山美术馆', at(4, 14), 3],
      ['坪山美术馆', at(11, 14), 3],
      ['坪山美术馆', at(12, 10), 3],
    ],
    { activityCategory: FeeMode.PAID },
  ],
  [Club.CLAY, CRAFT, 'market', '东门码头夜间手作市集', [['东门码头', at(6, 18), 4]]],
  // With two partners.
  [
    Club.CLAY,
    CRAFT,
    'pottery',
    '坪山陶艺快闪工作坊',
    [['坪山美术馆', at(4, 10), 3]],
    { partners: [[Club.READ], [Club.GAME]] },
  ],

  // In progress, in each fee mode.
  [Club.GAME, GAME, 'knights', '阿瓦隆教学局', [['华侨城创意文化园', inHours(-1), 4]]],
  [
    Club.HIKE,
    OUTDOOR,
    'treasure',
    '莲花山定向寻宝',
    [['莲花山公园', inHours(-2), 5]],
    { activityCategory: FeeMode.PAID },
  ],
  [
    Club.RUN,
    SPORT,
    'relay',
    '人才公园环湖接力',
    [['深圳人才公园', inHours(-0.5), 3]],
    { activityCategory: FeeMode.DEPOSIT },
  ],
  [
    Club.HIKE,
    READ,
    'poetry',
    '山顶不看手机读书日',
    [['梧桐山风景区', inHours(-3), 6]],
    { activityCategory: FeeMode.CONDITIONAL },
  ],
  // Begins within the hour.
  [Club.RUN, SPORT, 'morningRun', '香蜜公园下班慢跑', [['香蜜公园', inHours(0.75), 1.5]]],

  // Ended, in each fee mode.
  [Club.HIKE, OUTDOOR, 'kites', '上周的莲花山散步', [['莲花山公园', at(-7, 9), 3]]],
  [
    Club.HIKE,
    OUTDOOR,
    'coast',
    '七娘山海岸线穿越',
    [['大梅沙海滨公园', at(-12, 7), 9]],
    { activityCategory: FeeMode.PAID },
  ],
  [
    Club.RUN,
    SPORT,
    'morningRun',
    '百公里接力热身',
    [['深圳湾公园', at(-5, 6), 4]],
    { activityCategory: FeeMode.DEPOSIT },
  ],
  [
    Club.HIKE,
    OUTDOOR,
    'trail',
    '连续五天早起走山',
    [['塘朗山郊野公园', at(-9, 6), 2]],
    { activityCategory: FeeMode.CONDITIONAL },
  ],

  // Found by few or by nobody: for fans, for one user, dissolved.
  [
    Club.HIKE,
    OUTDOOR,
    'campfire',
    '圈内老友聚会',
    [['莲花山公园', at(6, 10), 3]],
    { activityVisibilityType: ActivityVisibilityType.ONLY_FANS },
  ],
  [
    Club.HIKE,
    OUTDOOR,
    'forest',
    '领队内部踩线',
    [['梧桐山风景区', at(1, 8), 8]],
    { activityVisibilityType: ActivityVisibilityType.ACCESS_PART, activityVisibilityUser: [Who.XU] },
  ],
  [
    Club.HIKE,
    OUTDOOR,
    'storm',
    '因台风取消的海岸线穿越',
    [['大梅沙海滨公园', at(2, 8), 8, { isDissolved: true, guests: 0 }]],
  ],

  // Every field set, and seen by one user alone.
  [
    Club.HIKE,
    OUTDOOR,
    'starGazing',
    '高山湖泊两日行',
    [
      ['梧桐山风景区', at(9, 7), 34, { activitySizeType: ActivitySize.SMALL }],
      ['凤凰山森林公园', at(16, 7), 34],
    ],
    {
      activityCategory: FeeMode.PAID,
      activityRefundConditionType: 3,
      activityIntroduction: [
        '<p style="text-align: center"><strong>第一天翻过垭口，第二天在湖边醒来。</strong></p>',
        '<p><img src="/picture/lake/camp_750x500.png"></p>',
        '<p>帐篷和睡袋由我们背上去，您只要带好自己的水和一件厚外套。</p>',
      ].join(''),
      enableWait: true,
      contacts: [
        { concatNum: '13900000002', concatType: 0, isOrganizer: true, remark: '活动主办方' },
        { concatNum: '13900000003', concatType: 0, isOrganizer: false, remark: '领队陈果' },
        { concatNum: '0755-86001234', concatType: 1, isOrganizer: false, remark: '营地' },
      ],
      enablePurchaseInsurance: true,
      insuranceActivityTypeId: 2,
      insuranceId: 3,
      activityVisibilityType: ActivityVisibilityType.ACCESS_PART,
      activityVisibilityUser: [Who.XU],
      partners: [[Club.RUN], [Club.CLAY, ApplyStatus.PENDING]],
    },
  ],
];

/**
 * A group's id is this plus its index in the plans. A plan put in the middle shifts the ids of
 * those after it, and with them their default poster paths and the keys of their random draws; one
 * added at the end leaves the rest alone.
 */
const FIRST_GROUP_ID = 1001;
/** Later sessions have numbers of their own; the first one has its group's. */
const FIRST_LATER_SESSION_ID = 1501;
const FIRST_INVITE_ID = 52_001;
/**
 * An exclusive limit: with a draw below 1, the random number of guests is at most 23.
 */
const MOST_GUESTS = 24;
/** The refund condition of most activities: until 24 hours before the begin. */
const DAY_BEFORE = 2;

/** The first session of the activity whose name begins so. */
export function activityNamed(tables: Tables, name: string): Activity {
  // A prefix is enough, so '马峦山瀑布溯溪' finds the group with the much longer name. If several names
  // begin alike, the first in table order wins, so callers need a prefix that is unique.
  const group = [...tables.activityGroups.all()].find(({ activityName }) => activityName.startsWith(name));
  const activity = group && tables.activities.find({ groupId: group.groupId });
  // A renamed plan stops the seeding here instead of leaving a link to nothing.
  if (!activity) throw new Error(`No activity is called ${name}.`);
  return activity;
}

export function seedActivities(tables: Tables) {
  // Runs on across the groups: the sunrise hike has sessions 1001, 1501 and 1502, and the next
  // group with several sessions goes on at 1503.
  let laterSessionId = FIRST_LATER_SESSION_ID;
  const ownerOf = (communityId: number) => {
    const { userId } = tables.memberships.get({ communityId, membershipStatusId: MembershipStatus.OWNER });
    return tables.users.get({ userId });
  };
  // Calling plans() here makes its times count from the seeding, not from the loading of the
  // module. `partners` is taken out because the rest of `more` is spread into the group's row.
  plans().forEach(
    ([communityId, activityType, poster, activityName, sessions, { partners = [], ...more } = {}], i) => {
      const groupId = FIRST_GROUP_ID + i;
      // Each group has a generator keyed by its own id. Within a group the order of draws matters:
      // the publishing time, then for each session the shuffle, the views and the guests. A draw
      // added in between changes those after it.
      const pick = random(`activity ${groupId}`);
      const { userId: publisherId, mobilePhone: concatNum } = ownerOf(communityId);
      // Defaults come first and `...more` last, so whatever a plan names wins, and lists such as
      // `contacts` are replaced whole. publishedAt lies 1 to 21 days before now or the first
      // begin, whichever is earlier, so an ended activity was still published before it began.
      // Squaring favours short spans: a draw of 0.5 gives 1 + 0.25 * 20 = 6 days.
      tables.activityGroups.insert({
        groupId,
        communityId,
        activityName,
        activityType,
        activityPosterUrl: `/picture/${poster}/${groupId}.png`,
        activityIntroduction: '',
        activityCategory: FeeMode.FREE,
        publishedAt: Math.min(Date.now(), sessions[0]?.[1] ?? 0) - (1 + pick() ** 2 * 20) * DAY_MS,
        isPinned: false,
        publisherId,
        activityTimeType: 0,
        activitySizeType: 0,
        activityRefundConditionType:
          (more.activityCategory ?? FeeMode.FREE) === FeeMode.FREE ? NO_REFUND_CONDITION : DAY_BEFORE,
        preChargeQuestion:
          more.activityCategory === FeeMode.CONDITIONAL ? '请晒出连续打卡的照片，并写下一句感受' : '',
        enableWait: false,
        customQuestions: [],
        contacts: [{ concatNum, concatType: 0, isOrganizer: true, remark: '活动主办方' }],
        enablePurchaseInsurance: false,
        insuranceActivityTypeId: null,
        insuranceId: null,
        activityVisibilityType: ActivityVisibilityType.ACCESS_ALL,
        activityVisibilityUser: [],
        ...more,
      });
      // Ids grow with the table, so each invite must be inserted before the next id is worked out:
      // 52001, then 52002, if the table starts empty.
      for (const [partnerId, messageStatus = ApplyStatus.AGREED] of partners)
        tables.jointInvites.insert({
          applicationId: FIRST_INVITE_ID + tables.jointInvites.size,
          groupId,
          communityId: partnerId,
          senderId: publisherId,
          sentAt: Date.now() - DAY_MS,
          messageStatus,
        });
      sessions.forEach(([placeName, begin, hours, { guests, ...facts } = {}], session) => {
        const { city, district, longitude, latitude, address } = placeNamed(placeName);
        // Copied first, because sort works in place and strangerIds is shared by the sessions of
        // every group. Guests are taken from the front of this order.
        const people = [...strangerIds].sort(() => pick() - 0.5);
        // Random views start at 24, above the number of random guests, and cubing leans towards
        // low counts: a draw of 0.5 gives 24 + 0.125 * 3000 = 399. `...facts` comes last so that a
        // plan can set viewNum to 0 or dissolve one session without touching its group.
        const activity: Activity = {
          activityId: session === 0 ? groupId : laterSessionId++,
          groupId,
          city,
          district,
          longitude,
          latitude,
          activityMeetLocation: placeName,
          activityMeetPoint: address,
          activityMeetTime: begin,
          activityFinishTime: begin + hours * HOUR_MS,
          activitySizeType: 0,
          isDissolved: false,
          viewNum: Math.floor(24 + pick() ** 3 * 3000),
          ...facts,
        };
        tables.activities.insert(activity);
        const kind = addKind(tables, activity);
        // `??` keeps a planned 0, so such a session stays empty; only a missing number is drawn.
        for (const userId of people.slice(0, guests ?? Math.floor(pick() * MOST_GUESTS)))
          signUp(tables, activity, kind, userId);
      });
    },
  );

  const named = (name: string) => activityNamed(tables, name);
  // These people join on top of the strangers, and only at the first session of a group. `as
  // const` keeps each entry a tuple, so that the name and the user ids have separate types.
  for (const [name, ...userIds] of [
    ['深圳湾五公里夜跑', Who.LIN, Who.SU],
    ['共读《我的阿勒泰》', Who.LIN, Who.SU],
    ['梧桐山日出徒步', Who.LIN, Who.CHEN],
    ['上周的莲花山散步', Who.LIN, Who.SU, Who.AWKWARD],
    ['七娘山海岸线穿越', Who.SU],
  ] as const) {
    const activity = named(name);
    const kind = tables.ticketKinds.get({ activityId: activity.activityId });
    for (const userId of userIds) signUp(tables, activity, kind, userId);
  }
  for (const name of ['卡坦岛八人赛', '东门老街街拍漫步', '上周的莲花山散步'])
    tables.interests.insert({ userId: Who.LIN, activityId: named(name).activityId, isInterest: true });

  // Keeps the order of the names, and an unknown one throws, so the result has one id per name.
  const ids = (...names: string[]) => names.map((name) => named(name).activityId);
  const hot = ids('马峦山瀑布溯溪', '民谣与诗的夜晚', '卡坦岛八人赛', '大梅沙海边露营');
  const calm = ids('共读《我的阿勒泰》', '午后写作两小时', '东门老街街拍漫步', '坪山陶艺快闪工作坊');
  // Labels are fixed texts keyed by activity id and tied to positions in `hot`: the waterfall hike
  // gets the first, the folk evening the second. Reordering `hot` moves the labels to other
  // activities. The `?? 0` is there for the type checker, to which an indexed element may be
  // undefined.
  const hotLabels = { [hot[0] ?? 0]: '仅剩3席', [hot[1] ?? 0]: '热门' };
  tables.collections.insert(
    { collectionId: 1, collectionName: ' 这个周末去哪儿 ', activityIds: hot, hotLabels },
    { collectionId: 2, collectionName: '慢下来的午后', activityIds: calm, hotLabels: {} },
  );
}

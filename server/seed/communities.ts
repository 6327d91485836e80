/*
 * Seeds the communities with their tags, members, daily views, bans and applications to follow.
 * Each entry of the list gives its facts, and seedCommunities adds defaults, then an owner, views
 * and fans to every one, frozen and dismissed ones included. After that loop come named members,
 * people who left, bans and applications. Shared tags must be inserted before the loop, because
 * communities reuse them by name, and memberships are always written through `join`, which keeps
 * the record of moves in step.
 */
import { BanScope, CommunityVisibility, MembershipStatus, PermissionType } from '../../src/shared/api/types';
import type { SceneName } from '../art';
import type { Community, Tables } from '../base/tables';
import { DAY_MS } from '../base/times';
import { provinces } from '../rules/cities';
import { Club, Who } from './names';
import { otherIds } from './people';
import { random } from './random';

const { AUDIT, ALL, ANSWER } = PermissionType;

/**
 * `ownerId`, `picture`, `fans` and `tagNames` are instructions for the seeding: they are taken out
 * before the row is stored and turned into a membership, picture paths, further memberships with
 * view counts, and tag ids.
 */
type Facts = Pick<Community, 'communityId' | 'communityName' | 'communityAnnouncement' | 'city'> &
  Partial<Community> & { ownerId: number; picture: SceneName; fans: number; tagNames?: string[] };

const FIRST_TAG_ID = 6001;
const hotTagNames = [
  '徒步',
  '露营',
  '骑行',
  '摄影',
  '共读',
  '桌游',
  '手作',
  '咖啡',
  '新手友好',
  '城市漫游',
  '治愈',
  '早睡早起',
];

/** One day each for the last month, one for each month before it. */
const viewedDays = [
  ...Array.from({ length: 30 }, (_, i) => i),
  ...Array.from({ length: 9 }, (_, i) => 45 + i * 30),
];
/** Who followed a community for a while. */
const leavers: [communityId: number, userId: number, daysAgo: number][] = [
  [Club.HIKE, Who.HE, 0],
  [Club.HIKE, Who.GAO, 1],
  [Club.HIKE, Who.TANG, 12],
  [Club.RUN, Who.HE, 40],
];

const photos = (...scenes: SceneName[]) => scenes.map((scene) => `/picture/${scene}/intro_750x560.png`);

const communities: Facts[] = [
  {
    communityId: Club.HIKE,
    communityName: '山野徒步社',
    communityAnnouncement: '每周六一起去山里走走，新手友好',
    communityOverview: '一群在城市边缘找路的人。没有排名，只有同行；每条路线都由领队提前踩过。',
    tagNames: ['徒步', '露营', '新手友好'],
    city: '深圳市',
    ownerId: Who.ZHOU,
    picture: 'mountains',
    fans: 33,
    officialCommunityFlag: true,
    subMchid: '1900000001',
    communityBackgroundColor: 'A2BD68',
    communityOverviewImgUrls: photos('trail', 'camp', 'sunrise', 'lake', 'forest', 'campfire', 'coast'),
  },
  {
    communityId: Club.RUN,
    communityName: '夜跑南山',
    communityAnnouncement: '每晚八点，深圳湾见',
    tagNames: ['夜跑', '配速分组'],
    city: '深圳市',
    ownerId: Who.ZHOU,
    picture: 'nightRun',
    communityBackgroundColor: '957BD1',
    fans: 18,
    communityApprovalTypeId: ANSWER,
    question: '每晚几点集合？填数字',
    answer: '8',
  },
  {
    communityId: Club.READ,
    communityName: '周末读书会',
    communityAnnouncement: '本月共读《我的阿勒泰》，欢迎带上你喜欢的一页',
    tagNames: ['共读', '写作', '咖啡'],
    city: '广州市',
    ownerId: Who.SU,
    picture: 'shelves',
    communityBackgroundColor: '26BF94',
    communityOverview: '每月共读一本，线下见面聊。读不完也没关系，带着问题来就好。',
    communityOverviewImgUrls: photos('shelves', 'cafe'),
    fans: 21,
    communityApprovalTypeId: AUDIT,
    question: '最近读完哪本书？',
  },
  {
    communityId: Club.FILM,
    communityName: '胶片街拍',
    communityAnnouncement: '三十六张，慢慢拍',
    communityOverview: '用最慢的方式看城市：不删片，不修图，冲出来才知道。',
    tagNames: ['胶片', '街拍'],
    communityType: CommunityVisibility.PRAVICY,
    city: '上海市',
    ownerId: Who.SONG,
    picture: 'camera',
    communityBackgroundColor: '70B0BC',
    communityOverviewImgUrls: photos('filmRoll', 'street', 'neon'),
    fans: 12,
  },
  {
    communityId: Club.RIDE,
    communityName: '老城骑行',
    communityAnnouncement: '沿着江边，一直骑到日落',
    tagNames: ['骑行', '城市漫游'],
    city: '重庆市',
    ownerId: Who.GAO,
    picture: 'sunsetRide',
    communityBackgroundColor: 'F2888B',
    fans: 15,
    officialCommunityFlag: true,
    subMchid: '1900000005',
    isFrozen: true,
  },
  {
    communityId: Club.GAME,
    communityName: '桌游不眠夜',
    communityAnnouncement: '缺一不可的快乐：本周《卡坦岛》《阿瓦隆》，教学局七点开始',
    tagNames: ['桌游', '剧本', '教学局'],
    city: '深圳市',
    ownerId: Who.AWKWARD,
    picture: 'dice',
    communityBackgroundColor: '4B9FE3',
    communityOverviewImgUrls: photos('gameNight'),
    fans: 16,
  },
  {
    communityId: Club.CLAY,
    communityName: '陶艺小院',
    communityAnnouncement: '',
    tagNames: ['陶艺', '手作'],
    city: '成都市',
    ownerId: Who.TANG,
    picture: 'wheel',
    fans: 9,
    communityApprovalTypeId: AUDIT,
    question: '想做什么样的器物？',
  },
  {
    communityId: Club.MARKET,
    communityName: '旧物市集',
    communityAnnouncement: '',
    city: '广州市',
    ownerId: Who.SONG,
    picture: 'market',
    fans: 5,
    isDismissed: true,
  },
];

export function seedCommunities(tables: Tables) {
  // One generator serves all communities, with 39 draws for each, one per viewed day. A community
  // put in the middle therefore changes the view counts of those after it.
  const pick = random('communities');
  // Writes the membership and, except for an owner, a matching move with the same instant, so that
  // the moves agree with the members. It does not look for an existing membership, so nobody
  // should be joined twice to one community.
  const join = (communityId: number, userId: number, membershipStatusId: number, days: number) => {
    const joinedAt = Date.now() - days * DAY_MS;
    tables.memberships.insert({ communityId, userId, membershipStatusId, joinedAt });
    if (membershipStatusId !== MembershipStatus.OWNER)
      tables.memberMoves.insert({ communityId, userId, isJoin: true, at: joinedAt });
  };

  const tagIds = (communityId: number, names: string[]) =>
    names.map((tagName) => {
      // Only a tag without a community is reused. Any other name becomes a new tag that belongs to
      // this community, so two communities with the same special tag would each have their own
      // row.
      const known = tables.tags.all().find((tag) => tag.tagName === tagName && !tag.communityId);
      // The next id follows from the table's size. With the twelve shared tags at 6001 to 6012,
      // the first special one, '夜跑', gets 6013; a tag removed in between would make ids repeat.
      const rowId = known?.rowId ?? FIRST_TAG_ID + tables.tags.size;
      if (!known) tables.tags.insert({ rowId, tagName, communityId });
      return rowId;
    });
  // Has to precede the loop: otherwise '徒步' would be stored as a tag of one community, and the
  // sizes used for new ids would clash with these fixed ones.
  tables.tags.insert(...hotTagNames.map((tagName, i) => ({ rowId: FIRST_TAG_ID + i, tagName })));

  for (const { ownerId, picture, fans, tagNames = [], ...facts } of communities) {
    // Defaults come first and `...facts` last, so an entry lists only what differs. The province
    // is the one whose cities include the community's city, or empty if none does.
    tables.communities.insert({
      communityTagIds: tagIds(facts.communityId, tagNames),
      province: provinces.find(({ city }) => city.some(({ name }) => name === facts.city))?.name ?? '',
      communityLocation: '',
      communityLongitude: 0,
      communityLatitude: 0,
      communityProfilePictureUrl: `/picture/${picture}/club.png`,
      communityBackgroundPictureUrl: `/picture/${picture}/clubGround.png`,
      communityBackgroundColor: 'F09D4A',
      communityOverviewImgUrls: [],
      communityOverview: '',
      communityApprovalTypeId: ALL,
      question: '',
      answer: '',
      officialCommunityFlag: false,
      subMchid: '',
      communityType: CommunityVisibility.OPEN,
      isFrozen: false,
      isDismissed: false,
      ...facts,
    });
    join(facts.communityId, ownerId, 1, 400);
    for (const daysAgo of viewedDays) {
      const { communityId } = facts;
      // A recent day gets one to two views per fan, and each older entry stands for a whole month
      // with 20 to 30 per fan. For 33 fans that is 33 to 66 a day and 660 to 990 a month.
      const views = Math.round(fans * (daysAgo < 30 ? 1 + pick() : 20 + 10 * pick()));
      tables.dayViews.insert({ communityId, at: Date.now() - daysAgo * DAY_MS, views });
    }
    // Fans are the first of otherIds, so larger communities include the fans of smaller ones. The
    // remainder spreads their joining over 1 to 60 days ago: an id of 125 gives 1 + 5 = 6.
    for (const id of otherIds.slice(0, fans)) join(facts.communityId, id, 2, 1 + (id % 60));
  }
  join(Club.HIKE, Who.CHEN, 10, 200);
  join(Club.RUN, Who.CHEN, 10, 200);
  join(Club.GAME, Who.CHEN, 16, 90);
  join(Club.HIKE, Who.XU, 16, 120);
  for (const communityId of [Club.HIKE, Club.RUN, Club.READ, Club.GAME, Club.FILM])
    join(communityId, Who.LIN, 2, 30);
  for (const communityId of [Club.HIKE, Club.GAME]) join(communityId, Who.SU, 2, 60);
  // Leavers get a pair of moves but no membership: one with 12 days ago joined 82 days ago and
  // left 12 days ago.
  for (const [communityId, userId, daysAgo] of leavers)
    for (const isJoin of [true, false])
      tables.memberMoves.insert({
        communityId,
        userId,
        isJoin,
        at: Date.now() - (daysAgo + (isJoin ? 70 : 0)) * DAY_MS,
      });
  // The ban has no end, which the flag says; blackDays is 0 beside it. The two entries differ in
  // community and scope.
  const barred = { userId: Who.LUO, blackInfinityTime: true, blackDays: 0, blackStartTime: Date.now() };
  tables.blackEntries.insert(
    { ...barred, communityId: Club.HIKE, blackAuth: BanScope.ACTIVITIES },
    { ...barred, communityId: Club.READ, blackAuth: BanScope.COMMUNITY },
  );
  // An application carries its own copy of the question, so it may differ from the one the
  // community asks now.
  const reads = { communityId: Club.READ, question: '最近读完的一本书是什么？' };
  // From a time when the hikers still chose who may follow them.
  const hikes = { communityId: Club.HIKE, question: '走过最长的路线是哪条？' };
  // Index 30 lies beyond the 21 fans of the reading club, so this applicant is not already one of
  // them. The application of LIN is as old as LIN's membership among the hikers, 30 days.
  const applies = [
    { ...reads, userId: otherIds[30] ?? 0, answer: '最近没读完', daysAgo: 12, applyStatus: 3 },
    { ...reads, userId: Who.AWKWARD, answer: '<b>1984</b>', daysAgo: 2, applyStatus: 0 },
    { ...reads, userId: Who.HE, answer: '《人间草木》', daysAgo: 1, applyStatus: 0 },
    { ...hikes, userId: Who.LIN, answer: '深圳湾到大梅沙', daysAgo: 30, applyStatus: 2 },
  ];
  // `daysAgo` is taken out because the row stores an instant instead; message ids count up from
  // 4001 in the order of the list.
  applies.forEach(({ daysAgo, ...apply }, i) => {
    tables.followApplies.insert({ ...apply, msgId: 4001 + i, sentAt: Date.now() - daysAgo * DAY_MS });
  });
}

import { FileType, PostAuthor, type PostFile } from '../../src/shared/api/types';
import { type SceneName, scenesAbout } from '../art';
import type { Post, Tables } from '../base/tables';
import { HOUR_MS, MINUTE_MS } from '../base/times';
import { activityNamed } from './activities';
import { Club, Who } from './names';
import { otherIds } from './people';
import { random } from './random';

const { LIN, ZHOU, CHEN, XU, SU, HE, SONG, GAO, TANG } = Who;
const [MING = 0, MING_MING = 0, CHE = 0, NAN = 0, DOU = 0, MU = 0, QI = 0, JIANG = 0, DAO = 0, KE = 0] =
  otherIds;

const FIRST_POST_ID = 20_001;
const FIRST_COMMENT_ID = 30_001;
const FIRST_NOTICE_ID = 6501;

const topics: [topicName: string, picture: string, isHot: boolean][] = [
  ['徒步日记', 'trail/topic', true],
  ['周末去哪儿', 'cafe/topic', true],
  ['跑步', 'track/topic', true],
  ['跑步机也能看风景', 'stairs/topic', false],
  ['今天读了什么', 'steppe/topic', true],
  ['胶片的颗粒', 'filmRoll/topic', true],
  ['一桌好友', 'gameNight/topic', true],
  ['手作时间', 'pottery/topic', true],
];

const [LANDSCAPE, PORTRAIT] = [
  [750, 560],
  [560, 750],
] as const;

const pictures = (
  name: string,
  scenes: readonly SceneName[],
  [fileWidth, fileHeight]: readonly [number, number] = LANDSCAPE,
): PostFile[] =>
  scenes.map((scene, fileOrder) => ({
    fileUrl: `/picture/${scene}/${name}${fileOrder}_${fileWidth}x${fileHeight}.png`,
    fileType: FileType.PICTURE,
    fileWidth,
    fileHeight,
    fileOrder,
  }));

const video = (kind: string, [fileWidth, fileHeight]: readonly [number, number] = LANDSCAPE): PostFile[] => [
  {
    fileUrl: '/video/sunrise.mp4',
    fileType: FileType.VIDEO,
    fileWidth,
    fileHeight,
    fileOrder: 0,
    videoCoverUrl: `/picture/${kind}_${fileWidth}x${fileHeight}.png`,
    videoTime: 3,
  },
];

type Extras = Partial<Pick<Post, 'files' | 'communityId' | 'releaseType' | 'state'>> & {
  place?: [name: string, longitude: number, latitude: number];
  activity?: string;
};

const bay: Extras['place'] = ['深圳湾公园', 113.9468, 22.5102];
const lotus: Extras['place'] = ['莲花山公园', 114.0594, 22.5549];
const inHike = { releaseType: PostAuthor.COMMUNITY, communityId: Club.HIKE };

const LONG =
  '从龙珠门上山的时候天还是黑的，头灯照着前面的人的脚后跟，谁也不说话，只听得见呼吸。走到半山，风忽然大起来，云从山谷里往上涌，像有人在下面烧开了一锅水。领队说再走二十分钟就到，结果走了四十分钟，没有人抱怨。\n六点零七分，太阳从海那边出来了。先是一条线，然后是半个，最后整个天都亮了。有人鼓掌，有人哭，我只是站着，觉得这一年好像也没有那么糟。\n下山以后大家一起去吃早茶，虾饺上来的时候，我才发现手还在抖。下次还去。';

/** In the order in which they were written, the newest first. Topics stand in the text with their "#". */
const written: [userId: number, text: string, extras?: Extras][] = [
  [SU, '雨停了，出门走走。', { files: pictures('walk', ['rain']) }],
  [
    ZHOU,
    '这周六的梧桐山日出已经满员，候补的朋友请留意通知。山顶风大，记得带外套！',
    { ...inHike, files: pictures('summit', ['sunrise', 'mountains', 'trail']), activity: '梧桐山日出徒步' },
  ],
  [
    LIN,
    `和{${MING_MING}} {${MING}} 一起走完了塘朗山，脚酸，但是值得。#徒步日记`,
    {
      files: pictures('tanglang', scenesAbout('outdoor', 9, 1)),
      place: ['塘朗山郊野公园', 113.9853, 22.5712],
      communityId: Club.HIKE,
    },
  ],
  [CHE, LONG, { files: pictures('sea', ['sunrise', 'coast']), communityId: Club.HIKE }],
  [NAN, '今晚八点，深圳湾，配速六分半，有人一起吗？#跑步', { place: bay, communityId: Club.RUN }],
  [GAO, '沿江骑了四十公里，晚风刚好。', { files: video('sunsetRide/river') }],
  [DOU, '下雨天就在健身房跑。#跑步机也能看风景 #跑步'],
  [SONG, '一卷过期胶卷，颜色像记忆。#胶片的颗粒', { files: pictures('expired', scenesAbout('photo', 4, 1)) }],
  [MU, '早。'],
  [TANG, '今天拉坯的第一个碗，歪得很可爱。#手作时间', { files: pictures('bowl', ['wheel'], PORTRAIT) }],
  [
    QI,
    '桌游之夜，连输五局，笑到肚子疼😂😂😂 #一桌好友',
    { files: pictures('night', ['gameNight', 'dice', 'islands']) },
  ],
  [
    CHEN,
    '感谢今天来签到的每一位，现场比照片更好看。',
    { ...inHike, files: pictures('thanks', ['campfire']) },
  ],
  [JIANG, '周末的早晨，面包和一本旧书。#今天读了什么', { files: pictures('morning', ['cafe', 'shelves']) }],
  [DAO, '有没有人想一起学吉他？零基础，慢慢来。'],
  [
    SU,
    '《我的阿勒泰》读到第三遍，还是会在同一页停下来。下周共读，欢迎带上你喜欢的一页。',
    { releaseType: PostAuthor.COMMUNITY, communityId: Club.READ, activity: '共读《我的阿勒泰》' },
  ],
  [KE, '莲花山的风筝比人多。', { files: pictures('lotus', ['kites']), place: lotus }],
  [LIN, '第一次自己组队夜跑，五个人来了四个。谢谢{5}！', { place: bay, activity: '深圳湾五公里夜跑' }],
  [XU, '验票的时候遇到一个小朋友，认真地问我：叔叔，山会不会累？'],
  [HE, '刚搬来深圳，想认识一起爬山的朋友。#周末去哪儿'],
  [SONG, '傍晚六点的外白渡桥。', { files: pictures('dusk', ['bridge'], PORTRAIT), communityId: Club.FILM }],
  [CHE, '竖着拍的日出，三秒钟，够看一天。', { files: video('sunrise/dawn', PORTRAIT) }],
];

const openings = [
  '今天走了一条没走过的路，',
  '和老朋友见了一面，',
  '收拾房间翻出一张旧照片，',
  '在街角发现一家小店，',
  '跟着地图走错了方向，',
  '难得早起，',
  '下班后没有直接回家，',
];
const endings = [
  '风很轻，心情也是。',
  '原来快乐可以这么简单。',
  '下次想带大家一起去。',
  '推荐给所有不想宅在家的人。',
  '拍了很多，留下这几张。',
  '有人一起吗？',
];
const kinds = [
  ['outdoor', '徒步日记'],
  ['sport', '跑步'],
  ['read', '今天读了什么'],
  ['photo', '胶片的颗粒'],
  ['game', '一桌好友'],
  ['craft', '手作时间'],
  ['music', '周末去哪儿'],
  ['food', '周末去哪儿'],
] as const;
const counts = [0, 1, 2, 3, 1, 4, 6];
const POSTS = 60;

const comments = [
  '拍得真好！',
  '下次叫上我',
  '这是哪条路线？',
  '同款天气，同款心情',
  '哈哈哈哈太真实了',
  '羡慕，我还在加班😭',
  '请问新手可以吗',
  '收藏了，周末就去',
  '那天我也在！',
  '求原图做壁纸',
];
const COMMENTS = 28;

const question = '全程大概多久？想带爸妈一起去';
const answers: [userId: number, text: string][] = [
  [LIN, '四个小时左右，慢慢走就好'],
  [SU, '我妈膝盖不太好，下山陡吗？'],
  [LIN, '最后一段石阶有点陡，带根登山杖会轻松很多'],
  [CHE, '我上个月刚带爸妈走过，从龙珠门上山，台阶少一些'],
  [SU, '太好了，就走这条！山上能买到水吗？'],
  [NAN, '山顶没有小卖部，每人至少带两瓶'],
  [LIN, '半路有凉亭，累了就坐下来吹吹风'],
  [MU, '别小看爸妈，我爸走得比我快多了😂'],
  [SU, '哈哈哈我爸也是，每天雷打不动五公里'],
  [QI, '周末记得早点到，九点以后很难停车'],
  [SU, '记下啦，周六七点出发，谢谢大家！'],
];

/** Posts of every kind, what people wrote below them, and who liked them. */
export function seedPosts(tables: Tables) {
  const pick = random('posts');
  const someone = () => otherIds[Math.floor(pick() * 35)] as number;

  topics.forEach(([topicName, picture, isHot], i) => {
    tables.topics.insert({ id: i + 1, topicName, topicUrl: `/picture/${picture}.png`, isHot });
  });

  const all = [...written];
  while (all.length < POSTS) {
    const i = all.length;
    const [kind, topic] = kinds[i % kinds.length] ?? kinds[0];
    const text = `${openings[i % openings.length]}${endings[i % endings.length]}#${topic}`;
    all.push([
      someone(),
      text,
      {
        files: pictures(
          `daily${i}_`,
          scenesAbout(kind, counts[i % counts.length] ?? 0, Math.floor(i / kinds.length)),
        ),
      },
    ]);
  }
  all.push(
    [
      LIN,
      '刚上传的照片，等审核通过就能看到啦。',
      { files: pictures('review', ['camp', 'lake']), state: 'inReview' },
    ],
    [SU, '这条写错了日期，删掉重发。{1}', { state: 'deleted' }],
  );

  const add = (postId: number, createTime: number, [userId, text, extras = {}]: (typeof written)[number]) => {
    const { place: [postLocation, postLongitude, postLatitude] = ['', 0, 0], activity, ...rest } = extras;
    tables.posts.insert({
      postId,
      userId,
      releaseType: PostAuthor.USER,
      activityId: activity ? activityNamed(tables, activity).activityId : undefined,
      postContent: text,
      mentionedIds: [...text.matchAll(/\{(\d+)\}/g)].map(([, id]) => Number(id)),
      files: [],
      postLocation,
      postLongitude,
      postLatitude,
      createTime,
      state: 'shown',
      ...rest,
    });
    for (const [, topicName] of text.matchAll(/#(\S+)/g))
      tables.postTopics.insert({ postId, topicId: topics.findIndex(([name]) => name === topicName) + 1 });
    const fans = Math.floor(pick() * 14);
    for (const fanId of new Set(Array.from({ length: fans }, someone)))
      tables.postLikes.insert({ postId, userId: fanId, isLiked: true });
  };
  // The oldest first, as they came.
  all.reverse().forEach((entry, i) => {
    const hoursAgo = (all.length - i) * 2.7 + pick();
    add(FIRST_POST_ID + i, Date.now() - hoursAgo * HOUR_MS, entry);
  });

  // What 林小满 was told of; one of the posts is gone since.
  const tell = (kind: 'comment' | 'like', hoursAgo: number, actorId: number, postId: number, words: string) =>
    tables.notices.insert({
      messageId: FIRST_NOTICE_ID + tables.notices.size,
      userId: LIN,
      kind,
      messageTitle: words,
      messageContent: '',
      actorId,
      postId,
      createTime: Date.now() - hoursAgo * HOUR_MS,
      isRead: kind === 'like',
    });

  const idOf = (beginning: string) =>
    [...tables.posts.all()].find(({ postContent }) => postContent.startsWith(beginning))?.postId ?? 0;
  let rowId = FIRST_COMMENT_ID;
  const comment = (postId: number, minutesAgo: number, userId: number, text: string, topId = 0) => {
    tables.postComments.insert({
      rowId,
      postId,
      userId,
      commentContent: text,
      mentionedIds: [],
      topId,
      parentId: topId,
      createTime: Date.now() - minutesAgo * MINUTE_MS,
      isDelete: false,
    });
    return rowId++;
  };
  const walk = idOf('和{');
  for (let i = 0; i < COMMENTS; i++)
    comment(walk, 400 - i * 9, someone(), comments[i % comments.length] as string);
  const questionId = comment(walk, 120, SU, question);
  answers.forEach(([userId, text], i) => {
    comment(walk, 110 - i * 7, userId, text, questionId);
  });
  tell('comment', 30, SU, idOf('这条写错了'), '苏晴在动态中提到了您');
  tell('like', 4, CHEN, walk, '陈果赞了您的动态');
  for (const { postId } of tables.posts.all())
    for (let i = Math.floor(pick() * 4); i > 0 && postId !== walk; i--)
      comment(postId, i * 23, someone(), comments[Math.floor(pick() * comments.length)] as string);
}

import { baseUrl } from '@/services/config';

const picture = (scene: string, name: string) => `${baseUrl}/picture/${scene}/${name}.png`;

const people = {
  ning: { userId: 9001, userNick: '阿宁在路上', userAvatarUrl: picture('woman', 'ning') },
  tang: { userId: 9002, userNick: '糖糖🍬', userAvatarUrl: picture('cat', 'tang') },
  yue: { userId: 9003, userNick: '小月亮', userAvatarUrl: picture('lake', 'yue') },
  mu: { userId: 9004, userNick: '木木木木木', userAvatarUrl: picture('dog', 'mu') },
  joy: { userId: 9005, userNick: 'Joy', userAvatarUrl: picture('woman', 'joy') },
  xia: { userId: 9006, userNick: '夏天的风', userAvatarUrl: picture('mountains', 'xia') },
};

type Sample = [
  author: keyof typeof people,
  day: string,
  scene: string,
  pictureCount: number,
  postContent: string,
];

const samples: Sample[] = [
  [
    'ning',
    '2021.04.11',
    'outdoor',
    9,
    `春天的尾巴，去山里走了一圈🌿
早上七点集合，人齐了就出发。
前半段是石阶，后半段是土路，
雨后有点滑，记得穿防滑的鞋。
山顶的风很大，帽子差点飞走😂
带了三明治、橘子和一壶热茶，
坐在大石头上吃完才下山。
下次想走另一边，
听说那边能看到海🌊
有一起的吗？`,
  ],
  [
    'tang',
    '2021.04.02',
    'read',
    4,
    '这周五的英语角改到二楼的靠窗位置啦，话题是“最近读完的一本书”📚 说得慢也没关系，大家都会等你。',
  ],
  ['yue', '2021.03.27', 'photo', 2, '傍晚的天桥，等了二十分钟，等到了最后一点光✨'],
  ['ning', '2021.03.14', 'food', 1, '自己做的早餐，面包烤得刚刚好，咖啡有点苦。'],
  [
    'mu',
    '2021.02.20',
    'game',
    9,
    `新年第一次桌游局🎲
原本只约了六个人，结果来了十二个，分成三桌才坐下：
靠窗那桌玩推理，靠门那桌玩合作，
剩下的一桌纯靠运气。
推理那桌吵得最大声，每个人都说自己早就猜到了凶手；
合作那桌输得最快，十五分钟就把整个地球弄丢了；
运气那桌笑到停不下来🤣
最后谁也不想走，于是又加了一局。
散场的时候已经十一点，
大家一路小跑，刚好赶上最后一班地铁🚇
谢谢带零食的朋友，花生、橘子和饼干都吃完了，
谢谢留下来收拾桌子的朋友，
谢谢把同一条规则耐心讲了三遍的朋友，
也谢谢第一次来就敢当主持人的你。
下个月继续，还是这里，还是周六晚上七点，
新手不用怕，会有人坐在旁边慢慢教你，
位置还是先到先得！`,
  ],
  [
    'tang',
    '2021.01.16',
    'craft',
    6,
    '第一次做陶，歪歪扭扭的小碗也很可爱💛 老师说烧出来颜色会更深，两个星期以后去拿。',
  ],
  [
    'joy',
    '2020.12.25',
    'music',
    9,
    '英语角的圣诞特别场🎄 我们唱了六首歌，跑调的部分由吉他负责盖住。来了好多新面孔，有刚搬来这座城市的，也有路过听见歌声就坐下的。散场时大家交换了小礼物，我抽到一双很厚的袜子，正好今天降温。',
  ],
  ['ning', '2020.11.08', 'sport', 4, '10 公里完赛，没有停下来走🏃‍♀️ 奖牌挂在门口，提醒自己下周还要跑。'],
  ['xia', '2020.10.05', 'outdoor', 9, '假期最后一天，在海边什么也没做，只是看云。☁️'],
  [
    'tang',
    '2020.08.22',
    'pet',
    9,
    '领养日的小家伙们🐱 有三只已经找到家了，剩下的还在等。想了解的朋友可以留言，周末都能去看。',
  ],
];

/** Posts as the first servers sent them: with nothing where today's have an empty text or list. */
export const getDynamicList = () =>
  samples.map(([author, day, scene, pictureCount, postContent], index) => ({
    ...people[author],
    postId: 9100 + index,
    userSex: 'F',
    verified: author !== 'joy',
    createPostDate: Date.parse(`${day.replaceAll('.', '-')}T12:00:00+08:00`),
    createPostDateStr: day,
    postContent,
    postMention: null,
    postFiles: Array.from({ length: pictureCount }, (_, i) => ({
      fileUrl: picture(scene, `sample-${index}-${i}`),
      fileType: 0,
      videoCoverUrl: null,
      fileHeight: null,
      fileWidth: null,
    })),
    postLongitude: null,
    postLatitude: null,
    postLocation: null,
    sharedNum: null,
    postContentType: 1,
  }));

export const getCommunityList = () =>
  ['周末不在家也不想一个人待着的朋友们圈子', '徒步社', '读书会', '英语角', '桌游局', '夜跑团'].map(
    (communityName, index) => ({
      communityId: 9201,
      communityName,
      communityAnnouncement: '欢迎加入，一起发现城市里有趣的人和事。',
      communityOverview: null,
      communityProfilePictureUrl: picture('lake', 'community'),
      memberNum: 1,
      activityNum: 0,
      communityTags: index === 5 ? [] : ['户外', '周末活动', '新朋友也可以很快找到一起玩的小伙伴们'],
      orderNumber: 1,
    }),
  );

export const getUserList = () => [
  {
    ...people.ning,
    remarkName: '',
    userSex: 'F',
    extUserInfo: null,
    isFriend: true,
    orderNumber: 2,
    relationStatusId: -1,
    userAge: '26岁',
  },
  {
    ...people.yue,
    remarkName: null,
    userSex: 'F',
    extUserInfo: null,
    isFriend: false,
    orderNumber: 2,
    userAge: '双鱼座',
  },
  {
    ...people.mu,
    remarkName: '桌游老木',
    userSex: 'M',
    extUserInfo: null,
    isFriend: true,
    orderNumber: 2,
    userAge: '31岁',
  },
];

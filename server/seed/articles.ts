/*
 * Seeds three articles, and comments and likes for the first of them. Articles link to activities
 * by id, which is looked up by name, so the activities must be seeded before. Comments form
 * threads through ids that the local helper hands back, so a comment has to be written before its
 * replies.
 */
import type { Article, Tables } from '../base/tables';
import { MINUTE_MS } from '../base/times';
import { activityNamed } from './activities';
import { Club, Who } from './names';
import { otherIds } from './people';

const FIRST_COMMENT_ID = 80_001;

const { LIN, SU, ZHOU } = Who;
const [MING = 0, MING_MING = 0, CHE = 0, NAN = 0, DOU = 0] = otherIds;

/**
 * A function, because activity ids are known only once the tables are filled. The content is an
 * ordered mix: strings are paragraphs or paths of pictures and videos, objects are links to an
 * activity or a community.
 */
const articles = (activity: (name: string) => { activityId: number }): Article[] => [
  {
    tweetsId: 1,
    tweetsCover: '/picture/mountains/article.png',
    tweetsTitle: '第一次徒步要带什么？领队的清单',
    pageViews: 3210,
    tweetsContent: [
      '每个周六的早上，总有人在集合点翻背包：水带多了，外套忘了。这份清单，是领队们走了三百多次以后写下的。',
      '/picture/trail/list_750x500.png',
      '一、鞋。不必新，不必贵，但一定要走过路。新鞋第一次上山，脚会记住你一个星期。',
      '二、水。每两个小时一升，夏天再加一瓶。含糖的饮料只当零食，不当水。',
      '/picture/camp/list_750x900.png',
      '三、一件风衣。山顶比山脚低六度，风一吹，再低六度。\n四、头灯。你以为天黑前能下山，山不这么以为。',
      '/video/sunrise.mp4',
      '最后，带上一点耐心。走得慢的人，看到的花更多。',
      activity('梧桐山日出徒步'),
      { communityId: Club.HIKE },
    ],
  },
  {
    tweetsId: 2,
    tweetsCover: '/picture/concert/article.png',
    tweetsTitle: '在城中村的天台，我们办了一场演出',
    pageViews: 987,
    tweetsContent: [
      '没有舞台，就把晾衣杆挪开；没有灯光，就借隔壁的小彩灯。',
      '/picture/guitar/roof_750x500.png',
      '那天来了四十几个人，一半是邻居。有位阿姨坐在最后一排，从头到尾没有说话，散场的时候问：下个月还有吗？',
      activity('天台小型乐队排练开放日'),
    ],
  },
  {
    tweetsId: 3,
    tweetsCover: '/picture/feast/article.png',
    tweetsTitle: '一个人吃饭的人，凑成了一桌',
    pageViews: 0,
    tweetsContent: [
      '规则很简单：每人带一道家乡菜，和一个关于它的故事。',
      '/picture/noodles/table_750x500.png',
      '吃到最后，大家交换的不是联系方式，是辣酱。',
      { communityId: Club.GAME },
    ],
  },
];

const remarks = [
  '收藏了，周六就照着装包',
  '头灯真的救过我一次',
  '请问冲锋衣和皮肤衣怎么选？',
  '风衣那条说得太对了，上次冻得发抖',
  '新手表示很有用！',
  '走得慢的人，看到的花更多。这句好。',
  '可以再写一篇露营的吗',
  '鞋那一条，血的教训😂',
];

/** The articles on Home, and what readers wrote below the first one. */
export function seedArticles(tables: Tables) {
  tables.articles.insert(...articles((name) => ({ activityId: activityNamed(tables, name).activityId })));
  let rowId = FIRST_COMMENT_ID;
  // A comment of its own has 0 for both ids. A direct reply names its parent, and topId follows by
  // default; a reply to a reply must pass the thread's first comment as well, as the answers to
  // `offer` do with `question`.
  const comment = (minutesAgo: number, userId: number, text: string, parentId = 0, topId = parentId) => {
    const mentionedIds: number[] = [];
    const createTime = Date.now() - minutesAgo * MINUTE_MS;
    const row = { rowId, tweetsId: 1, userId, text, mentionedIds, topId, parentId, createTime };
    tables.articleComments.insert({ ...row, isDeleted: false });
    return rowId++;
  };
  // From 900 down to 480 minutes ago, so all are older than the question below. Steps of 3 give
  // the eight remarks different readers, at indexes 0 to 21.
  for (const [i, text] of remarks.entries()) comment(900 - i * 60, otherIds[(i * 3) % 30] as number, text);
  const question = comment(200, SU, '带爸妈一起走，路线有推荐吗？');
  comment(180, ZHOU, '莲花山环线，平缓，有厕所', question);
  const offer = comment(170, MING, '我们家上周刚走过，两小时', question);
  comment(160, SU, '谢谢，孩子能走吗？', offer, question);
  comment(150, MING_MING, '能，记得带零食', offer, question);
  comment(30, LIN, '已经转给第一次来的朋友了');
  // Five likes each: LIN leaves out the article, and SU does not like a question SU asked.
  for (const userId of [LIN, SU, MING, CHE, NAN, DOU]) {
    if (userId !== LIN) tables.articleLikes.insert({ tweetsId: 1, userId });
    if (userId !== SU) tables.articleCommentLikes.insert({ rowId: question, tweetsId: 1, userId });
  }
}

/*
 * Renders the post, notice and answer cards from fixed samples, together with the comment inputs
 * and the place picker. The builders post and notice fill in a complete record and let each sample
 * state only its differences. Those samples are built once as the module loads, so the builders
 * must come before them. In the page, the card callbacks show a toast naming the action, which
 * makes it visible which callback a tap reached.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import * as placeMap from '@/components/map/Map';
import { Header } from '@/components/page/Header';
import { ArticleBottom } from '@/components/posts/ArticleBottom';
import {
  type AnswerNotice,
  DynamicCell,
  DynamicCellType,
  type ListedPost,
  type PostNotice,
} from '@/components/posts/DynamicCell';
import { ChatButtonView } from '@/components/posts/DynamicCell/actionBars';
import { ImageAllListView } from '@/components/posts/DynamicCell/media';
import {
  HighLightInputBox,
  type HighLightInputHandle,
  MENTION_TYPE,
} from '@/components/posts/HighLightInputBox';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { baseUrl } from '@/services/config';

export type Params = undefined;

/**
 * Used for both a nickname and a location, to show how each is cut off on one line.
 */
const LONG_NAME = '一个长到四十个字也写不完的名字，用来看它在一行里是怎样被截断的，最后还带一个表情🎈';
/**
 * Holds two mentions where one nickname begins with the other, 小明 and 小明明, so highlighting has to
 * tell them apart. The names and the topic must match postMention and topics in longPost.
 */
const LONG_TEXT =
  '周末和@小明明 @小明 一起去了塘朗山，从龙珠门上山，风很大，云也很低。#徒步日记 走到山顶的时候太阳刚好出来，整个南山都在脚下。下山以后去吃了一碗热乎乎的牛腩粉，脚有点酸，但是心情很好🎉🎉🎉下次还想去梅林水库，有没有人一起？装备不用太讲究，一双好走的鞋就够了。';

/**
 * Sample pictures come from the configured server, so they need it to be reachable.
 */
const picture = (kind: string, seed: number) => `${baseUrl}/picture/${kind}/${seed}.png`;
/**
 * Numbers the pictures from 1, so files(2) gives 1.png and 2.png. The default size is landscape;
 * byCommunity passes 560 by 750 for a portrait picture.
 */
const files = (count: number, fileWidth = 750, fileHeight = 560) =>
  Array.from({ length: count }, (_, index) => ({
    fileUrl: picture('outdoor', index + 1),
    fileType: 0,
    fileWidth,
    fileHeight,
  }));

/**
 * Spread into posts, notices and the answer, so they all share one writer unless a sample
 * overrides a field.
 */
const author = {
  userId: 2,
  userNick: '小芬',
  userAvatarUrl: picture('avatar', 2),
  userSex: 'F',
  verified: true,
  extUserInfo: '天秤座',
};
const community = {
  communityId: 1,
  communityName: '山野徒步社',
  communityProfilePictureUrl: picture('sport', 1),
  officalCommunityFlag: true,
};
const activity = {
  activityId: 1,
  activityName: '塘朗山日出徒步，走完一起吃早茶',
  activityPosterUrl: picture('outdoor', 7),
  activityTimeStr: '04.07 周二 05:30-10:00',
  multiStatus: false,
  activityCommunityId: 1,
};

/**
 * The order of the spreads matters: author first, then the defaults, then the changes, so a sample
 * can override either. The merge is shallow, which means a nested object in changes replaces the
 * whole default.
 */
const post = (changes: Partial<ListedPost>): ListedPost => ({
  ...author,
  postId: 1,
  createPostDateStr: '3分钟前',
  releaseType: 0,
  officalCommunityFlag: false,
  postContent: '',
  postContentType: 0,
  postFiles: [],
  postMention: [],
  topics: [],
  postLocation: '',
  postLongitude: 113.9853,
  postLatitude: 22.5712,
  isLiked: false,
  likedNum: 0,
  commentNum: 0,
  sharedNum: 0,
  ...changes,
});

/**
 * The fullest case, with mentions, a topic, nine pictures, an activity, a place and a community at
 * once. Several card types reuse it, so a change here shows up in all of them.
 */
const longPost = post({
  postContent: LONG_TEXT,
  postMention: [
    { userId: 11, userNick: '小明' },
    { userId: 12, userNick: '小明明' },
  ],
  topics: [{ topicId: 1, topic: '徒步日记', hotTopic: 1 }],
  postContentType: 1,
  postFiles: files(9),
  postActivityInfo: activity,
  postLocation: '塘朗山郊野公园',
  postCommunityInfo: community,
  isLiked: true,
  likedNum: 12,
  commentNum: 3,
  sharedNum: 108,
});
/**
 * Sets releaseType and officalCommunityFlag together, both of which differ from the defaults, and
 * adds the community and the member who wrote for it.
 */
const byCommunity = post({
  releaseType: 1,
  officalCommunityFlag: true,
  postCommunityInfo: community,
  postCommunityUserInfo: { userNick: '周野', userAvatarUrl: picture('avatar', 3) },
  postContent: '这周六的名额已经满了，\n下周会加开一场。\n请大家留意公告。',
  postContentType: 1,
  postFiles: files(1, 560, 750),
});
/**
 * Runs from the fullest post to sparse ones. Each emoji takes two UTF-16 units, so the repeated
 * one has length 180 for 90 characters, which shows up code that cuts text by length. The video
 * has no dimensions, only zeros, so a layout that divides by them would fail here. All the posts
 * carry postId 1, so the page uses the index as key.
 */
const posts = [
  longPost,
  byCommunity,
  post({ postContent: '刚好一行字。' }),
  post({
    userNick: LONG_NAME,
    userSex: 'M',
    postContentType: 1,
    postFiles: files(1),
    postLocation: LONG_NAME,
  }),
  post({ postContent: '😀'.repeat(90), postContentType: 1, postFiles: files(2) }),
  post({
    userAvatarUrl: '',
    postContent: '第一行\n第二行\n第三行\n第四行',
    postContentType: 2,
    postFiles: [
      { fileUrl: '', fileType: 1, fileWidth: 0, fileHeight: 0, videoCoverUrl: picture('outdoor', 30) },
    ],
  }),
];

/**
 * Works like post, with the changes spread last. A postInfo in changes replaces the default one
 * entirely.
 */
const notice = (changes: Partial<PostNotice>): PostNotice => ({
  ...author,
  messageId: 1,
  createTimeStr: '04.07 10:24',
  atFriendList: [],
  isDelete: false,
  postInfo: {
    postId: 1,
    postStatus: 1,
    fileType: 0,
    fileUrl: picture('outdoor', 3),
    userAvatarUrl: picture('avatar', 1),
    userNick: '林小满',
    postContent: LONG_TEXT,
    isLiked: false,
    likedNum: 0,
  },
  ...changes,
});
/**
 * The order counts: the page sets Reply on the first two entries only. The last two copy the
 * default postInfo before changing it, because passing postStatus alone would drop the other
 * fields. The assertion is there because the type allows postInfo to be absent, though notice({})
 * always sets it.
 */
const notices = [
  notice({
    commentContent: '拍得真好，下次叫上我！',
    atFriendList: [{ userId: 11, userNick: '小明' }],
    parentCommentInfo: { userNick: LONG_NAME, commentContent: LONG_TEXT },
  }),
  notice({ commentContent: LONG_TEXT }),
  notice({ postInfo: { ...notice({}).postInfo!, postStatus: 2 }, commentContent: '太美了' }),
  notice({ postInfo: { ...notice({}).postInfo!, postContent: '', fileType: 1 } }),
];
/**
 * Reuses the sample activity and adds the meeting place, which the activity in longPost doesn't
 * have.
 */
const answer: AnswerNotice = {
  ...author,
  createTimeStr: '昨天 18:02',
  answerType: 2,
  answerContent: '可以带小狗，记得牵绳。',
  atFriendList: [],
  questionInfo: { questionContent: '请问可以带宠物一起参加吗？我家小狗很乖，不会乱跑乱叫的' },
  activityInfo: { ...activity, activityMeetLocation: '塘朗山郊野公园龙珠门' },
  isMultiple: false,
  communityId: 1,
};

const Title = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
);

/**
 * Lets mentions be inserted from outside the input, through its ref handle instead of props.
 */
function MentionField() {
  const input = useRef<HighLightInputHandle>(null);
  const mention = () => {
    // Adds two mentions of different types in one call. Each content ends in a space, which
    // separates it from whatever follows.
    input.current?.addMentions([
      { id: 1, content: '@小明 ', type: MENTION_TYPE.A },
      { id: 2, content: '#徒步日记 ', type: MENTION_TYPE.T },
    ]);
  };
  return (
    <View style={styles.sides}>
      <HighLightInputBox ref={input} />
      <Button title="提到" onPress={mention} />
    </View>
  );
}

/** The cards of posts and notices in all their kinds, and the fields for comments. */
export default function PostStates() {
  const { toast } = useToast();
  // A ref and not state, because the text is needed only on confirming; typing then doesn't render
  // all the cards again.
  const comment = useRef('');
  // Spread onto most of the cards. The second search card goes without, which shows a card that
  // has no callbacks.
  const actions = {
    toDynamic: () => toast('动态'),
    toActivity: () => toast('活动'),
    toCommunity: () => toast('圈子'),
    onShare: () => toast('分享'),
    onLike: () => toast('点赞'),
    onUnbind: () => toast('解绑'),
    onDelete: () => toast('删除'),
    deleteDynamicHandle: () => toast('更多'),
  };
  // The picker may give no place or one without a name; both end in the fallback text.
  const pick = async () => toast((await placeMap.open())?.name || '没有选择');

  return (
    <View style={styles.page}>
      <Header title="动态卡片" />
      <ScrollView>
        <Title>3 发现</Title>
        <View style={styles.sides}>
          {posts.map((dynamic, index) => (
            <DynamicCell
              key={index}
              type={DynamicCellType.FEED}
              dynamic={dynamic}
              deleteDynamic
              {...actions}
            />
          ))}
        </View>
        <Title>1 搜索</Title>
        <View style={styles.sides}>
          <DynamicCell dynamic={longPost} searchText="太阳" {...actions} />
          <DynamicCell
            dynamic={post({
              postContent: '山里的太阳，山外的太阳',
              articleTitle: '看太阳的五个地方',
              articleContent: LONG_TEXT,
              articlePicture: picture('outdoor', 12),
            })}
            searchText="太阳"
          />
        </View>
        <Title>2 圈子</Title>
        <View style={styles.sides}>
          <DynamicCell
            type={DynamicCellType.FOUND_WITH_COMMUNITY}
            dynamic={longPost}
            searchText="塘朗山"
            {...actions}
          />
        </View>
        <Title>6 主办方</Title>
        <View style={styles.sides}>
          <DynamicCell
            type={DynamicCellType.ORGANISERS}
            dynamic={{ ...longPost, activeB: true }}
            {...actions}
          />
          <DynamicCell
            type={DynamicCellType.ORGANISERS}
            dynamic={{ ...byCommunity, activeB: true }}
            {...actions}
          />
          <ChatButtonView dynamic={longPost} />
          <ImageAllListView imgList={files(4)} />
        </View>
        <Title>4 通知</Title>
        {notices.map((dynamic, index) => (
          <DynamicCell key={index} type={DynamicCellType.NOTICE} dynamic={dynamic} Reply={index < 2} />
        ))}
        <Title>5 问大家</Title>
        <DynamicCell type={DynamicCellType.ANSWER} dynamic={answer} />
        <Button title="选择位置" onPress={() => void pick()} />
        <MentionField />
        <View style={styles.foot} />
      </ScrollView>
      <ArticleBottom
        tweetsCommentNum={3}
        tweetsCommentLikeNum={12}
        onChangeText={(next) => {
          // Has to store each change, as onConfirm receives only the users and reads the text from
          // here.
          comment.current = next;
        }}
        onConfirm={async (users) => {
          toast(`${comment.current} ${users.map(({ userNick }) => `@${userNick}`).join(' ')}`);
          // Nothing is sent, so the promise resolves to true straight away.
          return true;
        }}
      />
    </View>
  );
}

/**
 * The foot is an empty block at the end of the scrolled content, which leaves room below the last
 * field.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  title: { margin: px(15), fontSize: px(16), fontWeight: 'bold' },
  foot: { height: px(100) },
  sides: { marginHorizontal: px(15) },
});

/*
 * Shows an article over its cover, with its comments and a bar to write or like. The article
 * itself is loaded here, the totals and the like come from useArticle, and the comments from
 * useArticleComments, which is handed the function that fetches the totals. Choosing a comment to
 * answer makes it the target and focuses the bar, whose text and confirmation go back to the
 * comments hook. Scrolling drives both the header and the loading of more comments.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect, useMemo, useRef, useState } from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  ScrollView,
  StatusBar,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { Empty } from '@/components/list/Empty';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useLoadAtEnd } from '@/components/list/useLoadAtEnd';
import { Image } from '@/components/media/Image';
import { useRequest } from '@/components/overlays/useRequest';
import { HeaderReanimated } from '@/components/page/HeaderReanimated';
import { ArticleBottom, type ArticleBottomHandle, NoMoreView } from '@/components/posts/ArticleBottom';
import { useWritten } from '@/components/posts/useWritten';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareActivityArticle } from '@/components/share/shareActions';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { browserStyles } from '@/platform/browserStyles';
import { LinearGradient } from '@/platform/gradient';
import { useMouseScroll } from '@/platform/mouseScroll';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityTweetsInfo, ArticleComment } from '@/shared/api/types';
import { ArticleBody } from './article/ArticleBody';
import { articleItems, shareText } from './article/articleItems';
import { CommentCell } from './article/CommentCell';
import { useArticle } from './article/useArticle';
import { type ReplyTarget, useArticleComments } from './article/useArticleComments';

/**
 * A missing tweetsId, like missing params, becomes 0 in the page.
 */
export type Params = { tweetsId?: number };

/**
 * Runs from dark at the top to fully transparent, so the light status bar stays readable on a
 * bright cover.
 */
const shade = ['rgba(0, 0, 0, 0.4)', 'rgba(0, 0, 0, 0.3)', 'rgba(0, 0, 0, 0)'] as const;

/** An article about activities, with what its readers say. */
export default function ArticlePage({ route }: PageProps<Params>) {
  const { tweetsId = 0 } = route.params ?? {};
  const { HeaderRef, articleTotal, setArticleTotal, tweetLike, ...article } = useArticle();
  const { request } = useRequest();
  // Undefined until an article has come, and again if a load brings no reply. The body and the
  // comments are drawn only while it is set.
  const [info, setInfo] = useState<ActivityTweetsInfo>();
  const [hasFailed, setHasFailed] = useState(false);
  // The server's message when it answers but refuses. It takes the place of the retry, the writing
  // bar and the share icon.
  const [refusal, setRefusal] = useState('');
  const page = useRef<ScrollView>(null);
  const bar = useRef<ArticleBottomHandle>(null);
  const board = useRef<ShareBoardHandle>(null);
  // Given to each comment cell together with writtenId, while the hook itself holds the scroll
  // view.
  const writtenRef = useWritten(page);
  useMouseScroll(page);

  // Has a stable identity although it reads the current tweetsId, so it can be handed to the
  // comments hook without changing on each render.
  const count = useMemoizedFn(() => void article.getArticleLikeAndComment(tweetsId));
  const { comments, hasEnded, isEmpty, target, writtenId, ...actions } = useArticleComments(tweetsId, count);
  // Also serves as the retry, so it has to set both outcomes afresh: the article and the failure
  // flag.
  const load = async () => {
    // Not awaited, so the totals and the article load side by side and neither holds up the other.
    count();
    const reply = await request(async () => {
      const answer = await apiCatalogue.getActivityTweetsInfo({ tweetsId });
      // Caught inside the callback, where the server's answer and its message are at hand whatever
      // request makes of them.
      if (answer && !isOk(answer)) setRefusal(answer.msg);
      return answer;
    });
    setInfo(reply?.data);
    // No reply counts as failed, but the retry appears only if there is no refusal, since asking
    // again would hardly change that answer.
    setHasFailed(!reply);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => void load(), []);

  // An empty string stands in until the article comes, so the two memos below depend on a plain
  // string and run again only when the content changes.
  const content = info?.tweetsContent ?? '';
  const items = useMemo(() => articleItems(content), [content]);
  const shared = useMemo(() => (content ? shareText(content) : ''), [content]);
  // The hook has to run on every render, even before there is an article, hence the fallbacks.
  // They are not shared, as the header's icon opens the board only once info is set.
  const share = useShareActivityArticle({
    id: info?.tweetsId ?? 0,
    tweetsTitle: info?.tweetsTitle ?? '',
    tweetsCoverUrl: info?.tweetsCover ?? '',
    tweetsContent: shared,
  });

  // The target is set before the focus moves to the bar, and the bar's onBlur later calls
  // leaveTarget.
  const answer = useMemoizedFn((next: ReplyTarget) => {
    actions.answer(next);
    bar.current?.handleFocus();
  });
  const remove = useMemoizedFn((comment: ArticleComment) => {
    // A comment with childTweetsComment set lowers the total by one right away, say from 12 to 11.
    // The updater form starts from the latest total, so two removals in quick succession both
    // count.
    if (comment.childTweetsComment)
      setArticleTotal((total) => ({ ...total, tweetsCommentNum: total.tweetsCommentNum - 1 }));
    void actions.remove(comment);
  });
  const { watchEnd, onTouchStart } = useLoadAtEnd(actions.loadMore);
  // The scroll view takes a single onScroll, so the header and the watcher for the end share it:
  // the first needs just the offset, the second the whole event.
  const watchScroll = (event: NativeScrollEvent) => {
    HeaderRef.current?.setOffsetHeight(event.contentOffset.y);
    watchEnd(event);
  };

  // The cover and its shade come first and therefore lie behind the scrolling sheet, and the
  // header comes after it to stay on top. Each comment but the last has a dividing line: of three,
  // places 0 and 1 get one. Taps are let through while the keyboard is up, so a button in a
  // comment works at the first press, whereas dragging puts the keyboard away.
  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="light-content" />
      <Image source={{ uri: info?.tweetsCover }} resizeMode="cover" style={styles.cover} />
      <LinearGradient colors={shade} style={styles.shade} />
      <ScrollView
        ref={page}
        // Else a browser follows the list to its end as it grows again below a new comment.
        style={browserStyles.keepsItsPlace}
        bounces={false}
        scrollEventThrottle={16}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onTouchMove={Keyboard.dismiss}
        onScroll={({ nativeEvent }) => watchScroll(nativeEvent)}
        onTouchStart={onTouchStart}
      >
        <View style={styles.sheet}>
          <Text role="heading" style={styles.title}>
            {info?.tweetsTitle}
          </Text>
          {!!refusal && <Empty emptyText={refusal} />}
          {hasFailed && !refusal && <LoadFailed onRetry={() => void load()} />}
          {info && (
            <>
              <ArticleBody items={items} />
              <Text style={styles.total}>共{articleTotal.tweetsCommentNum}条评论</Text>
              {comments.map((comment, place) => (
                <CommentCell
                  key={comment.rowId}
                  commentInfo={comment}
                  showSplit={place < comments.length - 1}
                  writtenId={writtenId}
                  writtenRef={writtenRef}
                  onLike={actions.like}
                  onDelete={remove}
                  onComment={answer}
                />
              ))}
              {!isEmpty && <NoMoreView noMore={hasEnded} />}
            </>
          )}
        </View>
      </ScrollView>
      <HeaderReanimated
        ref={HeaderRef}
        title="活动推文"
        rightIcons={refusal ? [] : ['share']}
        rightIconHandleClick={() => info && board.current?.open()}
        targetOffsetHeight={150}
      />
      {!refusal && (
        <ArticleBottom
          ref={bar}
          commentObj={target}
          keptAs={['articleComment', tweetsId]}
          likeStatus={tweetLike}
          tweetsCommentLikeNum={articleTotal.tweetsLikeNum}
          tweetsCommentNum={articleTotal.tweetsCommentNum}
          onChangeText={actions.type}
          onConfirm={actions.send}
          onLike={() => void article.handleLikeArticle(tweetsId)}
          onBlur={actions.leaveTarget}
        />
      )}
      <ShareBoard ref={board} {...share} />
    </View>
  );
}

/**
 * The sheet starts at 177 and the cover ends at 187, so the sheet's rounded corners lie over the
 * picture and not over bare ground. Moving one means moving the other.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  cover: { position: 'absolute', top: 0, left: 0, right: 0, height: px(187), borderRadius: 0 },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: px(87), pointerEvents: 'none' },
  sheet: {
    marginTop: px(177),
    paddingTop: px(20),
    paddingBottom: px(89),
    borderTopLeftRadius: px(12),
    borderTopRightRadius: px(12),
    backgroundColor: colors.ground,
  },
  title: {
    marginBottom: px(15),
    marginHorizontal: px(20),
    fontSize: px(20),
    lineHeight: px(30),
    fontWeight: 'bold',
    color: colors.text,
  },
  total: { ...textStyles.strong, marginTop: px(20), marginHorizontal: px(20) },
});

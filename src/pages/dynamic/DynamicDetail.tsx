import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Empty } from '@/components/list/Empty';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useLoadAtEnd } from '@/components/list/useLoadAtEnd';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { ArticleBottom, type ArticleBottomHandle } from '@/components/posts/ArticleBottom';
import * as postLists from '@/components/posts/useDynamic';
import { useWritten } from '@/components/posts/useWritten';
import { PostShareBoard } from '@/components/share/PostShareBoard';
import type { ShareBoardHandle } from '@/components/share/ShareBoard';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { browserStyles } from '@/platform/browserStyles';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { type DynamicInfo, PostAuthor } from '@/shared/api/types';
import { CommentItem, type ReplyTarget } from './detail/comments';
import { DynamicContent, ImageView } from './detail/PostBody';
import { PostHeader } from './detail/PostHeader';
import { useComments } from './detail/useComments';

export interface Params {
  /** The post as the opener holds it, drawn at once. */
  dynamicInfo?: DynamicInfo;
  /** Loads the post. */
  postId?: number;
  /** What is done here is told to the opener, or else to all open lists of posts. */
  onLikeGoback?: (likeStatus: boolean) => void;
  onCommentGoback?: () => void;
}

/** One post in full, with its comments. */
export default function DynamicDetail({ route, navigation }: PageProps<Params>) {
  const { postId: givenId, dynamicInfo } = route.params;
  const postId = givenId ?? dynamicInfo?.postId ?? 0;
  const {
    onLikeGoback = (isLiked) => postLists.onLikeGoback({ postId }, isLiked),
    onCommentGoback = () => postLists.onCommentGoback({ postId }),
  } = route.params;
  const { top } = useSafeAreaInsets();
  const selfId = useAtomValue(globalAtoms.UserId);
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const [post, setPost] = useState(dynamicInfo);
  // A page above this one can show the same post.
  postLists.usePostChanges<DynamicInfo>((update) =>
    setPost((known) => known && (update([known])[0] ?? known)),
  );
  const bar = useRef<ArticleBottomHandle>(null);
  const share = useRef<ShareBoardHandle>(null);
  const comments = useComments(postId, onCommentGoback);
  const body = useRef<ScrollView>(null);
  const writtenRef = useWritten(body);
  const { target, setTarget } = comments;

  const [refusal, setRefusal] = useState('');
  const [hasFailed, setHasFailed] = useState(false);
  const load = useMemoizedFn(async () => {
    setHasFailed(false);
    const reply = await apiCatalogue.getPostById({ postId });
    if (isOk(reply)) setPost(reply.data);
    else if (reply) setRefusal(reasonOf(reply));
    else setHasFailed(true);
  });
  useEffect(() => {
    if (givenId) void load();
  }, [givenId, load]);
  const retry = () => {
    void load();
    if (comments.firstPage === 'failed') void comments.loadMore();
  };

  const answer = useMemoizedFn((next: ReplyTarget) => {
    setTarget(next);
    bar.current?.handleFocus();
  });
  const like = async () => {
    if (!post) return;
    const likeStatus = !post.isLiked;
    const call = () => postLists.sendLike(postId, likeStatus);
    const onSuccess = () => onLikeGoback(likeStatus);
    if (!(await request(call, { withoutOverlay: true, onSuccess }))) return;
    setPost((known) => known && postLists.withLike(likeStatus)(known));
    eventBus.emit('UpdateDynamicEvent');
  };
  const remove = () =>
    dialogShow({
      title: '确定删除这条动态么？',
      decText: '',
      overlayClose: false,
      comfirm: async () => {
        dialogHide();
        if (!(await request(() => apiCatalogue.delPost({ postId })))) return;
        postLists.onDeleteGoback({ postId });
        eventBus.emit('RefreshList');
        eventBus.emit('UpdateDynamicEvent');
        navigation.goBack();
      },
    });

  const postHeight = useRef(0);
  const [isAmongComments, setIsAmongComments] = useState(false);
  const { watchEnd, onTouchStart } = useLoadAtEnd(comments.loadMore);
  const watchScroll = (event: NativeScrollEvent) => {
    const { contentOffset, layoutMeasurement } = event;
    setIsAmongComments(
      contentOffset.y > 0 && contentOffset.y + layoutMeasurement.height / 2 > postHeight.current,
    );
    watchEnd(event);
  };
  const hasComments = comments.comments.length > 0;
  const isOwn = post?.releaseType === PostAuthor.USER && post.userId === selfId;

  return (
    <View style={[styles.page, !!post && { paddingTop: top }]}>
      {!post && <Header title="" />}
      {!post && !!refusal && <Empty emptyText={refusal} />}
      {!post && hasFailed && <LoadFailed onRetry={retry} style={styles.failed} />}
      {post && (
        <>
          <PostHeader dynamicInfo={post} onShareDynamic={() => share.current?.open()} />
          <ScrollView
            ref={body}
            scrollEventThrottle={16}
            // What others write moves nothing that is being read: the post, or the comments below it.
            maintainVisibleContentPosition={{ minIndexForVisible: Number(isAmongComments) }}
            contentContainerStyle={styles.body}
            keyboardShouldPersistTaps="handled"
            onScroll={({ nativeEvent }) => watchScroll(nativeEvent)}
            onTouchStart={onTouchStart}
          >
            <View
              style={isAmongComments && browserStyles.keepsItsPlace}
              onLayout={({ nativeEvent }) => {
                postHeight.current = nativeEvent.layout.height;
              }}
            >
              <ImageView dynamicInfo={post} />
              <DynamicContent dynamicInfo={post} onDelete={isOwn ? remove : undefined} />
              <View style={styles.commentsHead}>
                {hasComments && <Text style={styles.total}>共{comments.total}条评论</Text>}
                {!hasComments && comments.firstPage === 'loaded' && (
                  <Text style={styles.none}>暂无评论，快来抢沙发～</Text>
                )}
                {!hasComments && comments.firstPage === 'failed' && (
                  <LoadFailed onRetry={() => void comments.loadMore()} />
                )}
              </View>
            </View>
            {comments.comments.map((comment) => (
              <CommentItem
                key={comment.rowId}
                ref={(item) => comments.holdItem(comment.rowId, item)}
                commentInfo={comment}
                onRepeat={answer}
                writtenId={comments.writtenId}
                writtenRef={writtenRef}
              />
            ))}
          </ScrollView>
          <ArticleBottom
            ref={bar}
            tweetsCommentNum={comments.total}
            tweetsCommentLikeNum={comments.firstPage === 'loaded' ? post.likedNum : 0}
            likeStatus={post.isLiked}
            commentObj={target}
            keptAs={['postComment', postId]}
            onChangeText={comments.type}
            onConfirm={comments.send}
            onLike={() => void like()}
            onBlur={(isEmpty) => isEmpty && setTarget(undefined)}
            onRestore={(kept) => setTarget(kept as ReplyTarget | undefined)}
          />
        </>
      )}
      <PostShareBoard ref={share} post={post} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  failed: { flex: 1 },
  body: { paddingBottom: px(90) },
  commentsHead: {
    marginTop: px(14),
    paddingTop: px(14),
    paddingHorizontal: px(15),
    borderTopWidth: px(8),
    borderColor: colors.lineSoft,
  },
  total: textStyles.strong,
  none: { ...textStyles.hint, paddingVertical: px(30), textAlign: 'center' },
});

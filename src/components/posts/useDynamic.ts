import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import { ReportType } from '@/components/share/reportTypes';
import type { ShareBoardHandle } from '@/components/share/ShareBoard';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useChat } from '@/hooks/useChat';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { inOrder, isUnderway } from '@/services/inOrder';
import { storageService } from '@/services/storage/storageService';
import { type DynamicInfo, FriendRelation, PostAuthor } from '@/shared/api/types';

type Post = Pick<DynamicInfo, 'postId' | 'isLiked' | 'likedNum'> & Partial<DynamicInfo>;
/** A list holds posts, or entries that hold one each. */
type Entry = { postId?: number; postInfo?: { postId: number } };
type Change = <Found extends { postId?: number }>(post: Found) => Found;
type Update = <Row extends Entry>(list: Row[]) => Row[];

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Changes every list of posts that is open, so that all of them tell the same of a post. */
    updatePostLists: Update;
  }
}

/** Changes a post wherever a list holds it. */
const change = (postId: number, how: Change) =>
  eventBus.emit('updatePostLists', (list) => {
    const next = list.map((entry) => {
      if (entry.postId === postId) return how(entry);
      return entry.postInfo?.postId === postId ? { ...entry, postInfo: how(entry.postInfo) } : entry;
    });
    // A list that shows nothing new needn't be drawn again.
    return next.some((entry, i) => entry !== list[i]) ? next : list;
  });

/** A second tap before the first one shows must not count twice. */
export const withLike =
  (isLiked: boolean): Change =>
  (post) => {
    const { isLiked: wasLiked = false, likedNum = 0 } = post as Partial<Post>;
    return wasLiked === isLiked ? post : { ...post, isLiked, likedNum: likedNum + (isLiked ? 1 : -1) };
  };

const withComment: Change = (post) => ({
  ...post,
  commentNum: ((post as Partial<DynamicInfo>).commentNum ?? 0) + 1,
});

type Counts = Pick<DynamicInfo, 'likedNum' | 'commentNum'>;
const withCounts =
  (counts: Partial<Counts>): Change =>
  (post) => {
    const known = post as Partial<Counts>;
    const { likedNum = known.likedNum, commentNum = known.commentNum } = counts;
    if (known.likedNum === likedNum && known.commentNum === commentNum) return post;
    return { ...post, likedNum, commentNum };
  };

const likeOf = (postId: number) => `like of post ${postId}`;
/** Of two quick taps the second is the user's last word, whichever call would be the faster. */
export const sendLike = (postId: number, likeStatus: boolean) =>
  inOrder(likeOf(postId), () => apiCatalogue.dynamicLike({ postId, likeStatus }));

/** What a post's own page tells the lists; the server knows it already. */
export const onLikeGoback = ({ postId }: Pick<Post, 'postId'>, isLiked: boolean) =>
  change(postId, withLike(isLiked));
export const onCommentGoback = ({ postId }: Pick<Post, 'postId'>) => change(postId, withComment);
/** Others have liked and commented, too, since the lists were loaded. */
export const onCountsGoback = ({ postId }: Pick<Post, 'postId'>, { likedNum, commentNum }: Counts) =>
  // A like on its way is shown, but perhaps not counted yet.
  change(postId, withCounts(isUnderway(likeOf(postId)) ? { commentNum } : { likedNum, commentNum }));
export const onDeleteGoback = ({ postId }: Pick<Post, 'postId'>) =>
  eventBus.emit('updatePostLists', (list) => list.filter((entry) => entry.postId !== postId));

/** Lets a list follow what becomes of its posts on any page. */
export function usePostChanges<Row extends Entry>(setData: (update: (list: Row[]) => Row[]) => void) {
  useAppEvent('updatePostLists', setData);
}

/**
 * What can be done with the posts of a list. The list changes at once; a refusal is told, and changes nothing back.
 * `setData` is the setter of the page's list.
 */
export function useDynamic<Row extends Entry>(setData: (update: (list: Row[]) => Row[]) => void) {
  const navigation = useNavigation();
  const { toast, toastError } = useToast();
  const { jumpToChatCToC, jumpToChatCToB } = useChat();
  const [shareTarget, setShareTarget] = useState<DynamicInfo>();
  const ShareBoardRef = useRef<ShareBoardHandle>(null);

  usePostChanges(setData);

  const dynamicAction = useMemoizedFn(async ({ postId }: Pick<Post, 'postId'>, isOwner: boolean) => {
    if (!isOwner) return navigation.navigate('Report', { type: ReportType.dynamic, id: postId });
    onDeleteGoback({ postId });
    const reply = await apiCatalogue.delPost({ postId });
    if (isOk(reply)) toast('删除成功');
    else toastError(reasonOf(reply));
  });

  const onLike = useMemoizedFn(async ({ postId, isLiked }: Post) => {
    change(postId, withLike(!isLiked));
    const reply = await sendLike(postId, !isLiked);
    if (!isOk(reply)) toastError(reasonOf(reply));
  });

  const onShare = useMemoizedFn((post: DynamicInfo) => {
    setShareTarget(post);
    ShareBoardRef.current?.open();
  });

  const chatWithAuthor = async (post: DynamicInfo) => {
    const reply = await apiCatalogue.refUserFriend({ userId: post.userId });
    const strangerMessage = reply?.data === FriendRelation.FRIEND ? 0 : 1;
    jumpToChatCToC({ ...post, verified: false, strangerMessage });
  };
  const onChat = useMemoizedFn(async (post: DynamicInfo) => {
    const { postCommunityInfo: community, releaseType } = post;
    if (releaseType === PostAuthor.USER) await chatWithAuthor(post);
    if (releaseType !== PostAuthor.COMMUNITY || !community) return;
    jumpToChatCToB(storageService.userInfo, {
      ...community,
      officalCommunityFlag: !!community.officalCommunityFlag,
    });
  });

  return {
    dynamicAction,
    onLike,
    /** For lists whose entries hold the post. */
    onLikeMe: onLike,
    onLikeGoback,
    onCommentGoback,
    onShare,
    ShareBoardRef,
    /** The post that the share board is about. */
    shareTarget,
    onChat,
  };
}

import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import type { ShareBoardHandle } from '@/components/share/ShareBoard';
import { useToast } from '@/fe-design/toast/useToast';
import { useChat } from '@/hooks/useChat';
import { apiCatalogue, isOk } from '@/services/api';
import { type DynamicInfo, FriendRelation } from '@/services/api/types';
import { storageService } from '@/services/storage/storageService';

type Post = Pick<DynamicInfo, 'postId' | 'isLiked' | 'likedNum'> & Partial<DynamicInfo>;
/** A list holds posts, or entries that hold one each. */
type Entry = { postId?: number; postInfo?: { postId: number } };
type Change = <Found extends { postId?: number }>(post: Found) => Found;

const REPORT_POST = 1;

/** Changes a post wherever a list holds it. */
const changed = <Row extends Entry>(list: Row[], postId: number, change: Change): Row[] =>
  list.map((entry) => {
    if (entry.postId === postId) return change(entry);
    return entry.postInfo?.postId === postId ? { ...entry, postInfo: change(entry.postInfo) } : entry;
  });

/** A second tap before the first one shows must not count twice. */
const withLike =
  (isLiked: boolean): Change =>
  (post) => {
    const { isLiked: wasLiked = false, likedNum = 0 } = post as Partial<Post>;
    return wasLiked === isLiked ? post : { ...post, isLiked, likedNum: likedNum + (isLiked ? 1 : -1) };
  };

const withComment: Change = (post) => ({
  ...post,
  commentNum: ((post as Partial<DynamicInfo>).commentNum ?? 0) + 1,
});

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

  const change = (postId: number, how: Change) => setData((list) => changed(list, postId, how));

  const dynamicAction = useMemoizedFn(async ({ postId }: Pick<Post, 'postId'>, isOwner: boolean) => {
    if (!isOwner) return navigation.navigate('Report', { type: REPORT_POST, id: postId });
    setData((list) => list.filter((entry) => entry.postId !== postId));
    const reply = await apiCatalogue.delPost({ postId });
    if (isOk(reply)) toast('删除成功');
    else if (reply) toastError(reply.msg);
  });

  const onLike = useMemoizedFn(async ({ postId, isLiked }: Post) => {
    change(postId, withLike(!isLiked));
    const reply = await apiCatalogue.dynamicLike({ postId, likeStatus: !isLiked });
    if (reply && !isOk(reply)) toastError(reply.msg);
  });

  /** The post's page has told the server already. */
  const onLikeGoback = useMemoizedFn(({ postId }: Pick<Post, 'postId'>, isLiked: boolean) =>
    change(postId, withLike(isLiked)),
  );
  const onCommentGoback = useMemoizedFn(({ postId }: Pick<Post, 'postId'>) => change(postId, withComment));

  const onShare = useMemoizedFn((post: DynamicInfo) => {
    setShareTarget(post);
    ShareBoardRef.current?.open();
  });

  const chatWithAuthor = async ({ userId, userNick, userAvatarUrl, userSex, extUserInfo }: DynamicInfo) => {
    const reply = await apiCatalogue.refUserFriend({ userId });
    jumpToChatCToC({
      userId,
      userNick,
      userAvatarUrl,
      userSex,
      verified: false,
      strangerMessage: reply?.data === FriendRelation.FRIEND ? 0 : 1,
      extUserInfo,
    });
  };
  const onChat = useMemoizedFn(async (post: DynamicInfo) => {
    const { postCommunityInfo: community, releaseType } = post;
    const self = storageService.userInfo;
    if (releaseType === 0) await chatWithAuthor(post);
    if (releaseType !== 1 || !community) return;
    const {
      userNick = '',
      userAvatarUrl = '',
      userSex = '',
      verified = false,
      extUserInfo = '',
    } = self ?? {};
    jumpToChatCToB(
      {
        userId: storageService.userId,
        userNick,
        userAvatarUrl,
        userSex,
        verified,
        extUserInfo,
        strangerMessage: 0,
      },
      { ...community, officalCommunityFlag: !!community.officalCommunityFlag },
    );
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

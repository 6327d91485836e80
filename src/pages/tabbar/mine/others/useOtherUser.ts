import { useMemoizedFn } from 'ahooks';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import { apiCatalogue } from '@/services/api';
import { FriendRelation, type OtherUserInfo } from '@/shared/api/types';

/** Another user as the signed-in one sees them, and what there can be between the two. */
export function useOtherUser(userId: number) {
  const { data: user, hasFailed, load, replace } = useRecord(() => apiCatalogue.getOtherUserInfo({ userId }));
  const { toast } = useToast();
  const { request } = useRequest();
  const { dialogShow, dialogHide } = useDialog();

  const change = useMemoizedFn((fields: Partial<OtherUserInfo>) => user && replace({ ...user, ...fields }));

  const addFriend = async () => {
    if (await request(() => apiCatalogue.addFriend({ userId }), { say: toast })) {
      toast('已发送好友申请');
      change({ addFriendState: FriendRelation.APPLYING });
    }
    // Who had asked first is a friend now.
    void load();
  };

  const unfollow = async () => {
    const call = () => apiCatalogue.followOrUnfollowUser({ followedUserId: userId, status: false });
    if (!(await request(call, { say: toast }))) return;
    toast('取关成功');
    change({ isFollowed: false });
    void load();
    dialogHide();
  };
  const endFriendship = async (wasFollowed: boolean) => {
    const call = () => apiCatalogue.delFriend({ userId, followedFlag: true });
    if (!(await request(call, { say: toast }))) return;
    toast('删除成功');
    void load();
    dialogHide();
    if (wasFollowed)
      dialogShow({
        title: '是否不再关注ta的动态?',
        overlayClose: false,
        comfirm: () => void unfollow(),
      });
  };
  const askToEndFriendship = () => {
    const wasFollowed = !!user?.isFollowed;
    dialogShow({
      title: '是否确认删除好友?',
      overlayClose: false,
      comfirm: () => void endFriendship(wasFollowed),
    });
  };

  return { user, hasFailed, load, change, addFriend, askToEndFriendship };
}

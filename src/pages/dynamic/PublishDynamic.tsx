import { useSetAtom } from 'jotai';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { globalAtoms, STATUS } from '@/services/atoms';
import { eventBus } from '@/services/eventBus';
import { ExtraInfoType, type LinkedCommunity } from './editor/editorState';
import { PostEditor } from './editor/PostEditor';

export type Params =
  | {
      /** Returns to the opener; otherwise the list of recommended posts follows. */
      isGoback?: boolean;
      /** Hears of a post that needed no review. */
      updatePostNum?: () => void;
      /** Linked from the start. */
      unionCommunity?: LinkedCommunity | null;
    }
  | undefined;

const linkPages = [
  { label: '关联圈子', page: 'CommunitySearch' },
  { label: '关联活动', page: 'ActivitySearch' },
] as const;

/** Writes a post in the user's own name. */
export default function PublishDynamic({ route, navigation }: PageProps<Params>) {
  const { isGoback = false, updatePostNum, unionCommunity } = route.params ?? {};
  const setReview = useSetAtom(globalAtoms.dynamicReviewAtom);
  const { toastSuccess } = useToast();
  return (
    <PostEditor
      mentionPage="FriendSearch"
      linkPages={linkPages}
      firstExtra={unionCommunity ? { dataType: ExtraInfoType.Community, data: unionCommunity } : undefined}
      onPublished={(postId, hasMedia) => {
        if (isGoback) navigation.goBack();
        else navigation.navigate('Find', { screen: 'Recommend' });
        if (hasMedia) return setReview({ inReview: true, result: STATUS.IN_REVIEW, postId });
        eventBus.emit('RefreshList');
        updatePostNum?.();
        toastSuccess('发布成功');
      }}
    />
  );
}

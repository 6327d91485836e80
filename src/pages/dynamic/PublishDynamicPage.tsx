import { useAtomValue, useSetAtom } from 'jotai';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { globalAtoms, STATUS } from '@/services/atoms';
import { PostAuthor } from '@/shared/api/types';
import { PostEditor } from './editor/PostEditor';

export type Params = undefined;

const linkPages = [{ label: '关联活动', page: 'AssociatedActivities' }] as const;

/** Writes a post in the community's name. */
export default function PublishDynamicPage({ navigation }: PageProps<Params>) {
  const community = useAtomValue(globalAtoms.CommunityToB);
  const setReview = useSetAtom(globalAtoms.dynamicReviewAtomB);
  const { toastSuccess } = useToast();
  return (
    <PostEditor
      mentionPage="AiteFriends"
      linkPages={linkPages}
      extraBody={{ communityId: community?.communityId ?? null, releaseType: PostAuthor.COMMUNITY }}
      onPublished={(postId, hasMedia) => {
        navigation.goBack();
        if (hasMedia) setReview({ inReview: true, result: STATUS.IN_REVIEW, postId });
        else toastSuccess('发布成功');
      }}
    />
  );
}

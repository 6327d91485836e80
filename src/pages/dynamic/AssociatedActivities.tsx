import { useAtomValue } from 'jotai';
import { globalAtoms } from '@/services/atoms';
import { ActivityLinkPicker } from './ActivityLinkPicker';

export type Params = undefined;

/** Links one of the community's activities to its post. */
export default function AssociatedActivities() {
  const community = useAtomValue(globalAtoms.CommunityToB);
  return (
    <ActivityLinkPicker
      placeholder="搜索活动"
      communityId={community?.communityId}
      notFound="竟然啥也搜不到"
      nothingYet="暂无关联活动"
    />
  );
}

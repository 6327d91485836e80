import { useAtomValue } from 'jotai';
import type { AtUser } from '@/components/cells/AtUserItem';
import { MentionPicker } from '@/components/form/MentionPicker';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useTyped } from '@/hooks/useTyped';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import { globalAtoms } from '@/services/atoms';

export type Params = { atUser?: AtUser[] } | undefined;

/** Lets a community's staff choose the members whom a post mentions. */
export default function AiteFriends({ route }: PageProps<Params>) {
  const community = useAtomValue(globalAtoms.CommunityToB);
  const [keyword, search] = useTyped();
  const members = useRefreshService({
    service: async (request) => {
      const reply = await apiCatalogue.getPostMemberList(request);
      // What a member of the staff calls somebody is nothing for the community's post.
      if (isOk(reply)) for (const user of reply.data) user.remarkName = '';
      return reply;
    },
    optionsFn: () => ({ communityId: community?.communityId, keyword, size: 10 }),
    rowKey: ({ userId }) => userId,
    restartOn: keyword,
  });
  return (
    <MentionPicker
      atUser={route.params?.atUser}
      people={members}
      searchText={keyword}
      onSearch={search}
      emptyTexts={['竟然啥也搜不到', '暂无动态']}
      emptyIcon="$img_blank_empty"
    />
  );
}

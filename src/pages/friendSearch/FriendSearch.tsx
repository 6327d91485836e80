import type { AtUser } from '@/components/cells/AtUserItem';
import { MentionPicker } from '@/components/form/MentionPicker';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useTyped } from '@/hooks/useTyped';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { atUser?: AtUser[] } | undefined;

/** Lets the user choose the friends whom a comment or a post mentions. */
export default function FriendSearch({ route }: PageProps<Params>) {
  const [name, search] = useTyped();
  const friends = useRefreshService({
    service: apiCatalogue.getUserPostAtFriendsList,
    // The number differs with each request, so that no cache answers it.
    optionsFn: () => ({ name, size: 15, a: Math.random() * 100 }),
    rowKey: ({ userId }) => userId,
    restartOn: name,
  });
  return (
    <MentionPicker
      allowsNobody
      atUser={route.params?.atUser}
      people={friends}
      searchText={name}
      onSearch={search}
      emptyTexts={['暂时搜索不到相关结果哦~', '还没有朋友']}
    />
  );
}

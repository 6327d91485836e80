import type { AtUser } from '@/components/cells/AtUserItem';
import { MentionPicker } from '@/components/form/MentionPicker';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { atUser?: AtUser[] } | undefined;

/** Lets the user choose the friends whom a comment or a post mentions. */
export default function FriendSearch({ route }: PageProps<Params>) {
  return (
    <MentionPicker
      allowsNobody
      atUser={route.params?.atUser}
      // The number differs with each request, so that no cache answers it.
      load={({ text, ...page }) =>
        apiCatalogue.getUserPostAtFriendsList({ ...page, name: text, a: Math.random() * 100 })
      }
      emptyTexts={['暂时搜索不到相关结果哦~', '还没有朋友']}
    />
  );
}

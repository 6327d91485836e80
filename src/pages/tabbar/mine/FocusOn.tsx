import { Empty } from '@/components/list/Empty';
import type { PageProps } from '@/navigation/types';
import { FollowedCommunities } from '@/pages/community/FollowedCommunities';
import { apiCatalogue } from '@/services/api';
import { storageService } from '@/services/storage/storageService';

export type Params = { otherUserId: number };

/** The communities that somebody follows, opened from their profile. */
export default function FocusOn({ route }: PageProps<Params>) {
  const { otherUserId } = route.params;
  return (
    <FollowedCommunities
      service={({ keyword, ...page }) =>
        keyword
          ? apiCatalogue.getFollowedCommunityListByKeyword({ keyword, otherUserId, ...page })
          : apiCatalogue.getFollowedCommunityList({ keyword: '', otherUserId, ...page })
      }
      isOwn={otherUserId === storageService.userId}
      nothingFound={<Empty />}
    />
  );
}

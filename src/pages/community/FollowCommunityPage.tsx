import { apiCatalogue } from '@/services/api';
import { FollowedCommunities } from './FollowedCommunities';

export type Params = undefined;

const SEARCH_REST_MS = 1000;

/** The communities that the signed-in user follows, with what is new in them. */
export default function FollowCommunityPage() {
  return <FollowedCommunities service={apiCatalogue.followedCommunityList} searchRestMs={SEARCH_REST_MS} />;
}

import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { RatingList } from './ratings/RatingList';
import { CommentListParms } from './ratings/RatingSummary';

export type Params = { communityId: number };

/** All ratings of a community. */
export default function CommentList({ route }: PageProps<Params>) {
  const { communityId } = route.params;
  const { toastError } = useToast();
  const {
    data: summary = {},
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getCommunityCommentInfo({ communityId }), toastError);
  return (
    <Container>
      <Header title="评分详情" />
      {hasFailed ? (
        <RecordState hasFailed load={load} />
      ) : (
        <CommentListParms value={summary}>
          <RatingList communityId={communityId} />
        </CommentListParms>
      )}
    </Container>
  );
}

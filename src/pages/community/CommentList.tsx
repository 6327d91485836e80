import { useEffect, useState } from 'react';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import type { CommunityRatingSummary } from '@/services/api/types';
import { RatingList } from './ratings/RatingList';
import { CommentListParms } from './ratings/RatingSummary';

export type Params = { communityId: number };

/** All ratings of a community. */
export default function CommentList({ route }: PageProps<Params>) {
  const { communityId } = route.params;
  const { toastError } = useToast();
  const [summary, setSummary] = useState<Partial<CommunityRatingSummary>>({});
  useEffect(() => {
    let isOpen = true;
    void apiCatalogue.getCommunityCommentInfo({ communityId }).then((reply) => {
      if (!isOpen) return;
      if (isOk(reply)) setSummary(reply.data);
      else if (reply) toastError(reply.msg);
    });
    return () => {
      isOpen = false;
    };
  }, [communityId, toastError]);
  return (
    <Container>
      <Header title="评分详情" />
      <CommentListParms value={summary}>
        <RatingList communityId={communityId} />
      </CommentListParms>
    </Container>
  );
}

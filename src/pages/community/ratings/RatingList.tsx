/*
 * Lists the ratings of a community page by page, with the summary as the first row. Each page gets
 * its row heights before `useRefreshService` receives it, and the header is then put in front of
 * the collected ratings.
 */
import { useMemo } from 'react';
import { Comment } from '@/components/cells/Comment';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { type MeasuredRow, withHeights } from '@/components/posts/useLayoutService';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import { type CommunityRating, SUCCESS } from '@/shared/api/types';
import { RatingSummary } from './RatingSummary';
import { useLayoutCommentService } from './useLayoutCommentService';

type Row = MeasuredRow<CommunityRating>;

const PAGE_SIZE = 10;
/**
 * One constant object, so the header row stays identical from render to render.
 */
const header = { type: ViewTypes.HEADER } as const;

/** What people wrote about a community's activities, below the summary. */
export function RatingList({ communityId }: { communityId: number }) {
  const { getCellHeight } = useLayoutCommentService();
  const { data, listProps } = useRefreshService({
    // Gives nothing when the reply or its `data` is missing. Otherwise a new reply is built, which
    // carries only the success code and the measured rows.
    service: async (request) => {
      const reply = await apiCatalogue.getCommunityCommentList(request);
      return reply?.data && { errorCode: SUCCESS, data: await withHeights(reply.data, getCellHeight) };
    },
    optionsFn: () => ({ size: PAGE_SIZE, communityId }),
  });
  // Three ratings make four rows, and none still makes one. In the list, `data={rows}` must follow
  // the spread of `listProps`, or rows without the header could replace it.
  const rows = useMemo(() => [header, ...data], [data]);
  return (
    <RecyclerFlatList<Row | typeof header>
      {...listProps}
      data={rows}
      headerHeight={px(123)}
      itemHeight={500}
      forceNonDeterministicRendering
      scrollViewProps={{ bounces: false }}
      renderHeader={() => <RatingSummary />}
      renderItem={({ item }) => <Comment item={item as unknown as Row} />}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无评价" />}
    />
  );
}

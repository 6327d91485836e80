/*
 * Shows a list of answers, each in a DynamicCell that leads to the activity it belongs to.
 * `useNotices` is given the request and a height estimate, and returns the props that drive the
 * list; the page itself keeps no state.
 */
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { DynamicCell, DynamicCellType } from '@/components/posts/DynamicCell';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { useNotices } from './notices/useNotices';

export type Params = undefined;

/** The answers to what the user has asked about activities. */
export default function AskEveryoneNotice({ navigation }: PageProps<Params>) {
  // Estimates a row's height before it is laid out. With `forceNonDeterministicRendering` the list
  // goes by the measured height afterwards, so the estimate need only come near.
  const { getCommentLikeHeigth } = useLayoutService();
  const { listProps } = useNotices({
    load: apiCatalogue.getAnswerNotifyByUser,
    estimate: getCommentLikeHeigth,
    optionsFn: () => ({ size: 5 }),
  });

  // `renderItem` takes three fields out of the item for the navigation and puts them back into
  // `dynamic`, so the cell still receives the whole item.
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="问大家" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(300)}
        forceNonDeterministicRendering
        scrollViewProps={{ bounces: false }}
        renderItem={({ item: { activityInfo, isMultiple, communityId, ...answer } }) => (
          <DynamicCell
            type={DynamicCellType.ANSWER}
            dynamic={{ ...answer, activityInfo, isMultiple, communityId }}
            toDynamic={() =>
              navigation.navigate('ActivityHome', {
                activityId: activityInfo.activityId,
                isMultiple,
                communityId,
              })
            }
          />
        )}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无数据" />}
      />
    </Container>
  );
}

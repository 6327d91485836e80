/*
 * Lists the activities a user can review or has reviewed, and opens the detail page for either. On
 * opening it calls back to the page it came from, if that page passed a callback. The detail page
 * in turn gets a callback that renews this list, so a change made there can show here on return.
 */
import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { ActivityListItem, ReplyOf } from '@/shared/api/types';

/**
 * The callback is optional, and so are the params as a whole.
 */
export type Params = { updateActivityComment?: () => void } | undefined;

/**
 * Rows asked for per page.
 */
const PAGE_SIZE = 5;

/** The activities that one took part in, to be reviewed or reviewed already. */
export default function ActivityComment({ route, navigation }: PageProps<Params>) {
  // useMemoizedFn keeps one identity over all renders, so the effect below runs when the page
  // opens and not again when the params change.
  const tellOpened = useMemoizedFn(() => route.params?.updateActivityComment?.());
  // React takes what an effect returns as its cleanup, so the callback has to return nothing.
  useEffect(tellOpened, [tellOpened]);
  const { listProps, renew } = useRefreshService<ReplyOf<'getCommentListVO'>[number], { size: number }>({
    service: apiCatalogue.getCommentListVO,
    // No field depends on the last row, so paging rests on the page number alone.
    optionsFn: () => ({ size: PAGE_SIZE }),
    rowKey: ({ commentId }) => commentId,
  });
  // Used by both the cell and the button below it, so they cannot drift apart. The renewal's
  // promise is dropped, as the detail page has no use for it.
  const open = (commentId: number) =>
    navigation.navigate('CommentDetail', { commentId, updateList: () => void renew() });
  // A falsy commentStatus marks a review still due: the button then says 评价 in the brand colour,
  // otherwise 查看 in the plain style. The spoken label adds the activity's name, since the buttons
  // would otherwise sound alike from row to row. The cast to ActivityListItem silences the
  // compiler, so a field that the cell needs and the row lacks goes unreported.
  return (
    <Container>
      <Header title="活动评价" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(195)}
        scrollViewProps={{ bounces: false }}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无评价" />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ActivityCell
              type={ActivityCellType.IN_ORDER}
              activityInfo={item as unknown as ActivityListItem}
              isShowComentIcon
              toActivity={() => open(item.commentId)}
            />
            <Pressable
              role="button"
              aria-label={`${item.commentStatus ? '查看' : '评价'}${item.activityName}`}
              style={styles.foot}
              onPress={() => open(item.commentId)}
            >
              <View style={[styles.pill, !item.commentStatus && styles.due]}>
                <Text style={[styles.pillText, !item.commentStatus && styles.dueText]}>
                  {item.commentStatus ? '查看' : '评价'}
                </Text>
              </View>
            </Pressable>
          </View>
        )}
      />
    </Container>
  );
}

/**
 * The row's height of 185 and its top margin of 10 make up the 195 given to the list as
 * itemHeight; change them together.
 */
const styles = StyleSheet.create({
  row: {
    height: px(185),
    marginTop: px(10),
    marginHorizontal: px(15),
    padding: px(15),
    borderRadius: px(10),
    justifyContent: 'space-between',
    backgroundColor: colors.ground,
  },
  foot: { alignItems: 'flex-end' },
  pill: {
    width: px(70),
    height: px(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: px(1),
    borderColor: colors.line,
    borderRadius: px(15),
  },
  due: { borderColor: colors.brand },
  pillText: textStyles.hint,
  dueText: { fontWeight: 'bold', color: colors.brand },
});

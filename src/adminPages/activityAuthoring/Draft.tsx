import { useMemoizedFn } from 'ahooks';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { CreateType } from '@/shared/api/types/authoring';
import { DraftCell } from './DraftCell';

export type Params = undefined;

const SECOND_TAP_MS = 600;

/** The activities that the community's organisers have begun to write. */
export default function Draft({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const { toast, toastSuccess } = useToast();
  const { request } = useRequest();
  const { listProps, setData, renew } = useRefreshService({
    service: apiCatalogue.getDraftBoxList,
    optionsFn: () => ({ communityId, size: 10 }),
    rowKey: ({ draftId }) => draftId,
  });

  const toEditDraft = useMemoizedFn((draftId: number, activityPaymentType: number) =>
    navigation.navigate('CreateActivity', {
      createType: CreateType.DRAFT,
      activityPaymentType,
      draftId,
      callback: () => void renew(),
    }),
  );
  // Nobody is asked first, and the next draft comes under the finger: a second tap must not remove that as well.
  const remove = useSinglePress(async (draftId: number) => {
    const call = () => apiCatalogue.delDraft({ draftId });
    if (!(await request(call, { say: toast, withoutOverlay: true, row: draftId }))) return;
    setData((drafts) => drafts.filter((draft) => draft.draftId !== draftId));
    toastSuccess('删除成功');
  }, SECOND_TAP_MS);

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="草稿箱" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(184)}
        scrollViewProps={{ bounces: false }}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂时还没有草稿" />}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <DraftCell draftInfo={item} toEditDraft={toEditDraft} onDelete={remove} />
          </View>
        )}
      />
    </Container>
  );
}

const styles = StyleSheet.create({ row: { paddingTop: px(15), paddingHorizontal: px(15) } });

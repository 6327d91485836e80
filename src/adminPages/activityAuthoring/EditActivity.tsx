import { useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import { ErrorCode } from '@/shared/api/types';
import { FormContent } from './edit/FormContent';
import { FormHeader } from './parts/FormHeader';
import { ActivityContext } from './record/ActivityContext';
import { nameAdded } from './record/changes';
import { openManagement } from './record/openManagement';
import { useEditedActivity } from './record/useEditedActivity';
import { useReferenceLists } from './record/useReferenceLists';
import { useSections } from './record/useSections';

export type Params = {
  /** Of any of the activity's sessions. */
  activityId?: number;
  communityId?: number;
  isCreateAgain?: boolean;
};

/** Changes a published activity, as far as it has not run yet. */
export default function EditActivity({ route, navigation }: PageProps<Params>) {
  const { activityId = 0 } = route.params;
  const { communityId } = useCurrentCommunity();
  const { activityInfo, oldActivityInfo, begin, rebase, getLatest, hasChanges, upDateActivityInfo } =
    useEditedActivity();
  const lists = useReferenceLists();
  const { ScrollViewRef, passes, ...sections } = useSections();
  const { toastSuccess, toastError } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const [hasFailed, setHasFailed] = useState(false);
  /** An answer got lost: what was sent may be saved, even if it is undone here. */
  const isUnsure = useRef(false);

  const getRecord = useCallback(
    () => apiCatalogue.getActivityParamModel({ activityId, communityId, isCreateAgain: false }),
    [activityId, communityId],
  );
  const load = useCallback(async () => {
    setHasFailed(false);
    const reply = await getRecord();
    if (isOk(reply)) return begin(reply.data);
    setHasFailed(true);
    if (!reply) return;
    // A colleague has called the activity off, and the list that led here doesn't know.
    toastError(reply.msg);
    eventBus.emit('RefreshActivityList');
    eventBus.emit('RefreshActivityCount');
    navigation.goBack();
  }, [getRecord, begin, toastError, navigation]);
  useEffect(() => void load(), [load]);

  const tellOfRebase = () =>
    dialogShow({
      title: '活动刚刚有过修改',
      decText: '可能是其他管理员保存的。已为你更新，你的修改都还在，请核对后再次保存。',
      confirmText: '我知道了',
      renderCancel: () => null,
      comfirm: dialogHide,
    });

  const submit = async () => {
    // What is still being typed belongs to it.
    Keyboard.dismiss();
    upDateActivityInfo(nameAdded);
    const record = getLatest();
    if (!record || !passes(record)) return;
    let isRebased = false;
    const save = async () => {
      const reply = await apiCatalogue.editActivity(record);
      if (!reply) isUnsure.current = true;
      if (reply?.errorCode !== ErrorCode.EDITED_MEANWHILE) return reply;
      const latest = await getRecord();
      if (!isOk(latest)) return undefined;
      rebase(latest.data);
      isRebased = true;
      return reply;
    };
    const reply = await request(save, {
      say: (reason) => (isRebased ? tellOfRebase() : toastError(reason)),
      // Also for whoever has left meanwhile, perhaps without wanting to save.
      onSuccess: () => toastSuccess('编辑成功'),
    });
    if (!reply) return;
    openManagement(navigation, reply.data.activityId, record);
  };
  const { leave } = useKeepChanges({ hasChanges: () => isUnsure.current || hasChanges(), save: submit });

  return (
    <Container backgroundColor={colors.groundPage}>
      <FormHeader title="编辑活动" close={leave} />
      {activityInfo && oldActivityInfo ? (
        <ActivityContext.Provider value={{ ...lists, ...sections, activityInfo, upDateActivityInfo }}>
          <FormScroll ref={ScrollViewRef} contentContainerStyle={styles.content}>
            <FormContent key={activityInfo.revision} oldActivityInfo={oldActivityInfo} />
          </FormScroll>
          <FootBar>
            <FootButton title="保存" onPress={() => void submit()} />
          </FootBar>
        </ActivityContext.Provider>
      ) : (
        <RecordState hasFailed={hasFailed} load={load} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({ content: { paddingVertical: px(20), gap: px(15) } });

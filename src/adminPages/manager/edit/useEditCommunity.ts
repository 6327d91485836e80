/*
 * Edits an existing community and saves only what was changed here on top of its latest state.
 * `opened` is the baseline: the form starts from it, and both the save and the question on leaving
 * compare against it. After a successful save the shared atoms are brought up to date before
 * `onSaved` is called.
 */
import { pickBy } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { type CommunityEditInfo, PermissionType } from '@/shared/api/types';
import { communityFault } from '@/shared/communityRules';
import { useCommunityForm } from './useCommunityForm';

/** Changes to a community. `onSaved` is called once others see them. */
export function useEditCommunity(known: CommunityEditInfo, onSaved: () => void) {
  const { toast } = useToast();
  const { request } = useRequest();
  // `useState` keeps the first value, so a later `known` doesn't shift the baseline under a form
  // in use.
  const [opened] = useState(known);
  const form = useCommunityForm(opened);
  const { communityInfo } = form;

  const handleEditCommunity = async () => {
    const fault = communityFault(communityInfo);
    if (fault) return toast(fault);
    // Declared out here because the atoms below need the merged record, not the form's own state.
    let record = communityInfo;
    const reply = await request(async () => {
      // Read and update run within one request; a failed read is returned as its reply, and no
      // update is sent.
      const latest = await apiCatalogue.getCommunityDetailB({ communityId: communityInfo.communityId });
      if (!isOk(latest)) return latest;
      // What others of the staff have changed since this form was opened stays as they left it.
      record = { ...latest.data, ...pickBy(communityInfo, (value, name) => !isEqual(value, opened[name])) };
      // Say name and intro were 'A' and 'x' on opening. With the name changed to 'B' here and the
      // intro to 'y' by a colleague, 'B' and 'y' are sent.
      return apiCatalogue.updateCommunity(record);
    });
    if (!reply) return;
    const isReviewed = record.communityApprovalTypeId === PermissionType.AUDIT;
    // Read before `CommunityToB` is overwritten below, as the former approval type is needed for
    // the comparison.
    const former = appStore.get(globalAtoms.CommunityToB);
    // Nobody waits for a review any more.
    if (former?.communityApprovalTypeId === PermissionType.AUDIT && !isReviewed)
      appStore.set(globalAtoms.followAtom_B, 0);
    appStore.set(globalAtoms.communityType_B, isReviewed);
    // `record` comes last and wins; fields that only `former` has are kept.
    void appStore.set(globalAtoms.CommunityToB, { ...former, ...record });
    onSaved();
  };

  const { leave } = useKeepChanges({
    hasChanges: !isEqual(communityInfo, opened),
    save: () => void handleEditCommunity(),
    title: '是否保留修改的内容？',
    confirmText: '确定',
    cancelText: '取消',
    overlayClose: true,
  });

  return { ...form, handleEditCommunity, leave };
}

import { useMemoizedFn } from 'ahooks';
import { pickBy } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import { useEffect, useState } from 'react';
import { storePicture, usePictureUpload } from '@/components/media/usePictureUpload';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { type CommunityEditInfo, MembershipStatus, PermissionType } from '@/shared/api/types';
import { blankCommunity, communityFault } from '@/shared/communityRules';

interface Options {
  /** The community that the business side works for is edited; without it, a new one is made. */
  isEdit: boolean;
  /** The community is saved, and a new one the business side's own: the form's work is done. */
  onDone: () => void;
  /** Opens what is asked about a new community above its form. */
  askMore: () => void;
}

/** The community that a form is about, until it is saved. */
export function useCreateCommunity({ isEdit, onDone, askMore }: Options) {
  const { toast } = useToast();
  const { request } = useRequest();
  const { offerPictures } = usePictureUpload(storePicture);
  const [communityInfo, setCommunityInfo] = useState(blankCommunity);
  const [saved, setSaved] = useState(blankCommunity);
  const [membershipStatusId, setMembershipStatusId] = useState(0);
  /** The community to edit didn't come. */
  const [hasFailed, setHasFailed] = useState(false);

  const change = (fields: Partial<CommunityEditInfo>) =>
    setCommunityInfo((known) => ({ ...known, ...fields }));

  const load = useMemoizedFn(async () => {
    setHasFailed(false);
    const communityId = appStore.get(globalAtoms.CommunityToB)?.communityId ?? 0;
    void apiCatalogue.getCommunitySwitchInfo({ communityId }).then((reply) => {
      if (isOk(reply)) setMembershipStatusId(reply.data.membershipStatusId);
    });
    const reply = await request(() => apiCatalogue.getCommunityDetailB({ communityId }), { isQuiet: true });
    setHasFailed(!isOk(reply));
    if (!isOk(reply)) return;
    setCommunityInfo(reply.data);
    setSaved(reply.data);
  });
  useEffect(() => {
    if (isEdit) void load();
  }, [isEdit, load]);

  const handleSelectImage = (target: 'communityProfilePictureUrl' | 'communityBackgroundPictureUrl') =>
    offerPictures((url) => change({ [target]: url }));

  /** Makes the community and turns the business side to it. */
  const handleCreateCommunity = async () => {
    const fault = communityFault(communityInfo);
    if (fault) return toast(fault);
    const { communityProfilePictureUrl, communityName, communityApprovalTypeId } = communityInfo;
    const reply = await request(async () => {
      const reply = await apiCatalogue.createCommunity(communityInfo);
      if (!isOk(reply)) return reply;
      const former = appStore.get(globalAtoms.CommunityToB);
      // What comes next asks in the new community's name.
      await appStore.set(globalAtoms.CommunityToB, {
        communityId: reply.data,
        communityProfilePictureUrl,
        communityName,
        membershipStatusId: MembershipStatus.OWNER,
        officialCommunityFlag: false,
        userIdentity: '圈子主',
        userNick: former?.userNick ?? '',
        userId: former?.userId ?? 0,
        userAvatarUrl: former?.userAvatarUrl ?? '',
      });
      return reply;
    });
    if (!isOk(reply)) return;
    appStore.set(globalAtoms.communityType_B, communityApprovalTypeId === PermissionType.AUDIT);
    change({ communityId: reply.data });
  };

  const handleEditCommunity = async () => {
    const fault = communityFault(communityInfo);
    if (fault) return toast(fault);
    let record = communityInfo;
    const reply = await request(async () => {
      const latest = await apiCatalogue.getCommunityDetailB({ communityId: communityInfo.communityId });
      if (!isOk(latest)) return latest;
      // What others of the staff have changed since this form was opened stays as they left it.
      record = { ...latest.data, ...pickBy(communityInfo, (value, name) => !isEqual(value, saved[name])) };
      return apiCatalogue.updateCommunity(record);
    });
    if (!reply) return;
    const isReviewed = record.communityApprovalTypeId === PermissionType.AUDIT;
    const former = appStore.get(globalAtoms.CommunityToB);
    // Who was waiting for a review can follow by themselves now.
    if (former?.communityApprovalTypeId === PermissionType.AUDIT && !isReviewed)
      appStore.set(globalAtoms.followAtom_B, 0);
    appStore.set(globalAtoms.communityType_B, isReviewed);
    void appStore.set(globalAtoms.CommunityToB, { ...former, ...record });
    onDone();
  };

  const exists = communityInfo.communityId > 0;
  const isMade = exists && !isEdit;
  const { leave } = useKeepChanges({
    hasChanges: () => (exists ? isEdit && !isEqual(communityInfo, saved) : !hasFailed),
    isAtStake: () => !isMade && !isEqual(communityInfo, saved),
    // Behind a new community's form wait pages for who has none. The way on leads through what is asked above it, also
    // for a second step back that comes before that is there again.
    goBack: isMade ? askMore : undefined,
    save: () => void handleEditCommunity(),
    canSave: exists,
    title: exists ? '是否保留修改的内容？' : '确认要退出编辑？',
    confirmText: '确定',
    cancelText: '取消',
    overlayClose: true,
  });

  return {
    communityInfo,
    change,
    membershipStatusId,
    hasFailed,
    load,
    handleSelectImage,
    handleCreateCommunity,
    handleEditCommunity,
    leave,
  };
}

import { isEqual } from 'es-toolkit/predicate';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { MembershipStatus, PermissionType } from '@/shared/api/types';
import { blankCommunity, communityFault } from '@/shared/communityRules';
import { exitQuestion, useCommunityForm } from './useCommunityForm';

/** A new community while it is written. `askMore` opens what is asked above its form once it is made. */
export function useCreateCommunity(askMore: () => void) {
  const { toast } = useToast();
  const { request } = useRequest();
  const form = useCommunityForm(blankCommunity);
  const { communityInfo, change } = form;
  const isMade = communityInfo.communityId > 0;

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

  const { leave } = useKeepChanges({
    ...exitQuestion,
    hasChanges: () => !isMade,
    isAtStake: () => !isMade && !isEqual(communityInfo, blankCommunity),
    // Behind the form wait pages for who has no community. The way on leads through what is asked above it, also for a
    // second step back that comes before that is there again.
    goBack: isMade ? askMore : undefined,
  });

  return { ...form, isMade, handleCreateCommunity, leave };
}

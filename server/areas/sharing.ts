import type { Handlers } from '../caller';
import { shownPost } from '../posts';
import { refuseIf } from '../refusal';
import { activityForUser } from '../rights';
import { communityOf } from '../store';
import { absolute } from '../urls';

/** The address of a picture that leads a scanner to something in the app. */
const codeFor = (kind: string, id: number) =>
  absolute(`/picture/qr/${encodeURIComponent(`fenlo://${kind}/${id}`)}.png`);

export const sharing: Handlers<'getActivityQrCodeUrl' | 'getCommunityQrCodeUrl' | 'getPostQrCodeUrl'> = {
  getActivityQrCodeUrl: (caller, { activityId }) => ({
    activityQrCodeUrl: codeFor('activity', activityForUser(caller, activityId).activityId),
  }),
  getCommunityQrCodeUrl(_caller, { communityId }) {
    const community = communityOf(communityId);
    refuseIf(!community || community.isDismissed, '圈子不存在或已解散');
    return codeFor('community', communityId ?? 0);
  },
  getPostQrCodeUrl: (caller, { postId }) => codeFor('post', shownPost(caller, postId).postId),
};

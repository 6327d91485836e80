import type { Handlers } from '../base/caller';
import { absolute } from '../base/urls';
import { shownPost } from '../rules/posts';
import { activityForUser, communityForUser } from '../rules/rights';

/** The address of a picture that leads a scanner to something in the app. */
const codeFor = (kind: string, id: number) =>
  absolute(`/picture/qr/${encodeURIComponent(`fenlo://${kind}/${id}`)}.png`);

export const sharing: Handlers<'getActivityQrCodeUrl' | 'getCommunityQrCodeUrl' | 'getPostQrCodeUrl'> = {
  getActivityQrCodeUrl: (caller, { activityId }) => ({
    activityQrCodeUrl: codeFor('activity', activityForUser(caller, activityId).activityId),
  }),
  getCommunityQrCodeUrl: (caller, { communityId }) =>
    codeFor('community', communityForUser(caller, communityId).communityId),
  getPostQrCodeUrl: (caller, { postId }) => codeFor('post', shownPost(caller, postId).postId),
};

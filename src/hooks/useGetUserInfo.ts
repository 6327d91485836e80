import { drafts } from '@/platform/drafts';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { ApiResult, SignInReply } from '@/shared/api/types';

let lastLoad = 0;

const actions = {
  /** Stores a sign-in. The root navigator then leaves the sign-in pages by itself. */
  signInSuccessful({ data }: ApiResult<SignInReply>) {
    if (!data) return;
    drafts.clear();
    appStore.set(globalAtoms.Token, data.token);
    appStore.set(globalAtoms.UserId, data.uid);
    appStore.set(globalAtoms.TokenTimeout, data.tokenActivityTimeout);
  },
  /** Loads the signed-in user's profile. */
  async getUserInfo() {
    const thisLoad = ++lastLoad;
    const reply = await apiCatalogue.getUserMineVO();
    // An answer that was overtaken would bring the former name back.
    if (thisLoad !== lastLoad) return undefined;
    // Whoever signed out during the wait must leave nothing stored.
    if (isOk(reply) && reply.data.userId === appStore.get(globalAtoms.UserId))
      appStore.set(globalAtoms.UserInfo, { ...reply.data });
    return reply;
  },
};

export const useGetUserInfo = () => actions;

import { drafts } from '@/platform/drafts';
import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { ApiResult, SignInReply } from '@/shared/api/types';

let newest: ReturnType<typeof apiCatalogue.getUserMineVO>;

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
    newest = apiCatalogue.getUserMineVO();
    let asked: typeof newest;
    let reply: Awaited<typeof newest>;
    // An answer that was overtaken would bring the former name back: who waits for it gets the newest one.
    do {
      asked = newest;
      reply = await asked;
    } while (asked !== newest);
    // Whoever signed out during the wait must leave nothing stored.
    if (isOk(reply) && reply.data.userId === appStore.get(globalAtoms.UserId))
      appStore.set(globalAtoms.UserInfo, { ...reply.data });
    return reply;
  },
};

export const useGetUserInfo = () => actions;

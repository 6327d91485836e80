/*
 * Answers the WeChat calls in a browser through `standIn`, which gets a route and, where there is
 * some, the data.
 */
import { standIn } from '../devStandIn';
import type { WeChat } from './types';

interface Identity {
  unionId: string;
  openId: string;
  accessToken: string;
}

export const wechat: WeChat = {
  registerWeChat: async () => {},
  // `exchange` goes unused, since the identity already carries the access token that a phone must
  // trade a code for.
  async wxLogin() {
    const identity = await standIn<Identity | null>('identity?kind=wechat');
    if (!identity) return false;
    return { accessToken: identity.accessToken, appOpenid: identity.openId, unionId: identity.unionId };
  },
  async wxPay({ prepayid }) {
    const { result } = await standIn<{ result: string }>('pay', { prepayid });
    // Callers tell a cancelled payment by -2; whatever else isn't 'success' rejects with -1.
    if (result !== 'success') throw { code: result === 'cancel' ? -2 : -1 };
  },
  shareMiniProgram: async (card) => void (await standIn('share', card)),
  shareImage: async (url) => void (await standIn('share', { url })),
  // The insurer's is the only one that the app opens.
  openMiniProgram: async (_userName, path) => void (await standIn('insurance', { path })),
};

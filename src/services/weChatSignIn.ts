import { wechat } from '@/platform/wechat';
import { apiCatalogue, isOk } from './api';

/** Asks WeChat who the user is; false when no authorisation was given. */
export const weChatSignIn = () =>
  // WeChat hands a phone a code; the back end alone can exchange it for an identity.
  wechat.wxLogin(async (code) => {
    const reply = await apiCatalogue.wechatAuthorize({ code });
    return isOk(reply) && reply.data;
  });

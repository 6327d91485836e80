import { settings } from '../base/settings';
import type { WeChatIdentity } from '../base/tables';

/** The people whom WeChat knows here. */
export const weChatIdentities: WeChatIdentity[] = [
  {
    unionId: 'union-w1',
    openId: 'open-w1',
    accessToken: 'access-w1',
    userNick: '微信用户一',
    headImgUrl: '/picture/avatar/w1.png',
  },
  {
    unionId: 'union-w2',
    openId: 'open-w2',
    accessToken: 'access-w2',
    userNick: '苏晴',
    headImgUrl: '/picture/avatar/w2.png',
  },
];

export const appleIdentities = [{ identityToken: 'apple-token-a1', appleId: 'apple-a1' }];

/** What the stand-ins answer until they are told otherwise; an empty text is a user who cancels. */
export const nextAnswers = { wechat: 'union-w1', apple: 'apple-a1', pay: 'success', insurance: 'success' };

/** WeChat's own check: the three values belong together. These people exist for development alone. */
export const provenWeChat = (given: {
  unionId?: string | null;
  openId?: string | null;
  accessToken?: string | null;
}) =>
  weChatIdentities.find(
    ({ unionId, openId, accessToken }) =>
      settings.hasControlCalls &&
      unionId === given.unionId &&
      openId === given.openId &&
      accessToken === given.accessToken,
  );

export const provenApple = (identityToken: string | null | undefined) =>
  appleIdentities.find((known) => settings.hasControlCalls && known.identityToken === identityToken);

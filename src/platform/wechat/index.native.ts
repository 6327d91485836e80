import { launchMiniProgram, registerApp, requestPayment, sendAuthRequest } from 'expo-native-wechat';
import { apiCatalogue, isOk } from '@/services/api';
import type { WeChat } from './types';

export const wechat: WeChat = {
  registerWeChat: (appid, universalLink) => void registerApp({ appid, universalLink }),
  async wxLogin() {
    const { errorCode, data } = await sendAuthRequest({ scope: 'snsapi_userinfo', state: '' });
    if (errorCode !== 0) return false;
    // WeChat hands the phone a code; the back end alone can exchange it for an identity.
    const reply = await apiCatalogue.wechatAuthorize({ code: data.code });
    return isOk(reply) && reply.data;
  },
  async wxPay(parameters) {
    const { partnerid, prepayid, noncestr, timestamp, sign } = parameters as Record<string, string>;
    const { errorCode } = await requestPayment({
      partnerId: partnerid ?? '',
      prepayId: prepayid ?? '',
      nonceStr: noncestr ?? '',
      timeStamp: String(timestamp),
      sign: sign ?? '',
    });
    if (errorCode !== 0) throw { code: errorCode };
  },
  async openMiniProgram(userName, path) {
    await launchMiniProgram({ userName, path, miniProgramType: 0 });
  },
};

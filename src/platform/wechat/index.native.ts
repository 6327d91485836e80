import { requireOptionalNativeModule } from 'expo';
import { appState } from '../appState';
import type { PaymentFailure, WeChat } from './types';

/** Loaded at its first use, and never in a build without WeChat: a module that fails while it loads ends the app. */
async function sdk() {
  if (!requireOptionalNativeModule('ExpoNativeWechat')) throw new Error('This build lacks WeChat.');
  return import('expo-native-wechat');
}

/** Where WeChat puts what is shared: a chat, not the user's moments. */
const CHAT = 0;

/** The library names WeChat's code in its message only: "[Native Wechat]: (-2) …". */
const codeOf = (error: unknown) => Number(/\((-?\d+)\)/.exec(String(error))?.[1] ?? -1);

const CANCELLED = -2;
/** WeChat's answer comes together with the user. */
const ANSWER_MS = 3000;

/** Who comes back from WeChat by the app switcher brings no answer: that payment counts as cancelled. */
async function untilBack(payment: Promise<unknown>) {
  let patience: ReturnType<typeof setTimeout> | undefined;
  let stopWatching = () => {};
  const unanswered = new Promise<never>((_, reject) => {
    stopWatching = appState.onChange((state) => {
      clearTimeout(patience);
      if (state === 'active')
        patience = setTimeout(reject, ANSWER_MS, { code: CANCELLED } satisfies PaymentFailure);
    });
  });
  await Promise.race([payment, unanswered]).finally(() => {
    clearTimeout(patience);
    stopWatching();
  });
}

export const wechat: WeChat = {
  async registerWeChat(appid, universalLink) {
    await (await sdk()).registerApp({ appid, universalLink });
  },
  async wxLogin(exchange) {
    const { errorCode, data } = await (await sdk()).sendAuthRequest({ scope: 'snsapi_userinfo', state: '' });
    return errorCode === 0 && exchange(data.code);
  },
  async wxPay(parameters) {
    const { partnerid, prepayid, noncestr, timestamp, sign } = parameters as Record<string, string>;
    const { requestPayment } = await sdk();
    const payment = requestPayment({
      partnerId: partnerid ?? '',
      prepayId: prepayid ?? '',
      nonceStr: noncestr ?? '',
      timeStamp: String(timestamp),
      sign: sign ?? '',
    }).catch((error) => {
      throw { code: codeOf(error) } satisfies PaymentFailure;
    });
    await untilBack(payment);
  },
  async shareMiniProgram({ webPageUrl, thumbImageUrl, scene: _, ...card }) {
    await (await sdk()).shareMiniProgram({
      ...card,
      webpageUrl: webPageUrl,
      // Android insists on an answer.
      withShareTicket: false,
      // iOS can't bear an empty address.
      coverUrl: thumbImageUrl || undefined,
    });
  },
  async shareImage(url) {
    await (await sdk()).shareImage({ src: url, scene: CHAT });
  },
  async openMiniProgram(userName, path, { isPreview } = {}) {
    await (await sdk()).launchMiniProgram({ userName, path, miniProgramType: isPreview ? 2 : 0 });
  },
};

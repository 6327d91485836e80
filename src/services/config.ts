import { baseUrl } from '@/platform/backEnd';

export { baseUrl };

// Expo writes EXPO_PUBLIC_… variables into the bundle; each must be named in full.
const setting = {
  simulatedPayment: process.env.EXPO_PUBLIC_SIMULATED_PAYMENT,
  pictureBucket: process.env.EXPO_PUBLIC_PICTURE_BUCKET_URL,
  videoBucket: process.env.EXPO_PUBLIC_VIDEO_BUCKET_URL,
  uploadKeyId: process.env.EXPO_PUBLIC_UPLOAD_KEY_ID,
  uploadKeySecret: process.env.EXPO_PUBLIC_UPLOAD_KEY_SECRET,
  placeSearch: process.env.EXPO_PUBLIC_PLACE_SEARCH_URL,
  placeSearchKey: process.env.EXPO_PUBLIC_PLACE_SEARCH_KEY,
  appleMapsHost: process.env.EXPO_PUBLIC_APPLE_MAPS_HOST,
  tencentMapsKey: process.env.EXPO_PUBLIC_TENCENT_MAPS_KEY,
  miniProgram: process.env.EXPO_PUBLIC_MINI_PROGRAM,
  postPicture: process.env.EXPO_PUBLIC_SHARED_POST_PICTURE_URL,
  insurer: process.env.EXPO_PUBLIC_INSURANCE_MINI_PROGRAM,
  insuranceChannel: process.env.EXPO_PUBLIC_INSURANCE_CHANNEL_ID,
  customerService: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_URL,
  customerServicePage: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_PAGE_CODE,
  customerServiceChannel: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_CHANNEL_ID,
  customerServiceKey: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_CHANNEL_KEY,
  customerServiceApp: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_WECHAT_APP_ID,
  letter: process.env.EXPO_PUBLIC_AUTHORIZATION_LETTER_URL,
  bankCards: process.env.EXPO_PUBLIC_BANK_CARD_PICTURE_URLS,
};

export const websUrl = `${baseUrl.replace(/^http/, 'ws')}/newWebsocket`;

export const version = '';

/** Orders settle without the payment service. */
export const simulatedPayment = setting.simulatedPayment === '1';

/** Where pictures and videos are stored. Without settings, the local back end with its development key. */
export const uploadSettings = {
  uploadImageUrl: setting.pictureBucket || `${baseUrl}/bucket/https/picture/`,
  uploadVideoUrl: setting.videoBucket || `${baseUrl}/bucket/https/video/`,
  OSSAccessKeyId: setting.uploadKeyId || 'local',
  /** Signs upload forms on the phone, so whoever unpacks the app has it: let this key write to the two buckets alone. */
  AccessKeySecret: setting.uploadKeySecret || 'local',
  /** How long a signed form holds, in hours. */
  timeout: 87_600,
};

/** The map vendor's search for places, which the local back end answers as well, and what navigation apps ask for. */
export const mapSettings = {
  searchUrl: setting.placeSearch || baseUrl,
  searchKey: setting.placeSearchKey || '',
  appleHost: setting.appleMapsHost || '',
  tencentKey: setting.tencentMapsKey || '',
};

/** The insurer's mini program, and this app's number there. */
export const insuranceSettings = {
  userName: setting.insurer || '',
  channelId: Number(setting.insuranceChannel) || 0,
};

/** Where people of customer service answer, and as whom the app comes there. The local back end serves a stand-in. */
export const customerServiceSettings = {
  url: setting.customerService || baseUrl,
  pageCode: setting.customerServicePage || 'fenlo',
  channelId: setting.customerServiceChannel || '',
  channelKey: setting.customerServiceKey || '',
  wechatAppId: setting.customerServiceApp || '',
};

export const merchantSettings = {
  /** The form of the letter by which an enterprise lets an agent apply. */
  letterUrl: setting.letter || `${baseUrl}/files/letter.docx`,
  /** The grounds of the bank cards, one for each group of banks; commas between them. */
  bankCardPictures:
    setting.bankCards?.split(',') ??
    [3, 6, 1, 2].map((card) => `${baseUrl}/picture/bankCard/${card}_690x336.png`),
};

export const shareSettings = {
  /** The account id of the app's own mini program, which shared cards open. */
  wxMiniProgramName: setting.miniProgram || '',
  /** Stands on the card of a post without a picture. */
  defaultPostPicture: setting.postPicture || `${baseUrl}/picture/outdoor/post_500x400.png`,
};

const setting = {
  company: process.env.EXPO_PUBLIC_OPERATOR_COMPANY,
  registeredAddress: process.env.EXPO_PUBLIC_OPERATOR_REGISTERED_ADDRESS,
  officeAddress: process.env.EXPO_PUBLIC_OPERATOR_OFFICE_ADDRESS,
  privacyPhone: process.env.EXPO_PUBLIC_OPERATOR_PRIVACY_PHONE,
  servicePhone: process.env.EXPO_PUBLIC_OPERATOR_SERVICE_PHONE,
  court: process.env.EXPO_PUBLIC_OPERATOR_COURT,
  sharePrivacyUrl: process.env.EXPO_PUBLIC_SHARE_SDK_PRIVACY_URL,
  mapPrivacyUrl: process.env.EXPO_PUBLIC_MAP_SDK_PRIVACY_URL,
  pushPrivacyUrl: process.env.EXPO_PUBLIC_PUSH_SDK_PRIVACY_URL,
};

const STORE = '见应用商店中本应用的开发者信息';

/** Who runs the app, as its legal texts name them. Without settings they say where to find out. */
export const operator = {
  company: setting.company || '芬洛运营方',
  registeredAddress: setting.registeredAddress || STORE,
  officeAddress: setting.officeAddress || STORE,
  privacyPhone: setting.privacyPhone || STORE,
  servicePhone: setting.servicePhone || STORE,
  court: setting.court || '芬洛运营方所在地有管辖权的人民法院',
};

/** The privacy pages of the outside services that the app has built in. */
export const vendorPrivacyUrls = {
  share: setting.sharePrivacyUrl || 'https://www.umeng.com/policy',
  map: setting.mapPrivacyUrl || 'https://lbs.amap.com/pages/privacy/',
  push: setting.pushPrivacyUrl || 'https://www.jiguang.cn/license/privacy',
};

import { vendorPrivacyUrls } from '@/services/operator';

const MAP_COMPANY = '高德软件有限公司';
const MAP_DATA =
  '位置信息（经纬度、精确位置、粗略位置）、设备与网络信息、设备标识符、当前应用的名称与版本、系统信息';

/** The services built into the app that receive data of its users, as the legal texts list them. */
export const services = [
  [
    '友盟U-Share社会化分享SDK',
    '北京锐讯灵通科技有限公司',
    '内嵌SDK',
    '设备标识符、社交账号的公开信息；位置信息（用于区分分享渠道与防止作弊）',
    '微信与QQ登录、分享，微信支付',
    'SDK本机采集',
    vendorPrivacyUrls.share,
  ],
  [
    '高德地图SDK',
    MAP_COMPANY,
    '内嵌SDK',
    MAP_DATA,
    '在地图上显示用户的位置',
    'SDK本机采集',
    vendorPrivacyUrls.map,
  ],
  [
    '高德定位SDK',
    MAP_COMPANY,
    '内嵌SDK',
    MAP_DATA,
    '向应用返回用户的位置，提供基于位置的服务',
    'SDK本机采集',
    vendorPrivacyUrls.map,
  ],
  [
    '极光推送SDK',
    '深圳市和讯华谷信息技术有限公司',
    '内嵌SDK',
    '设备标识符、网络信息与位置信息、已安装应用列表',
    '向用户推送通知',
    'SDK本机采集',
    vendorPrivacyUrls.push,
  ],
] as const;

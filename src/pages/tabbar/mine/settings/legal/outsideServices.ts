import { vendorPrivacyUrls } from '@/services/operator';

const BUILT_IN = '内嵌SDK';
const COLLECTED_BY_SDK = 'SDK本机采集';

interface OutsideService {
  name: string;
  company: string;
  /** What the vendor receives, in a few words and item by item. */
  data: string;
  fullData: string;
  purpose: string;
  privacyUrl: string;
}

const map = {
  company: '高德软件有限公司',
  data: '位置信息（经纬度、精确位置、粗略位置）、设备与网络信息、设备标识符、当前应用的名称与版本、系统信息',
  fullData: (sensors: string) =>
    `位置信息（经纬度、精确位置、粗略位置）；设备信息（IP地址、GNSS信息、Wi-Fi状态、Wi-Fi参数、Wi-Fi列表、基站信息、信号强度、蓝牙信息、传感器信息（${sensors}）、设备信号强度信息）；设备标识信息（IMEI、IDFA、IDFV、Android ID、MEID、MAC地址、OAID、IMSI、硬件序列号）；当前应用信息（应用名、应用版本号）；系统信息（系统属性、设备型号、操作系统）`,
  privacyUrl: vendorPrivacyUrls.map,
};

/** The services built into the app that receive data of its users. */
export const outsideServices: OutsideService[] = [
  {
    name: '友盟U-Share社会化分享SDK',
    company: '北京锐讯灵通科技有限公司',
    data: '设备标识符、社交账号的公开信息；位置信息（用于区分分享渠道与防止作弊）',
    fullData:
      '设备标识信息（IMEI、MAC地址、Android ID、IDFA、OpenUDID、GUID、SIM卡IMSI信息）与社交账号的公开信息，以便将消息分享到目标设备及您选择的社交账号；位置信息，用于区分分享渠道与防止作弊',
    purpose: '微信与QQ登录、分享，微信支付',
    privacyUrl: vendorPrivacyUrls.share,
  },
  {
    ...map,
    name: '高德地图SDK',
    fullData: map.fullData('矢量、加速度、压力、方向、地磁'),
    purpose: '在地图上显示用户的位置，方便用户查看',
  },
  {
    ...map,
    name: '高德定位SDK',
    fullData: map.fullData('矢量、加速度、压力'),
    purpose: '向应用返回用户的位置，提供基于位置的服务',
  },
  {
    name: '极光推送SDK',
    company: '深圳市和讯华谷信息技术有限公司',
    data: '设备标识符、网络信息与位置信息、已安装应用列表',
    fullData:
      '设备信息（IMEI、MAC地址、Android ID、IDFA、OAID、OpenUDID、GUID、SIM卡IMSI信息）；网络信息与位置信息（IP地址、Wi-Fi信息、基站信息）；已安装应用列表',
    purpose: '向用户推送通知',
    privacyUrl: vendorPrivacyUrls.push,
  },
];

/** The same services as the rows of a table: one cell for each field, the data in a few words. */
export const services = outsideServices.map(({ name, company, data, purpose, privacyUrl }) => [
  name,
  company,
  BUILT_IN,
  data,
  purpose,
  COLLECTED_BY_SDK,
  privacyUrl,
]);

/** What a service's entry says, line by line; the address of its privacy page follows. */
export const sharingLines = ({ company, fullData, purpose }: OutsideService) => [
  `第三方公司名称：${company}`,
  `共享类型：${BUILT_IN}`,
  `共享信息：${fullData}`,
  `使用目的：${purpose}`,
  `共享方式：${COLLECTED_BY_SDK}`,
];

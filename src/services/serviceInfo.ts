import { customerServiceSettings } from '@/services/config';
import type { UserMineVO } from '@/shared/api/types';

/** What customer service learns of the page from which it is asked. */
export interface ServiceFromInfo {
  /** The side of the app, or the kind of the question. */
  note: string;
  activityStatus?: string;
  activityName?: string;
  communityName?: string;
  /** The user's role in the community, or the state of their sign-up. */
  membershipStatus?: string;
  fromScene: string;
}

interface Asked {
  activityStatus?: number;
  activityName?: string;
  communityName?: string;
  membershipStatusStr?: string;
}

const stateTexts: Record<number, string> = { 1: '进行中', 2: '已结束' };

/** What customer service learns of an order from which it is asked. */
export const serviceInfoOf = (
  { activityStatus = 0, activityName, communityName, membershipStatusStr }: Asked,
  fromScene: string,
): ServiceFromInfo => ({
  note: '来自C端',
  activityStatus: stateTexts[activityStatus] ?? '未开始',
  activityName,
  communityName,
  membershipStatus: membershipStatusStr,
  fromScene,
});

/** Half an emoji, as a name that was cut to a length may end with: it can't be encoded. */
const LONE_SURROGATES = /[\uD800-\uDFFF]/gu;

const encoded = (value: string | number) =>
  encodeURIComponent(String(value).replace(LONE_SURROGATES, '\uFFFD'));

/** The page of customer service, which is told who asks, and about what. */
export function serviceAddress(user: Partial<UserMineVO>, fromInfo: ServiceFromInfo): string {
  const { url, pageCode, channelId, channelKey, wechatAppId } = customerServiceSettings;
  const fields: [name: string, value: string | number | null | undefined][] = [
    ['channel_id', channelId],
    ['channel_key', channelKey],
    ['wechatapp_id', wechatAppId],
    ['city', user.city],
    ['province', user.province],
    ['weixin', 1],
    ['mobile', user.userMobile],
    ['age', user.age],
    ['sex', user.userSex],
    ['source', 1],
    ['nickName', user.userNick],
    ['avatarUrl', user.userAvatarUrl],
    ['openid', user.userId],
    ['note', fromInfo.note],
    // What the asking page doesn't know is told as a blank.
    ['activityStatus', fromInfo.activityStatus || ' '],
    ['activityName', fromInfo.activityName || ' '],
    ['userNick', user.userNick],
    ['communityName', fromInfo.communityName || ' '],
    ['membershipStatus', fromInfo.membershipStatus || ' '],
    ['fromScene', fromInfo.fromScene],
  ];
  return `${url}/s/${pageCode}?${fields.map(([name, value]) => `${name}=${encoded(value ?? '')}`).join('&')}`;
}

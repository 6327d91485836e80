import {
  type ActivityBottomInfo,
  type ActivityCurrentUserInfo,
  type ActivityDetailInfo,
  ActivityMemberStatus,
  ActivityStatus,
  FeeMode,
} from '@/shared/api/types';

export interface JoinButton {
  /** Nothing for an activity that offers none. */
  text: string;
  look: 'grey' | 'full' | 'outlined';
  /** The page shows through an outlined button. */
  isClear?: boolean;
  /** A spinner stands in the button while the tickets load. */
  hasSpinner?: boolean;
  showsCollect?: boolean;
}

interface Facts {
  isFrozen: boolean;
  activityInfo: Partial<ActivityDetailInfo>;
  activityCurrentUserInfo: Partial<ActivityCurrentUserInfo>;
  boughtTicketInfo: Partial<ActivityBottomInfo>;
}

const grey = (text: string, showsCollect = false): JoinButton => ({ text, look: 'grey', showsCollect });
const queue: JoinButton = { text: '已售罄，加入候补', look: 'outlined', isClear: true, hasSpinner: true };

export function priceText({ minPrice, maxPrice }: Partial<ActivityBottomInfo>): string {
  if (minPrice === undefined || maxPrice === undefined) return '';
  return minPrice === maxPrice ? `￥${minPrice}` : `￥${minPrice} - ${maxPrice}`;
}

/** What the button at the foot of an activity says: the first thing that holds. */
export function joinButton({
  isFrozen,
  activityInfo,
  activityCurrentUserInfo,
  ...rest
}: Facts): JoinButton | null {
  const { activityStatus, activityPaymentType, enableWait } = activityInfo;
  const { soldOut, isWaiting, mySoldOut } = rest.boughtTicketInfo;
  const hasJoined = activityCurrentUserInfo.activityMemberStatusId === ActivityMemberStatus.JOINED;

  if (isFrozen && activityPaymentType !== FeeMode.FREE) return grey('活动已被冻结');
  if (activityStatus === ActivityStatus.ENDED) return grey('活动已结束');
  if (activityStatus !== ActivityStatus.NOT_BEGUN && activityStatus !== ActivityStatus.IN_PROGRESS)
    return null;

  if (!hasJoined) {
    if (!soldOut) {
      const price = priceText(rest.boughtTicketInfo);
      return { text: `${price}  立即报名`.trim(), look: 'full', hasSpinner: true, showsCollect: true };
    }
    if (!enableWait) return grey('已售罄', true);
    return isWaiting ? grey('已加入候补') : queue;
  }
  if (activityPaymentType === FeeMode.FREE || activityPaymentType === FeeMode.CONDITIONAL)
    return grey('已报名');
  if (activityPaymentType !== FeeMode.PAID && activityPaymentType !== FeeMode.DEPOSIT) return null;
  if (!soldOut) return mySoldOut ? grey('已达购买上限') : { text: '再次购买', look: 'full' };
  if (mySoldOut || !enableWait) return grey('已售罄');
  return isWaiting ? grey('已加入候补') : { ...queue, isClear: false };
}

interface Asked {
  activityStatus?: number;
  activityName?: string;
  communityName?: string;
  /** The user's role in the community, or the state of their sign-up. */
  membershipStatusStr?: string;
}

const stateTexts: Record<number, string> = { 1: '进行中', 2: '已结束' };

/** What customer service learns of an order from which it is asked. */
export const serviceInfoOf = (
  { activityStatus = 0, activityName, communityName, membershipStatusStr }: Asked,
  fromScene: string,
) => ({
  note: '来自C端',
  activityStatus: stateTexts[activityStatus] ?? '未开始',
  activityName,
  communityName,
  membershipStatus: membershipStatusStr,
  fromScene,
});

import type { BusinessNoticeSetting, CustomerSetting } from '../../src/services/api/types';
import type { Caller, Handlers } from '../caller';
import { refuseIf } from '../refusal';
import { userRow } from '../rows';
import { areFriends, friendIdsOf, paged, tables, userOf } from '../store';
import type { User } from '../tables';

const customerDefaults: Omit<CustomerSetting, 'rowId'> = {
  receiveMessageNotification: true,
  activityNotification: true,
  communityNotification: true,
  askNotification: true,
  sysMessageNotification: true,
  chatMessageNotification: true,
  commentNotification: true,
  likeNotification: true,
  applicationFriendNotification: true,
};
const businessDefaults: Omit<BusinessNoticeSetting, 'rowId'> = {
  receiveMessageNotification: true,
  businessChatMessageNotification: true,
  newFansMessageNotification: true,
  newParticipantMessageNotification: true,
  businessSysMessageNotification: true,
  refundMessageNotification: true,
  conditionMessageNotification: true,
  followingMessageNotification: true,
  uniteMessageNotification: true,
};

/** The user's friends whose nickname or remark holds the keyword. */
function friends({ user }: Caller, keyword?: string | null) {
  return friendIdsOf(user.userId)
    .map(userOf)
    .filter((friend): friend is User => !!friend)
    .map((friend) => userRow(friend, user.userId))
    .filter((row) => !keyword || row.userNick.includes(keyword) || row.remarkName.includes(keyword));
}

/** Keeps the flags that belong to the record; everything else in the call is ignored. */
function keepFlags(
  settings: Record<number, Record<string, boolean>>,
  userId: number,
  flags: object,
  defaults: object,
) {
  const known = { ...settings[userId] };
  for (const [name, flag] of Object.entries(flags))
    if (name in defaults && typeof flag === 'boolean') known[name] = flag;
  settings[userId] = known;
}

export const users: Handlers<
  | 'getUserPostAtFriendsList'
  | 'getUserAtFriendsList'
  | 'getUserFriendList'
  | 'getUserFriendListByKeyword'
  | 'getUserInfoByUserIds'
  | 'getUserInfoByChat'
  | 'getChatUserCardInfo'
  | 'refUserFriend'
  | 'getCustomerSetting'
  | 'setCustomerSetting'
  | 'getBusinessSetting'
  | 'setBusinessSetting'
  | 'deleteTags'
  | 'report'
> = {
  getUserPostAtFriendsList: (caller, data) => paged(friends(caller, data.name), data),
  getUserAtFriendsList: (caller) => friends(caller),
  getUserFriendList: (caller, data) => paged(friends(caller), data),
  getUserFriendListByKeyword: (caller, data) => paged(friends(caller, data.keyword), data),
  getUserInfoByUserIds: ({ user }, { userIds }) =>
    (userIds ?? [])
      .map(userOf)
      .filter((known) => !!known)
      .map((known) => userRow(known, user.userId)),
  getUserInfoByChat({ user }, { userId }) {
    const known = userOf(userId ?? 0);
    refuseIf(!known, '用户不存在');
    const { remarkName, userNick, isFriend } = userRow(known as User, user.userId);
    return { remarkName, userNick, isFriend, slogan: known?.slogan ?? '' };
  },
  getChatUserCardInfo(_, { userId }) {
    const known = userOf(userId ?? 0);
    refuseIf(!known, '用户不存在');
    const { slogan, userSex, userConstellation } = known as User;
    const joinedActivityCount = tables.activities.filter((row) =>
      row.participantIds.includes(userId ?? 0),
    ).length;
    return { slogan, userSex, userConstellation, joinedActivityCount };
  },
  refUserFriend({ user }, { userId }) {
    const otherId = userId ?? 0;
    if (userOf(otherId)?.isDelete) return 3;
    if (areFriends(user.userId, otherId)) return 2;
    return tables.friendApplies.some((row) => row.fromId === user.userId && row.toId === otherId) ? 1 : 0;
  },
  getCustomerSetting: ({ user: { userId } }) => ({
    ...customerDefaults,
    ...tables.customerSettings[userId],
    rowId: userId,
  }),
  getBusinessSetting: ({ user: { userId } }) => ({
    ...businessDefaults,
    ...tables.businessSettings[userId],
    rowId: userId,
  }),
  // The record is always the caller's own, whatever id the call names.
  setCustomerSetting: ({ user }, flags) =>
    keepFlags(tables.customerSettings, user.userId, flags, customerDefaults),
  setBusinessSetting: ({ user }, flags) =>
    keepFlags(tables.businessSettings, user.userId, flags, businessDefaults),
  deleteTags: () => undefined,
  report({ user }, { entityId, reportContent }) {
    refuseIf(!reportContent, '请填写举报原因');
    tables.reports.push({ userId: user.userId, entityId: entityId ?? 0, reportContent: reportContent ?? '' });
  },
};

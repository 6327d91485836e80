import { partition } from 'es-toolkit';
import {
  ActivityMemberStatus,
  type ActivityParticipant,
  DiscussionLine,
  type LeaveMessage,
} from '../../src/shared/api/types';
import { onSuccess } from '../base/atomic';
import { type Connection, type Frame, onFrame, pushToAll } from '../base/socket';
import { activityOf, friendIdsOf, groupOf, newId, tables } from '../base/store';
import { type StoredLeaveMessage, TicketState, type User } from '../base/tables';
import { tellColleagues } from './notify';
import { onMembersChanged } from './queue';
import { activityForUser } from './rights';
import { participantsOf, partnersOf, userRow } from './rows';
import { mayOpen } from './visibility';

const HISTORY_SIZE = 30;
/** The strip of members shows one or two rows of so many. */
const ROW_SIZE = 5;

/** Which activity's discussion an app shows: one at a time. */
const places = new WeakMap<Connection, number>();

/** Whoever reads along, and still may: somebody barred meanwhile hears no more. */
const isIn = (activityId: number) => (connection: Connection) => {
  const activity = places.get(connection) === activityId && activityOf(activityId);
  return !!activity && mayOpen(activity, connection.userId);
};

export function leaveMessage(stored: StoredLeaveMessage, viewerId: number): LeaveMessage {
  const { userNick, userAvatarUrl, userSex, verified } = userRow(
    tables.users.get({ userId: stored.userId }),
    viewerId,
  );
  const { userId, activityId, messageId, messageContent, messageType, createTime } = stored;
  const hasPlace = tables.tickets
    .where({ userId, activityId })
    .some(({ state }) => state === TicketState.TO_USE || state === TicketState.USED);
  return {
    messageId,
    // The app's own lines say who did something, by their present name.
    messageContent: messageType === DiscussionLine.SYSTEM ? userNick + messageContent : messageContent,
    messageType,
    userId,
    userNick,
    userAvatarUrl,
    userSex,
    verified,
    createTime,
    memberShipStatusId: hasPlace ? ActivityMemberStatus.JOINED : ActivityMemberStatus.NONE,
  };
}

/** Older lines than this one, the newest first. */
export const linesBefore = (activityId: number, maxRowId: number | null | undefined, size = HISTORY_SIZE) => {
  const lines = tables.leaveMessages.where({ activityId });
  return (maxRowId ? lines.filter(({ messageId }) => messageId < maxRowId) : lines).slice(-size).reverse();
};

const frame = (msgSubType: string, msgId: number, msgData: object): Frame => ({
  msgType: 'TYPE_CONTENT',
  msgSubType,
  msgId,
  msgData,
});

/** Adds a line; everybody who reads along sees it at once, its writer on other devices, too. */
export function say(
  user: User,
  activityId: number,
  messageContent: string,
  {
    messageType = DiscussionLine.MESSAGE,
    uuid,
  }: Partial<Pick<StoredLeaveMessage, 'messageType' | 'uuid'>> = {},
): number {
  const line = {
    messageId: newId(),
    activityId,
    userId: user.userId,
    messageContent,
    messageType,
    uuid,
    createTime: Date.now(),
  };
  tables.leaveMessages.insert(line);
  pushToAll(isIn(activityId), ({ userId }) =>
    frame('TYPE_LEAVING_MESSAGE', activityId, leaveMessage(line, userId)),
  );
  return line.messageId;
}

onFrame('TYPE_LEAVING_MESSAGE', (connection, { msgData }, send) => {
  const { activityId } = activityForUser(connection.caller, Number(msgData?.activityId));
  places.set(connection, activityId);
  const historyMsg = linesBefore(activityId, undefined).map((line) => leaveMessage(line, connection.userId));
  const chatNum = tables.leaveMessages.count({ activityId });
  send(frame('TYPE_HISTORY_LEAVING_MESSAGE', activityId, { historyMsg, chatNum }));
});

// Leaving one and entering the next may come in either order.
onFrame('TYPE_OUT_LEAVING_MESSAGE', (connection, { msgData }) => {
  if (places.get(connection) === Number(msgData?.activityId)) places.delete(connection);
});

export const participantRow = (user: User, activityId: number, viewerId: number): ActivityParticipant => ({
  ...userRow(user, viewerId),
  boughtTicketNum: tables.tickets
    .where({ userId: user.userId, activityId })
    .filter(({ state }) => state !== TicketState.GIVEN_UP && state !== TicketState.WAITING).length,
});

/** Who takes part, as a viewer finds them listed: friends come first. */
export function friendsFirst(people: User[], viewerId: number) {
  const ids = new Set(friendIdsOf(viewerId));
  const [friends, others] = partition(people, ({ userId }) => ids.has(userId));
  return { listed: [...friends, ...others], friendCount: friends.length };
}

/** The strip as the app draws it: whole rows, and in place of the tenth member a way to the others. */
function strip(people: User[], activityId: number, viewerId: number) {
  const cells: object[] = people
    .slice(0, 2 * ROW_SIZE)
    .map((user) => participantRow(user, activityId, viewerId));
  if (cells.length === 2 * ROW_SIZE) cells[cells.length - 1] = { type: 'more' };
  while (cells.length % ROW_SIZE !== 0) cells.push({});
  return cells;
}

/** However many sign up at once, nobody has to see more than two steps a second: neither visitors nor organisers. */
const TELL_AFTER_MS = 500;
const toTell = new Set<number>();

function tellMembers(activityId: number) {
  toTell.delete(activityId);
  const activity = activityOf(activityId);
  // The seed has been put back meanwhile.
  if (!activity) return;
  const people = participantsOf(activityId);
  pushToAll(isIn(activityId), ({ userId }) => {
    const { listed, friendCount } = friendsFirst(people, userId);
    return frame('TYPE_ACTIVITY_MEMBER', activityId, {
      userInfo: strip(listed, activityId, userId),
      friendCount,
      participantCount: people.length,
    });
  });
  tellColleagues(groupOf(activity).communityId);
  for (const { communityId } of partnersOf(activity)) tellColleagues(communityId);
}

onMembersChanged((activityId) =>
  onSuccess(() => {
    if (toTell.has(activityId)) return;
    toTell.add(activityId);
    setTimeout(tellMembers, TELL_AFTER_MS, activityId).unref();
  }),
);

import { ActivityVisibilityType, MembershipStatus } from '../../src/shared/api/types';
import { activityOf, groupOf, newId, newUser, tables } from '../base/store';
import type { StoredMessage } from '../base/tables';
import { DAY_MS, MINUTE_MS } from '../base/times';
import { store } from '../rules/chat';
import { Who } from './names';
import { addKind, signUp } from './tickets';

// A world as large as wanted, to see how the app and the server bear it.

const ACTIVITIES_A_COMMUNITY = 20;

/** Copies of the city's own activities stand at the head of its lists: "第1场 …", "第2场 …". */
export function addActivities(city: string, count: number) {
  const models = tables.activities
    .where({ city, isDissolved: false })
    .filter((activity) => groupOf(activity).activityVisibilityType === ActivityVisibilityType.ACCESS_ALL);
  const soon = Date.now() + 20 * MINUTE_MS;
  let communityId = 0;
  for (let i = 0; i < count && models.length > 0; i++) {
    const model = models[i % models.length] as (typeof models)[number];
    const [id, group] = [newId(), groupOf(model)];
    if (i % ACTIVITIES_A_COMMUNITY === 0) {
      communityId = newId();
      tables.communities.insert({
        ...tables.communities.get({ communityId: group.communityId }),
        communityId,
      });
    }
    const activityName = `第${i + 1}场 ${group.activityName}`;
    tables.activityGroups.insert({ ...group, groupId: id, communityId, activityName });
    const times = { activityMeetTime: soon + i, activityFinishTime: soon + DAY_MS };
    const activity = { ...model, ...times, activityId: id, groupId: id };
    tables.activities.insert(activity);
    addKind(tables, activity);
  }
}

/** Gives one community so many more activities, each with so many sessions, and posts. */
export function addToCommunity(communityId: number, count: number, sessions = 1) {
  const models = tables.activityGroups.where({
    communityId,
    activityVisibilityType: ActivityVisibilityType.ACCESS_ALL,
  });
  const posts = [...tables.posts.all()].filter(({ state }) => state === 'shown');
  for (let i = 0; i < count && models.length > 0; i++) {
    const [id, group] = [newId(), models[i % models.length] as (typeof models)[number]];
    const [activity] = tables.activities.where({ groupId: group.groupId });
    if (!activity) continue;
    const activityName = `第${i + 1}场 ${group.activityName}`;
    tables.activityGroups.insert({ ...group, groupId: id, activityName, isPinned: false });
    for (let day = 1; day <= sessions; day++) {
      const begin = Date.now() + day * DAY_MS;
      const times = { activityMeetTime: begin + i, activityFinishTime: begin + DAY_MS };
      const activityId = day === 1 ? id : newId();
      tables.activities.insert({ ...activity, ...times, activityId, groupId: id, isDissolved: false });
    }
    const post = posts[i % posts.length];
    if (post) tables.posts.insert({ ...post, postId: newId(), communityId, createTime: Date.now() + i });
  }
}

/** Makes a user; answers the id. */
function addPerson(userNick: string, i: number): number {
  const userId = newId();
  const person = newUser({
    userId,
    userNick,
    mobilePhone: String(15_000_000_000 + userId),
    // The server draws each picture on the machine that measures.
    userAvatarUrl: `/picture/avatar/${i % 40}.png`,
    userSex: i % 2 ? 'M' : 'F',
    userBirthday: `${1970 + (i % 35)}/06/01`,
    userConstellation: '双子座',
  });
  tables.users.insert(person);
  return userId;
}

/** So many more people take part in an activity. */
export function addParticipants(activityId: number, count: number) {
  const activity = activityOf(activityId);
  const kind = tables.ticketKinds.find({ activityId });
  if (!activity || !kind) return;
  tables.ticketKinds.change(kind, { ticketNumberLimit: true });
  for (let i = 0; i < count; i++) signUp(tables, activity, kind, addPerson(`队员${i + 1}号`, i));
}

/** Names of every letter, and some of none. */
const familyNames = [...'安白陈丁鄂方高何金孔李马倪欧潘秦任孙唐吴徐杨赵8'];

/** So many more people follow a community. */
export function addFans(communityId: number, count: number) {
  for (let i = 0; i < count; i++)
    tables.memberships.insert({
      communityId,
      userId: addPerson(`${familyNames[i % familyNames.length]}粉丝${i + 1}`, i),
      membershipStatusId: MembershipStatus.FOLLOWER,
      joinedAt: Date.now(),
    });
}

/** The main user has written with everybody, in turns. */
export function addMessages(count: number) {
  const [model] = tables.messages.all() as [StoredMessage];
  const others = tables.users.where({ isDelete: false }).filter(({ userId }) => userId !== Who.LIN);
  for (let i = 0; i < count; i++) {
    const messageId = newId();
    const { userId = 0 } = others[i % others.length] ?? {};
    store({
      ...model,
      messageId,
      userId,
      uuid: `crowd-${messageId}`,
      roomKey: `users_${Who.LIN}_${userId}`,
      createTime: Date.now(),
      messageContent: `第${i + 1}条`,
      messageContentType: 0,
      shareId: undefined,
    });
  }
}

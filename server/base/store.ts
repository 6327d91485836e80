import { VerifyStatus } from '../../src/shared/api/types';
import { MOST_ROWS } from '../../src/shared/paging';
import type { Table } from './table';
import type { Activity, ActivityGroup, Tables, User } from './tables';

const FIRST_INSTANT = 1e12;
const PAGE_SIZE = 10;

/** The whole state; a restart gives the seed back. */
export let tables: Tables;

/** The seed's rows have smaller numbers than all that come later. */
export const LAST_SEED_ID = 100_000;

/**
 * Goes on from the time of the start, in hundredths of a second: phones keep what belonged to the numbers from before a
 * restart, so nobody else may get one of them. Fewer are given out than time passes.
 */
let lastId = Math.floor(Date.now() / 10);

/** A new number that no other row bears, nor did before a restart. */
export const newId = () => ++lastId;

export function setTables(fresh: Tables) {
  tables = fresh;
}

type Facts = Pick<
  User,
  'userId' | 'mobilePhone' | 'userNick' | 'userSex' | 'userBirthday' | 'userConstellation'
> &
  Partial<User>;

/** Somebody who has told no more than these facts. */
export const newUser = (facts: Facts): User => ({
  showAgeType: 0,
  slogan: '',
  province: '',
  city: '',
  universityGraduated: '',
  company: '',
  industry: '',
  fenloCode: `FL${LAST_SEED_ID + facts.userId}`,
  showFollowing: 1,
  showLike: 1,
  showActivity: 1,
  isDelete: false,
  certifiedStatus: VerifyStatus.NONE,
  certifiedMsg: '',
  realName: '',
  idCard: '',
  ...facts,
  userAvatarUrl: facts.userAvatarUrl || `/picture/avatar/${facts.userId}.png`,
});

/** What is left of an account that was deleted: others' lists and chats go on, without a detail of the person. */
export const nobody = {
  isDelete: true,
  userNick: '已注销用户',
  userAvatarUrl: '/picture/nobody/deleted.png',
  userSex: 'N',
  mobilePhone: '',
  userBirthday: '',
  userConstellation: '',
  // An empty star sign in place of an age.
  showAgeType: 1,
  slogan: '',
  province: '',
  city: '',
  universityGraduated: '',
  company: '',
  industry: '',
  certifiedStatus: VerifyStatus.NONE,
  certifiedMsg: '',
  realName: '',
  idCard: '',
  unionId: undefined,
  appleId: undefined,
} as const satisfies Partial<User>;

export const userOf = (userId: number) => tables.users.find({ userId });

export const communityOf = (communityId: number | undefined | null) =>
  tables.communities.find({ communityId: communityId ?? 0 });

export const activityOf = (activityId: number | undefined | null) =>
  tables.activities.find({ activityId: activityId ?? 0 });

export const groupOf = ({ groupId }: Pick<Activity, 'groupId'>): ActivityGroup =>
  tables.activityGroups.get({ groupId });

export const roleOf = (userId: number, communityId: number): number =>
  tables.memberships.find({ communityId, userId })?.membershipStatusId ?? 0;

export const areFriends = (userId: number, friendId: number) => tables.friendships.has({ userId, friendId });

export const follows = (userId: number, followedUserId: number) =>
  tables.follows.has({ userId, followedUserId });

export const friendIdsOf = (userId: number) =>
  tables.friendships.where({ userId }).map(({ friendId }) => friendId);

function moveBack(value: unknown, ms: number): unknown {
  if (typeof value === 'number') return value >= FIRST_INSTANT ? value - ms : value;
  if (Array.isArray(value)) return value.map((item) => moveBack(item, ms));
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, moveBack(item, ms)]));
  return value;
}

/** Lets time pass by moving every stored instant back; tokens stay, so that nobody is signed out by it. */
export function age(ms: number) {
  for (const [name, table] of Object.entries(tables) as [keyof Tables, Table<object>][])
    if (name !== 'tokens') table.renew((row) => moveBack(row, ms) as object);
}

/** One page of a list; a call that names no page gets everything. */
export function paged<Row>(
  rows: Iterable<Row>,
  { page, size }: { page?: number | null; size?: number | null },
): Row[] {
  if (!page) return [...rows];
  const length = Math.min(size || PAGE_SIZE, MOST_ROWS);
  const end = page * length;
  const found: Row[] = [];
  let place = 0;
  // What comes after the page is never looked for.
  for (const row of rows) {
    if (place >= end - length) found.push(row);
    if (++place >= end) break;
  }
  return found;
}

/** A page of what may be all activities or posts there are; the first one, unless a call names another. */
export const pageOf = <Row>(
  rows: Iterable<Row>,
  { page, size }: { page?: number | null; size?: number | null },
) => paged(rows, { page: page || 1, size });

/** What follows the row that the app holds last; by pages as long as it names none. A row that is gone ends the list. */
export function pagedAfter<Row>(
  rows: Row[],
  idOf: (row: Row) => number,
  { cursor, page, size }: { cursor?: number | null; page?: number | null; size?: number | null },
): Row[] {
  if (!cursor || cursor < 0) return paged(rows, { page: page || 1, size });
  const from = rows.findIndex((row) => idOf(row) === cursor) + 1;
  return from === 0 ? [] : rows.slice(from, from + (size || PAGE_SIZE));
}

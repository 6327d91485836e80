import type { ActivityParticipant } from '@/shared/api/types';

/** A member, an empty place in a row, or the way to the others. */
export type MemberCell = Partial<ActivityParticipant> & { type?: string };

const ROW = 5;
const MOST = 2 * ROW;

/** Stands there until the members are known. */
export const emptyRow: MemberCell[] = Array.from({ length: ROW }, () => ({}));

/** Fills one or two whole rows; the tenth place of a full list leads to everybody. */
export function toCells(members: ActivityParticipant[]): MemberCell[] {
  if (members.length >= MOST) return [...members.slice(0, MOST - 1), { type: 'more' }];
  const empty = (ROW - (members.length % ROW)) % ROW;
  return [...members, ...emptyRow.slice(0, empty)];
}

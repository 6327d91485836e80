import { isEqual, isPlainObject } from 'es-toolkit/predicate';

interface Row {
  ticketId?: number;
  activityId?: number;
  communityId?: number;
  formKey?: string;
  activityStatusId?: number;
  isSoldTicket?: boolean;
}
/** Sessions, kinds of tickets and partners keep their ids. Other lists are taken as a whole. */
const idOf = ({ ticketId, activityId, communityId }: Row) => ticketId || activityId || communityId;
const areRows = (value: unknown): value is Row[] =>
  Array.isArray(value) && value.some((row: Row) => idOf(row) || row.formKey);

/** What was added here has no id as long as nobody here has heard that it was saved, but a name of its own. */
const isSame = (one: Row, other: Row) =>
  (!!idOf(one) && idOf(one) === idOf(other)) || (!!one.formKey && one.formKey === other.formKey);

/** What only the server says of a row. */
const marksOf = ({ ticketId, activityId, activityStatusId, isSoldTicket }: Row): Row => ({
  ticketId,
  activityId,
  activityStatusId,
  isSoldTicket,
});

function mergedRows(base: Row[], own: Row[], latest: Row[]): Row[] {
  const find = (rows: Row[], row: Row) => rows.find((other) => isSame(other, row));
  return [
    ...latest.flatMap((row) => {
      const [former, changed] = [find(base, row), find(own, row)];
      if (changed) return [merged(former ?? marksOf(changed), changed, row)];
      return former ? [] : [row];
    }),
    // What was added here, or changed here while it was removed there.
    ...own.filter((row) => !find(latest, row) && !base.some((former) => isEqual(former, row))),
  ];
}

/** The latest state of what two people have changed, with one's own changes to its former state. These win. */
export function merged<Value>(base: Value, own: Value, latest: Value): Value {
  if (isEqual(own, base)) return latest;
  if (isEqual(latest, base)) return own;
  if (areRows(own) && areRows(latest)) return mergedRows(areRows(base) ? base : [], own, latest) as Value;
  if (!isPlainObject(base) || !isPlainObject(own) || !isPlainObject(latest)) return own;
  const names = Object.keys({ ...latest, ...own });
  return Object.fromEntries(
    names.map((name) => [name, merged(base[name], own[name], latest[name])]),
  ) as Value;
}

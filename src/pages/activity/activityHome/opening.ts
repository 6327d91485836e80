import { apiCatalogue } from '@/services/api';
import type { ActivityDetailInfo, ActivityListItem } from '@/shared/api/types';

export const timeDelay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

const TOGETHER_MS = 20;

/** Hands the answers on together, once the last is there or soon after the first: they are drawn at once. */
export function together<Calls extends Promise<unknown>[]>(...calls: Calls): Calls {
  const soon = Promise.race(calls).then(() => timeDelay(TOGETHER_MS));
  const ready = Promise.race([Promise.all(calls), soon]);
  return calls.map((call) => ready.then(() => call)) as Calls;
}

/** Asks for what decides whether somebody comes. */
export const askFacts = (activityId: number) =>
  together(
    apiCatalogue.getActivityInfo({ activityId }),
    apiCatalogue.getActivityCurrentUserInfo({ activityId }),
    apiCatalogue.getActivityBottomInfo({ activityId }),
  );

export type FactAnswers = ReturnType<typeof askFacts>;

/** An activity as a card or a row shows it. */
export type ActivityCard = Pick<ActivityListItem, 'activityId'> & Partial<ActivityListItem>;

/** What the page shows of the tapped card: only what stays where it is once the rest comes. */
export type Known = Pick<ActivityDetailInfo, 'activityId'> & Partial<ActivityDetailInfo>;

/** The answers that a tap has asked for. They can't travel among a page's parameters. */
const coming = new WeakMap<Known, FactAnswers>();

/** Asks for the activity of a card, and gives back what its page begins with. */
export function openCard(card: ActivityCard): Known {
  const { activityId, activityName, activityPosterUrl, activityTypeStr, uniteActivity } = card;
  const known = { activityId, activityName, activityPosterUrl, activityTypeStr, uniteActivity };
  coming.set(known, askFacts(activityId));
  return known;
}

/** The first answers for a page. They serve once: a page that is drawn anew asks again. */
export function firstFacts(activityId: number, known?: Known): FactAnswers {
  const asked = known && coming.get(known);
  if (known) coming.delete(known);
  return asked ?? askFacts(activityId);
}

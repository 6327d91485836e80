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

/** What a tap hands to the page: what its card shows, and the answers that are on their way. */
export interface Opening {
  known: Partial<ActivityDetailInfo>;
  facts: FactAnswers;
}

/** Only what stays where it is once the rest comes. */
export const openingOf = (card: ActivityCard): Opening => {
  const { activityId, activityName, activityPosterUrl, activityTypeStr, uniteActivity } = card;
  return {
    known: { activityId, activityName, activityPosterUrl, activityTypeStr, uniteActivity },
    facts: askFacts(activityId),
  };
};

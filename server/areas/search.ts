import { escapeRegExp } from 'es-toolkit';
import {
  type ActivityListItem,
  ActivityStatus,
  type CommunityRow,
  type DynamicInfo,
  SEARCH_TYPE,
  type UserRow,
} from '../../src/shared/api/types';
import { searchWords } from '../../src/shared/searchWords';
import type { Caller, Handlers } from '../base/caller';
import { pageOf, tables } from '../base/store';
import type { Activity } from '../base/tables';
import { fullCityName } from '../rules/cities';
import { peopleFound } from '../rules/people';
import { newestPosts, postRow, textOf } from '../rules/posts';
import { activityRow, activityTypes, communityRow, oneSessionEach, statusOf, userRow } from '../rules/rows';
import { tagsOf } from '../rules/tags';
import { isHiddenFrom, isVisibleTo } from '../rules/visibility';
import { hotWords } from '../seed/texts';

/** The section of a kind shows so many, and an offer to see more. */
const SECTION_SIZE = 5;
/** Where the places of an activity end; in one that is over, they are counted on from there. */
const LAST_PLACE = 3;

interface Query {
  keyword?: string | null;
  cityName?: string | null;
}

const wordsOf = ({ keyword }: Query) => searchWords(keyword ?? '');
const holds = (text: string, word: string) => text.toLowerCase().includes(word.toLowerCase());

/** The place (from 1) by which all words have been found; 0 when one of them is nowhere. */
function lastPlace<Word>(words: Word[], placeOf: (word: Word) => number): number {
  let last = 0;
  for (const word of words) {
    const place = placeOf(word);
    if (place === 0) return 0;
    last = Math.max(last, place);
  }
  return last;
}

/** The place of the text by which all words have been found. */
const placeFound = (words: string[], ...texts: string[]) =>
  lastPlace(words, (word) => texts.findIndex((text) => holds(text, word)) + 1);

/** The rows of one page of what was found; no others get built. */
type Found<Row> = (page: { page?: number | null; size?: number | null }) => Row[];

const found =
  <Item, Row>(items: Iterable<Item>, build: (item: Item) => Row): Found<Row> =>
  (page) =>
    pageOf(items, page).map(build);

/** Without its tags, which are no words. */
const plain = (html: string) => html.replace(/<[^<>]*>/g, '');

/** Where each activity holds the words, by its group: 1 in the name, 2 in the type, 3 in the introduction. */
function placesOf(words: string[]): Map<number, number> {
  const wanted = words.map((word) => {
    const pattern = new RegExp(escapeRegExp(word), 'i');
    return {
      pattern,
      types: activityTypes.filter(({ name }) => pattern.test(name)).map(({ value }) => value),
    };
  });
  const places = new Map<number, number>();
  for (const { groupId, activityName, activityType, activityIntroduction } of tables.activityGroups.all()) {
    const place = lastPlace(wanted, ({ pattern, types }) => {
      if (pattern.test(activityName)) return 1;
      if (types.includes(activityType)) return 2;
      const isIntroduced = pattern.test(activityIntroduction) && pattern.test(plain(activityIntroduction));
      return isIntroduced ? LAST_PLACE : 0;
    });
    if (place > 0) places.set(groupId, place);
  }
  return places;
}

/** What can still be joined comes first, then what is near; in each rank the soonest. */
function ranked(places: Map<number, number>, cityName: string | null | undefined): Activity[] {
  if (places.size === 0) return [];
  const city = cityName && fullCityName(cityName);
  const ranks: Activity[][] = [[], [], [], []];
  const now = Date.now();
  for (const activity of tables.activities.sorted()) {
    if (activity.isDissolved || !places.has(activity.groupId)) continue;
    const isElsewhere = !!city && activity.city !== city;
    ranks[(activity.activityFinishTime <= now ? 2 : 0) + (isElsewhere ? 1 : 0)]?.push(activity);
  }
  return ranks.flat();
}

function activities({ user: { userId } }: Caller, query: Query): Found<ActivityListItem> {
  const places = placesOf(wordsOf(query));
  const hits = oneSessionEach(ranked(places, query.cityName), (activity) => isVisibleTo(activity, userId));
  return found(hits, (activity) => ({
    ...activityRow(activity, userId),
    orderNumber:
      (places.get(activity.groupId) ?? 0) + (statusOf(activity) === ActivityStatus.ENDED ? LAST_PLACE : 0),
  }));
}

function communities({ user: { userId } }: Caller, query: Query): Found<CommunityRow> {
  const words = wordsOf(query);
  const hits = tables.communities.all().flatMap((community) => {
    const { communityId, communityName, communityAnnouncement, communityOverview } = community;
    const tags = tagsOf(community)
      .map(({ tagName }) => tagName)
      .join('\n');
    const place = placeFound(words, communityName, tags, communityAnnouncement, communityOverview);
    const isHidden = community.isDismissed || isHiddenFrom(userId, communityId);
    return place && !isHidden
      ? [{ community, orderNumber: place, members: tables.memberships.count({ communityId }) }]
      : [];
  });
  hits.sort((a, b) => a.orderNumber - b.orderNumber || b.members - a.members);
  return found(hits, ({ community, orderNumber }) => ({ ...communityRow(community, userId), orderNumber }));
}

const users = ({ user }: Caller, { keyword }: Query): Found<UserRow> =>
  found(peopleFound(user, keyword?.trim() ?? ''), (hit) => userRow(hit, user.userId));

function posts({ user: { userId } }: Caller, query: Query): Found<DynamicInfo> {
  const words = wordsOf(query);
  const hits = newestPosts(userId, (post) => placeFound(words, textOf(post)) > 0);
  return found(hits, (post) => postRow(post, userId));
}

/** The first rows of a kind, and whether there are more. */
function section<Row>(hits: Found<Row>): [rows: Row[], showMoreText: string] {
  const rows = hits({ page: 1, size: SECTION_SIZE + 1 });
  return [rows.slice(0, SECTION_SIZE), rows.length > SECTION_SIZE ? '更多' : ''];
}

export const search: Handlers<'getHotSearchList' | 'searchAll' | 'searchByType'> = {
  getHotSearchList: () => hotWords,
  searchAll(caller, query) {
    const [activitySearchList, moreActivities] = section(activities(caller, query));
    const [communitySearchList, moreCommunities] = section(communities(caller, query));
    const [userSearchList, moreUsers] = section(users(caller, query));
    const [postSearchList, morePosts] = section(posts(caller, query));
    return {
      activitySearch: { activitySearchList, showMoreText: moreActivities },
      communitySearch: { communitySearchList, showMoreText: moreCommunities },
      userSearch: { userSearchList, showMoreText: moreUsers },
      postSearch: { postSearchList, showMoreText: morePosts },
    };
  },
  searchByType(caller, { type, ...query }) {
    const find = {
      [SEARCH_TYPE.Activity]: activities,
      [SEARCH_TYPE.Community]: communities,
      [SEARCH_TYPE.User]: users,
      [SEARCH_TYPE.Dynamic]: posts,
    }[type ?? SEARCH_TYPE.All];
    return {
      resultList: find ? find(caller, query)(query) : [],
    };
  },
};

import { escapeRegExp } from 'es-toolkit';
import {
  type ActivityListItem,
  ActivityStatus,
  type CommunityRow,
  type DynamicInfo,
  type UserRow,
} from '../../src/services/api/types';
import type { Caller, Handlers } from '../caller';
import { fullCityName } from '../cities';
import { newestPosts, postRow, textOf } from '../posts';
import {
  activityRow,
  activityTypes,
  blackAuthOf,
  communityRow,
  isVisibleTo,
  oneSessionEach,
  statusOf,
  userRow,
} from '../rows';
import { hotWords } from '../seed/texts';
import { areFriends, paged, tables } from '../store';
import type { Activity, User } from '../tables';
import { tagsOf } from '../tags';

const Kind = { ACTIVITY: 1, COMMUNITY: 2, USER: 3, POST: 4 } as const;
/** The section of a kind shows so many, and an offer to see more. */
const SECTION_SIZE = 5;
/** Where the places of an activity end; in one that is over, they are counted on from there. */
const LAST_PLACE = 3;

interface Query {
  keyword?: string | null;
  cityName?: string | null;
}

const holds = (text: string, keyword: string) => text.toLowerCase().includes(keyword.toLowerCase());

/** The place (from 1) of the first text that holds the word; 0 when none does. */
const placeFound = (keyword: string, ...texts: string[]) =>
  texts.findIndex((text) => holds(text, keyword)) + 1;

/** The rows of one page of what was found; no others get built. */
type Found<Row> = (page: { page?: number | null; size?: number | null }) => Row[];

const found =
  <Item, Row>(items: Iterable<Item>, build: (item: Item) => Row): Found<Row> =>
  (page) =>
    paged(items, page).map(build);

/** Without its tags, which are no words. */
const plain = (html: string) => html.replace(/<[^<>]*>/g, '');

/** Where each activity holds a word, by its group: 1 in the name, 2 in the type, 3 in the introduction. */
function placesOf(word: string): Map<number, number> {
  const pattern = new RegExp(escapeRegExp(word), 'i');
  const types = activityTypes.filter(({ name }) => pattern.test(name)).map(({ value }) => value);
  const places = new Map<number, number>();
  for (const { groupId, activityName, activityType, activityIntroduction } of tables.activityGroups.all())
    if (pattern.test(activityName)) places.set(groupId, 1);
    else if (types.includes(activityType)) places.set(groupId, 2);
    else if (pattern.test(activityIntroduction) && pattern.test(plain(activityIntroduction)))
      places.set(groupId, LAST_PLACE);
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

function activities({ user: { userId } }: Caller, { keyword, cityName }: Query): Found<ActivityListItem> {
  const word = keyword?.trim() ?? '';
  const places = word ? placesOf(word) : new Map<number, number>();
  const hits = oneSessionEach(ranked(places, cityName), (activity) => isVisibleTo(activity, userId));
  return found(hits, (activity) => ({
    ...activityRow(activity, userId),
    orderNumber:
      (places.get(activity.groupId) ?? 0) + (statusOf(activity) === ActivityStatus.ENDED ? LAST_PLACE : 0),
  }));
}

function communities({ user: { userId } }: Caller, { keyword }: Query): Found<CommunityRow> {
  const word = keyword?.trim() ?? '';
  const hits = tables.communities.all().flatMap((community) => {
    const { communityId, communityName, communityAnnouncement, communityOverview } = community;
    const tags = tagsOf(community)
      .map(({ tagName }) => tagName)
      .join('\n');
    const place = word && placeFound(word, communityName, tags, communityAnnouncement, communityOverview);
    const isHidden = community.isDismissed || blackAuthOf(userId, communityId) === 2;
    return place && !isHidden
      ? [{ community, orderNumber: place, members: tables.memberships.count({ communityId }) }]
      : [];
  });
  hits.sort((a, b) => a.orderNumber - b.orderNumber || b.members - a.members);
  return found(hits, ({ community, orderNumber }) => ({ ...communityRow(community, userId), orderNumber }));
}

/** Whose nickname, remark or number holds the word; friends come first. */
export function peopleFound({ userId }: User, word: string): User[] {
  if (!word) return [];
  const remarks = new Map(
    tables.remarks.where({ userId }).map(({ aboutId, remarkName }) => [aboutId, remarkName]),
  );
  const isStranger = (found: User) => Number(!areFriends(userId, found.userId));
  return tables.users
    .all()
    .filter(
      (one) =>
        !one.isDelete &&
        (holds(one.userNick, word) || holds(remarks.get(one.userId) ?? '', word) || one.fenloCode === word),
    )
    .sort((a, b) => isStranger(a) - isStranger(b) || a.userId - b.userId);
}

const users = ({ user }: Caller, { keyword }: Query): Found<UserRow> =>
  found(peopleFound(user, keyword?.trim() ?? ''), (hit) => userRow(hit, user.userId));

function posts({ user: { userId } }: Caller, { keyword }: Query): Found<DynamicInfo> {
  const word = keyword?.trim() ?? '';
  const hits = word ? newestPosts(userId, (post) => holds(textOf(post), word)) : [];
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
      [Kind.ACTIVITY]: activities,
      [Kind.COMMUNITY]: communities,
      [Kind.USER]: users,
      [Kind.POST]: posts,
    }[type ?? 0];
    return {
      resultList: find ? find(caller, query)(query) : [],
    };
  },
};

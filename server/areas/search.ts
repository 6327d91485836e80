import type { ActivityListItem, CommunityRow, DynamicInfo, UserRow } from '../../src/services/api/types';
import type { Caller, Handlers } from '../caller';
import { fullCityName } from '../cities';
import { newestPosts, postRow, textOf } from '../posts';
import {
  activityRow,
  blackAuthOf,
  communityRow,
  isVisibleTo,
  oneSessionEach,
  soonestFirst,
  statusOf,
  typeNameOf,
  userRow,
} from '../rows';
import { hotWords } from '../seed/texts';
import { areFriends, paged, tables } from '../store';
import type { Activity, User } from '../tables';

const Kind = { ACTIVITY: 1, COMMUNITY: 2, USER: 3, POST: 4 } as const;
/** The section of a kind shows so many, and an offer to see more. */
const SECTION_SIZE = 5;

interface Query {
  keyword?: string | null;
  cityName?: string | null;
}

const holds = (text: string, keyword: string) => text.toLowerCase().includes(keyword.toLowerCase());

/** The place (from 1) of the first text that holds the word; 0 when none does. */
const placeFound = (keyword: string, ...texts: string[]) =>
  texts.findIndex((text) => holds(text, keyword)) + 1;

/** What was found, and the row that is drawn of it. Only the rows that are shown get built. */
interface Found<Row> {
  length: number;
  rows(page: { page?: number | null; size?: number | null }): Row[];
}

const found = <Item, Row>(items: Item[], build: (item: Item) => Row): Found<Row> => ({
  length: items.length,
  rows: (page) => paged(items, page).map(build),
});

function activities({ user: { userId } }: Caller, { keyword, cityName }: Query): Found<ActivityListItem> {
  const word = keyword?.trim() ?? '';
  const city = cityName ? fullCityName(cityName) : '';
  const hits: { activity: Activity; orderNumber: number; isEnded: boolean; isElsewhere: boolean }[] = [];
  for (const group of word ? tables.activityGroups.all() : []) {
    const place = placeFound(word, group.activityName, typeNameOf(group), group.activityIntroduction);
    if (!place) continue;
    for (const activity of tables.activities.where({ groupId: group.groupId, isDissolved: false })) {
      if (!isVisibleTo(activity, userId)) continue;
      const isEnded = statusOf(activity) === 2;
      const orderNumber = isEnded ? place + 3 : place;
      hits.push({ activity, orderNumber, isEnded, isElsewhere: activity.city !== city });
    }
  }
  // What can still be joined comes first, then what is near.
  hits.sort(
    (a, b) =>
      Number(a.isEnded) - Number(b.isEnded) ||
      Number(a.isElsewhere) - Number(b.isElsewhere) ||
      soonestFirst(a.activity, b.activity),
  );
  const shown = new Set(oneSessionEach(hits.map(({ activity }) => activity)));
  return found(
    hits.filter(({ activity }) => shown.has(activity)),
    ({ activity, orderNumber }) => ({ ...activityRow(activity, userId), orderNumber }),
  );
}

function communities({ user: { userId } }: Caller, { keyword }: Query): Found<CommunityRow> {
  const word = keyword?.trim() ?? '';
  const hits = [...tables.communities.all()].flatMap((community) => {
    const { communityId, communityName, communityTags, communityAnnouncement, communityOverview } = community;
    const tags = communityTags.join('\n');
    const place = word && placeFound(word, communityName, tags, communityAnnouncement, communityOverview);
    const isHidden = community.isDismissed || blackAuthOf(userId, communityId) === 2;
    return place && !isHidden
      ? [{ community, orderNumber: place, members: tables.memberships.count({ communityId }) }]
      : [];
  });
  hits.sort((a, b) => a.orderNumber - b.orderNumber || b.members - a.members);
  return found(hits, ({ community, orderNumber }) => ({ ...communityRow(community, userId), orderNumber }));
}

function users({ user }: Caller, { keyword }: Query): Found<UserRow> {
  const word = keyword?.trim() ?? '';
  const remarks = new Map(
    tables.remarks.where({ userId: user.userId }).map(({ aboutId, remarkName }) => [aboutId, remarkName]),
  );
  const hits = [...tables.users.all()].filter(
    ({ userId, userNick, fenloCode, isDelete }) =>
      word &&
      !isDelete &&
      (holds(userNick, word) || holds(remarks.get(userId) ?? '', word) || fenloCode === word),
  );
  const isStranger = ({ userId }: User) => Number(!areFriends(user.userId, userId));
  hits.sort((a, b) => isStranger(a) - isStranger(b) || a.userId - b.userId);
  return found(hits, (hit) => userRow(hit, user.userId));
}

function posts({ user: { userId } }: Caller, { keyword }: Query): Found<DynamicInfo> {
  const word = keyword?.trim() ?? '';
  const hits = word ? [...newestPosts(userId, (post) => holds(textOf(post), word))] : [];
  return found(hits, (post) => postRow(post, userId));
}

const showMoreText = ({ length }: Found<unknown>) => (length > SECTION_SIZE ? '更多' : '');
const first = <Row>(hits: Found<Row>) => hits.rows({ page: 1, size: SECTION_SIZE });

export const search: Handlers<'getHotSearchList' | 'searchAll' | 'searchByType'> = {
  getHotSearchList: () => hotWords,
  searchAll(caller, query) {
    const [activityHits, communityHits, userHits, postHits] = [
      activities(caller, query),
      communities(caller, query),
      users(caller, query),
      posts(caller, query),
    ];
    return {
      activitySearch: {
        activitySearchList: first(activityHits),
        showMoreText: showMoreText(activityHits),
      },
      communitySearch: {
        communitySearchList: first(communityHits),
        showMoreText: showMoreText(communityHits),
      },
      userSearch: { userSearchList: first(userHits), showMoreText: showMoreText(userHits) },
      postSearch: { postSearchList: first(postHits), showMoreText: showMoreText(postHits) },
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
      resultList: find ? find(caller, query).rows(query) : [],
    };
  },
};

import type { ActivityListItem, CommunityRow, UserRow } from '../../src/services/api/types';
import type { Caller, Handlers } from '../caller';
import { fullCityName } from '../cities';
import {
  activityRow,
  blackAuthOf,
  communityRow,
  isVisibleTo,
  oneSessionEach,
  soonestFirst,
  statusOf,
  userRow,
} from '../rows';
import { hotWords } from '../seed/texts';
import { groupOf, paged, tables } from '../store';

const Kind = { ACTIVITY: 1, COMMUNITY: 2, USER: 3 } as const;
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

function activities({ user: { userId } }: Caller, { keyword, cityName }: Query): ActivityListItem[] {
  const word = keyword?.trim() ?? '';
  const city = cityName ? fullCityName(cityName) : '';
  const isElsewhere = (row: { city: string }) => Number(row.city !== city);
  const visible = tables.activities.filter((row) => !row.isDissolved && isVisibleTo(row, userId));
  const found = visible.flatMap((activity) => {
    const { activityName, activityIntroduction } = groupOf(activity);
    const row = activityRow(activity, userId);
    const place = word && placeFound(word, activityName, row.activityTypeStr, activityIntroduction);
    const isEnded = statusOf(activity) === 2;
    return place ? [{ activity, isEnded, row: { ...row, orderNumber: isEnded ? place + 3 : place } }] : [];
  });
  // What can still be joined comes first, then what is near.
  found.sort(
    (a, b) =>
      Number(a.isEnded) - Number(b.isEnded) ||
      isElsewhere(a.activity) - isElsewhere(b.activity) ||
      soonestFirst(a.activity, b.activity),
  );
  const shown = oneSessionEach(found.map(({ activity }) => activity));
  return found.filter(({ activity }) => shown.includes(activity)).map(({ row }) => row);
}

function communities({ user: { userId } }: Caller, { keyword }: Query): CommunityRow[] {
  const word = keyword?.trim() ?? '';
  return tables.communities
    .filter((row) => !row.isDismissed && blackAuthOf(userId, row.communityId) !== 2)
    .flatMap((community) => {
      const { communityName, communityTags, communityAnnouncement, communityOverview } = community;
      const tags = communityTags.join('\n');
      const place = word && placeFound(word, communityName, tags, communityAnnouncement, communityOverview);
      return place ? [{ ...communityRow(community, userId), orderNumber: place }] : [];
    })
    .sort((a, b) => a.orderNumber - b.orderNumber || b.memberNum - a.memberNum);
}

function users({ user }: Caller, { keyword }: Query): UserRow[] {
  const word = keyword?.trim() ?? '';
  return tables.users
    .filter((known) => !known.isDelete && word !== '')
    .map((known) => userRow(known, user.userId))
    .filter((row) => holds(row.userNick, word) || holds(row.remarkName, word) || row.fenloCode === word)
    .sort((a, b) => Number(b.isFriend) - Number(a.isFriend) || a.userId - b.userId);
}

const showMoreText = (rows: unknown[]) => (rows.length > SECTION_SIZE ? '更多' : '');
const first = <Row>(rows: Row[]) => rows.slice(0, SECTION_SIZE);

export const search: Handlers<'getHotSearchList' | 'searchAll' | 'searchByType'> = {
  getHotSearchList: () => hotWords,
  searchAll(caller, query) {
    const [activityRows, communityRows, userRows] = [
      activities(caller, query),
      communities(caller, query),
      users(caller, query),
    ];
    return {
      activitySearch: {
        activitySearchList: first(activityRows),
        showMoreText: showMoreText(activityRows),
      },
      communitySearch: {
        communitySearchList: first(communityRows),
        showMoreText: showMoreText(communityRows),
      },
      userSearch: { userSearchList: first(userRows), showMoreText: showMoreText(userRows) },
      postSearch: { postSearchList: [], showMoreText: '' },
    };
  },
  searchByType(caller, { type, ...query }) {
    const find = { [Kind.ACTIVITY]: activities, [Kind.COMMUNITY]: communities, [Kind.USER]: users }[
      type ?? 0
    ];
    return {
      resultList: find ? paged<ActivityListItem | CommunityRow | UserRow>(find(caller, query), query) : [],
    };
  },
};

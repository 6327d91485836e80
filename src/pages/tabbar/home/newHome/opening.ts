import { apiCatalogue, isOk } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { EarlyAnswer } from '@/services/EarlyAnswer';
import { getLocation } from '@/services/location';
import type { ApiResult, HomeActivityType, HomepageActivityGroup, LocationInfo } from '@/shared/api/types';

/** The tab with which the feed opens. */
export const firstType = (types: HomeActivityType[]) => types.find(({ key }) => key === 'ALL') ?? types[0];

/** The name of a type's tab among the routes. */
export const routeOf = ({ key }: HomeActivityType) => `home_${key}`;

export const feedQuery = (type: string, city: string, cityArea = '', dateStr = '') => ({
  page: 1,
  size: 10,
  type,
  city,
  cityArea,
  dateStr,
});

export const openingTypes = new EarlyAnswer<ApiResult<HomeActivityType[]> | undefined>();
export const openingLocation = new EarlyAnswer<LocationInfo | undefined>();

type FeedReply = ApiResult<HomepageActivityGroup[]> | undefined;

/** The feed's first request, which its tab takes over whether it has been answered or not. */
interface OpeningFeed {
  type: string;
  city: string;
  coming: Promise<FeedReply>;
  reply?: FeedReply;
}
export const openingFeed = new EarlyAnswer<OpeningFeed | undefined>();

/** A position that comes a moment later would have everything asked for again, and the cards change under the finger. */
const POSITION_MS = 300;

async function askForFeed(location: Promise<unknown>): Promise<OpeningFeed | undefined> {
  const types = await openingTypes.wait(apiCatalogue.getActivityTypeList());
  const type = isOk(types) ? firstType(types.data)?.value : undefined;
  if (!type) return undefined;
  await Promise.race([location, new Promise((resolve) => setTimeout(resolve, POSITION_MS))]);
  const city = openingLocation.arrived?.city ?? '';
  const feed: OpeningFeed = {
    type,
    city,
    coming: apiCatalogue.getHomepageActivityList(feedQuery(type, city)).then((reply) => {
      feed.reply = reply;
      return reply;
    }),
  };
  return feed;
}

const forget = () => {
  for (const answer of [openingTypes, openingLocation, openingFeed]) void answer.take();
};

/** Asks for what the home page shows first, while its code is still on its way. */
export async function openHome() {
  // What one sign-in was answered is nothing for the next.
  appStore.sub(globalAtoms.signedInAtom, forget);
  const location = openingLocation.wait(getLocation({ lastLocation: true }));
  await (await openingFeed.wait(askForFeed(location)))?.coming;
}

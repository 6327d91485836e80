import type { PageLoader } from './LazyPage';
import type { LaterName } from './laterPages';
import type { PageParams } from './params';

/** The pages with which the app mostly opens, each in a file of its own. */
const firstPages = {
  SignIn: () => import('@/pages/auth/SignIn'),
  // Code that two pages load each for itself would be loaded with the first page, whichever that is.
  OldHome: () => import('@/pages/tabbar/TabStack').then(({ Home }) => ({ default: Home })),
  Tab: () => import('@/pages/tabbar/TabStack'),
} satisfies Partial<{ [Name in keyof PageParams]: PageLoader<PageParams[Name]> }>;

/** All other pages share one file, so that the start stays small however many there are. */
export const loadLaterPages = () => import('./laterPages');

const later = (name: LaterName) => async () => (await loadLaterPages()).laterPages[name]();

const loaders = new Map<string, PageLoader<unknown>>();

/** What loads a page's code; asked for again, it is the same function. */
export function loaderOf(name: keyof PageParams): PageLoader<unknown> {
  const first = (firstPages as Partial<Record<string, unknown>>)[name];
  const load = loaders.get(name) ?? ((first ?? later(name as LaterName)) as PageLoader<unknown>);
  loaders.set(name, load);
  return load;
}

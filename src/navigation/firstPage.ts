import { openHome } from '@/pages/tabbar/home/newHome/opening';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { loadPage } from './LazyPage';
import { loaderOf } from './pages';

/** Behind the splash nobody notices so short a wait for the page's content. */
const CONTENT_MS = 200;
/** Later than this the page itself says that it is still loading. */
const LONGEST_WAIT_MS = 3000;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function load() {
  if (!appStore.get(globalAtoms.signedInAtom)) return loadPage(loaderOf('SignIn'));
  if (appStore.get(globalAtoms.UserType) === UserType.MANAGE)
    return loadPage(
      appStore.get(globalAtoms.CommunityToB)?.communityId
        ? loaderOf('MainTab')
        : loaderOf('ChangeCommunityPage'),
    );
  const content = openHome();
  await loadPage(loaderOf('Tab'));
  await Promise.race([content, pause(CONTENT_MS)]);
}

/**
 * This long after its code has come the first page rests, and the next one should open at once. An activity's page is the
 * largest, and mostly the next.
 */
const LATER_PAGES_MS = 3000;

let loading: Promise<unknown> | undefined;

/** Loads the page with which the app opens, so that it is drawn at once. One that can't be loaded says so itself. */
export function loadFirstPage() {
  if (loading) return loading;
  loading = Promise.race([load().catch(() => {}), pause(LONGEST_WAIT_MS)]);
  // One that doesn't come now is asked for again by the page that needs it.
  void loading
    .then(() => pause(LATER_PAGES_MS))
    .then(() => loadPage(loaderOf('ActivityHome')))
    .catch(() => {});
  return loading;
}

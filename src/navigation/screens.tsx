import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { LazyPage } from './LazyPage';
import { loaderOf } from './pages';
import type { PageParams } from './params';
import type { PageProps } from './types';

type PageName = keyof PageParams;

interface Exceptions<Name> {
  /** Pages for which the navigator draws its header; all others draw their own. */
  stackHeader?: readonly Name[];
  noSwipeBack?: readonly Name[];
  /** Pages that stand there at once, without sliding in. */
  atOnce?: readonly Name[];
}

/** The entries of one navigator, in the order of `names`. */
export function screensOf<Name extends PageName>(
  names: readonly Name[],
  { stackHeader = [], noSwipeBack = [], atOnce = [] }: Exceptions<Name> = {},
) {
  return names.map((name) => {
    const options: NativeStackNavigationOptions = {};
    if (!stackHeader.includes(name)) options.headerShown = false;
    if (noSwipeBack.includes(name)) options.gestureEnabled = false;
    if (atOnce.includes(name)) options.animation = 'none';
    const load = loaderOf(name);
    return { name, options, children: (props: object) => <LazyPage {...(props as PageProps)} load={load} /> };
  });
}

import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { PageParams } from './params';
import type { TabParams } from './returning';

export type Navigation = NativeStackNavigationProp<PageParams & TabParams>;

/** What every page is given. `Params` is the type that its module exports under that name. */
export interface PageProps<Params = undefined> {
  navigation: Navigation;
  route: { key: string; name: string; params: Params };
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends PageParams, TabParams {}
  }
}

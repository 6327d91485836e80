import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

/** Whether the bottom tab bar stands in its place. Pages outside the tabs read it as shown. */
export const TabBarContext = createContext<{ showTabBar: Pick<SharedValue<boolean>, 'value'> }>({
  showTabBar: { value: true },
});

import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ComponentProps } from 'react';
import { SwipeArea } from '@/platform/swipeArea';

const { Navigator, Screen } = createMaterialTopTabNavigator();

const SwipedNavigator = (props: ComponentProps<typeof Navigator>) => (
  <SwipeArea>
    <Navigator backBehavior="none" {...props} />
  </SwipeArea>
);

/** Tabs at the top of a page, to be swiped and pressed. One step back leaves their page, whichever is open. */
export const TopTabs = { Navigator: SwipedNavigator, Screen };

import { useEffect, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { type SharedValue, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screenWidth } from '@/fe-design/screen';
import { type Pan, pageRest } from './panRules';

export const SPRING = { mass: 1, damping: 50, stiffness: 300 };

/** The steepest pan that turns the pages, in degrees. */
const SIDEWAYS = 20;

export interface SheetTab {
  /** The page's name and the width of its button, for a bar that the sheet's page draws itself. */
  text?: string;
  width?: number;
  /** Whether a vertical pan on this tab moves the sheet. */
  scrollEnabled?: boolean;
  /** Draws the page; its list reports its scrolling to `onScroll`. */
  component?: (onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void) => React.ReactNode;
}

/** The tab pages of a sheet, turned by a sideways pan. `gestureEnabled` is told whether the shown one lets the sheet move. */
export function useTabVIew(tabs: readonly SheetTab[] | undefined, gestureEnabled: SharedValue<boolean>) {
  const [tabsData, setTabsData] = useState<readonly SheetTab[]>();
  const translateX = useSharedValue(0);
  const tabIndex = useSharedValue(0);
  const start = useSharedValue(0);
  const isTurning = useSharedValue(false);

  useEffect(() => {
    if (tabs?.some(({ scrollEnabled }) => typeof scrollEnabled !== 'boolean'))
      setTabsData(tabs.map((tab) => ({ ...tab, scrollEnabled: true })));
  }, [tabs]);

  const scrollToPage = (offset: number) => {
    'worklet';
    tabIndex.value = Math.round(Math.abs(offset / screenWidth));
    if (tabsData?.length) gestureEnabled.value = !!tabsData[tabIndex.value]?.scrollEnabled;
    translateX.value = withSpring(offset, SPRING);
  };

  const tabViewOnStart = (_pan: Pan, angle: number) => {
    'worklet';
    if (Math.abs(angle) < SIDEWAYS) isTurning.value = true;
    if (isTurning.value) start.value = translateX.value;
  };

  const tabViewOnUpdate = ({ translationX }: Pan) => {
    'worklet';
    if (isTurning.value) translateX.value = start.value + translationX;
  };

  const tabViewOnEnd = (pan: Pan) => {
    'worklet';
    const offset = isTurning.value ? pageRest(pan, start.value) : undefined;
    isTurning.value = false;
    if (offset !== undefined) scrollToPage(offset);
  };

  /** Takes whether the tab's own list scrolls just now: while it does, the sheet stays. */
  const updateScrollEnabled = (index: number, scrollEnabled: boolean) => {
    'worklet';
    const next = tabsData?.map((tab, i) => (i === index ? { ...tab, scrollEnabled: !scrollEnabled } : tab));
    scheduleOnRN(setTabsData, next);
  };

  const AnimatedTabViewStyle = useAnimatedStyle(() => ({ transform: [{ translateX: translateX.value }] }));

  return {
    translateX,
    AnimatedTabViewStyle,
    tabViewOnStart,
    tabViewOnUpdate,
    tabViewOnEnd,
    tabsData,
    updateScrollEnabled,
    tabIndex,
  };
}

import type { NavigationState, PartialState } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { LottieLoading } from '@/components/list/LottieLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { navigationRef } from '@/navigation/navigationRef';
import { reasonOf } from '@/services/api';

type Loader<Props> = () => Promise<{ default: ComponentType<Props> }>;

interface LazyOverlayProps<Props> {
  /** The same function each time: what it has loaded is kept under it. */
  load: Loader<Props>;
  /** Takes the overlay away: its code didn't come, or another page shows than the one above which it was opened. */
  close(): void;
  children(Overlay: ComponentType<Props>): ReactNode;
}

// biome-ignore lint/suspicious/noExplicitAny: each component is found by the function that loaded it.
const loaded = new Map<Loader<any>, ComponentType<any>>();

/** Mostly the code is there before anybody notices the wait. */
const WAIT_MS = 200;

/** Stands there until the code has come. Another tap below would open it once more, and a step back gives up the wait. */
function Coming({ close }: { close(): void }) {
  useHardwardPress(() => {
    close();
    return true;
  });
  return (
    <Animated.View entering={FadeIn.delay(WAIT_MS)} style={StyleSheet.absoluteFill}>
      <LottieLoading />
    </Animated.View>
  );
}

/** The page that shows, behind those in whose tabs it stands. */
function shownPages(state?: NavigationState | PartialState<NavigationState>): (string | undefined)[] {
  const page = state?.routes.at(state.index ?? -1);
  return page ? [page.key, ...shownPages(page.state)] : [];
}

/**
 * Something above the page whose code is loaded when it is first opened. When the code doesn't come, a toast says so and
 * the page below goes on; the next opening tries again.
 */
export function LazyOverlay<Props>({ load, close, children }: LazyOverlayProps<Props>) {
  const [, setIsLoaded] = useState(false);
  const { toast } = useToast();
  const Overlay = loaded.get(load);

  const open = useMemoizedFn(async () => {
    try {
      loaded.set(load, (await load()).default);
      setIsLoaded(true);
    } catch {
      toast(reasonOf(undefined));
      close();
    }
  });
  useEffect(() => {
    if (!Overlay) void open();
  }, [Overlay, open]);

  const leaveWithPage = useMemoizedFn(close);
  useEffect(() => {
    const page = shownPages(navigationRef.getRootState()).at(-1);
    return navigationRef.addListener('state', () => {
      // The page may draw tabs of its own meanwhile.
      if (!shownPages(navigationRef.getRootState()).includes(page)) leaveWithPage();
    });
  }, [leaveWithPage]);

  return Overlay ? children(Overlay) : <Coming close={close} />;
}

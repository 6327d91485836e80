import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AllLoadeContainer } from '@/components/list/AllLoade';
import { EmptyContainer } from '@/components/list/Empty';
import { LoadFailed } from '@/components/list/LoadFailed';
import { LoadingMoreContainer } from '@/components/list/LoadingMore';
import { LottieLoading } from '@/components/list/LottieLoading';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/platform/device';
import type { Row } from './rows';

export interface FooterProps {
  /** The first page is loading. */
  isFirst?: boolean;
  /** A further page is loading. */
  loadingMore?: boolean;
  /** Every page is loaded. */
  noData?: boolean;
  /** The first page didn't come. */
  hasFailed?: boolean;
  onRetry?: () => void;
  placeholderRender?: () => ReactNode;
  emptyRender?: () => ReactNode;
  loadingMoreRender?: () => ReactNode;
  allLoadeRender?: () => ReactNode;
  emptyHeight?: number;
  /** A list with nothing but header rows doesn't count as empty. */
  showEmptyWithHeader?: boolean;
}

/** What follows the last row: where the list's loading stands. */
export function useListFooter(
  rows: readonly Row<unknown>[],
  {
    isFirst,
    loadingMore,
    noData,
    hasFailed,
    onRetry,
    placeholderRender,
    emptyRender = () => <EmptyContainer />,
    loadingMoreRender = () => <LoadingMoreContainer />,
    allLoadeRender = () => <AllLoadeContainer />,
    emptyHeight = screenHeight * 0.6,
    showEmptyWithHeader = false,
  }: FooterProps,
): ReactNode {
  const { bottom } = useSafeAreaInsets();

  // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass new render functions at each drawing; only the state of the loading counts.
  return useMemo(() => {
    if (isFirst) return placeholderRender?.() ?? <LottieLoading style={styles.firstLoad} />;
    const hasContent = rows.some(({ type }) => type === 'ITEM' || (showEmptyWithHeader && type === 'HEADER'));
    if (!hasContent && hasFailed) return <LoadFailed onRetry={onRetry} style={{ height: emptyHeight }} />;
    if (!hasContent) return <View style={[styles.empty, { height: emptyHeight }]}>{emptyRender()}</View>;
    if (loadingMore) return loadingMoreRender();
    if (noData)
      return <View style={[styles.allLoaded, { paddingBottom: bottom || px(20) }]}>{allLoadeRender()}</View>;
    return <View style={styles.room} />;
  }, [isFirst, loadingMore, noData, hasFailed, rows]);
}

const styles = StyleSheet.create({
  firstLoad: { height: screenHeight * 0.3, backgroundColor: 'rgba(255,255,255,0)' },
  empty: { justifyContent: 'center' },
  allLoaded: { paddingTop: px(20) },
  room: { height: px(50) },
});

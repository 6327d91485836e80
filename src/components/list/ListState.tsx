import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AllLoadeContainer } from '@/components/list/AllLoade';
import { EmptyContainer } from '@/components/list/Empty';
import { LoadFailed } from '@/components/list/LoadFailed';
import { LoadingMoreContainer } from '@/components/list/LoadingMore';
import { LottieLoading } from '@/components/list/LottieLoading';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';

export interface ListStateProps {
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
}

/** What follows the last row of a paged list: where its loading stands. */
export function ListState({
  data,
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
}: ListStateProps & { data: readonly unknown[] }) {
  const { bottom } = useSafeAreaInsets();
  if (isFirst) return placeholderRender?.() ?? <LottieLoading style={styles.firstLoad} />;
  if (data.length === 0 && hasFailed) return <LoadFailed onRetry={onRetry} style={{ height: emptyHeight }} />;
  if (data.length === 0) return <View style={[styles.empty, { height: emptyHeight }]}>{emptyRender()}</View>;
  if (loadingMore) return loadingMoreRender();
  if (noData)
    return <View style={[styles.allLoaded, { paddingBottom: bottom || px(20) }]}>{allLoadeRender()}</View>;
  return <View style={styles.room} />;
}

const styles = StyleSheet.create({
  firstLoad: { height: screenHeight * 0.3, backgroundColor: 'rgba(255,255,255,0)' },
  empty: { justifyContent: 'center' },
  allLoaded: { paddingTop: px(20) },
  room: { height: px(50) },
});

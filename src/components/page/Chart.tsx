import { useIsFocused } from '@react-navigation/native';
import { useAssets } from 'expo-asset';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { browserStyles } from '@/platform/browserStyles';
import { PageView } from '@/platform/PageView';
import type { PageViewHandle } from '@/platform/PageView/types';
import chartPage from '../../../assets/chart.html';

type Json = string | number | boolean | null | undefined | readonly Json[] | { readonly [key: string]: Json };
/** What the chart library draws. It travels to the chart's page as text, so nothing in it can be a function. */
export type ChartOption = { readonly [key: string]: Json };

interface ChartProps {
  /** A new one takes the place of the one before. */
  option: ChartOption;
  /** Tells people who can't see the chart what it shows. */
  title: string;
  height: number;
  /** Hears the name of a legend's entry that was pressed; the chart has shown or hidden its series already. */
  onLegend?: (name: string) => void;
}

/** A chart as wide as the place that it stands in. */
export function Chart({ option, title, height, onLegend }: ChartProps) {
  const [assets] = useAssets([chartPage]);
  const uri = assets?.[0]?.localUri ?? assets?.[0]?.uri;
  const page = useRef<PageViewHandle>(null);
  const [isReady, setIsReady] = useState(false);
  const isSeen = useIsFocused();

  useEffect(() => {
    if (isReady) page.current?.post({ type: 'option', option });
  }, [isReady, option]);

  const hear = (message: unknown) => {
    const { type, name } = Object(message) as { type?: unknown; name?: unknown };
    if (type === 'ready') setIsReady(true);
    if (type === 'legend' && typeof name === 'string') onLegend?.(name);
  };
  return (
    <View role="img" aria-label={title} style={[styles.place, { height }]}>
      {!!uri && (
        <PageView
          ref={page}
          uri={uri}
          title={title}
          isFixed
          style={!isSeen && browserStyles.restsUnseen}
          onMessage={hear}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ place: { width: '100%' } });

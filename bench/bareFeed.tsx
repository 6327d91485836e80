import { useEffect, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { ActivityCard } from '@/pages/tabbar/home/newHome/components/ActivityCard';
import type { HomepageActivityGroup } from '../src/shared/api/types';
import { startPage } from './Page';

const [city, token] = decodeURIComponent(location.hash.slice(1)).split(' ');

async function load(page: number): Promise<HomepageActivityGroup[]> {
  const query = new URLSearchParams({ page: String(page), size: '10', type: 'ALL', city: city ?? '' });
  const reply = await fetch(`/app/homepage/getHomepageActivityList?${query}`, {
    headers: { 'fenlo-token': token ?? '' },
  });
  return (await reply.json()).data;
}

/** The home feed's cards in a plain list. */
startPage(() => {
  const [pages, setPages] = useState<HomepageActivityGroup[][]>([]);
  const loadNext = () => void load(pages.length + 1).then((page) => setPages([...pages, page]));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end of the list asks for the later pages.
  useEffect(loadNext, []);
  return (
    <FlatList
      style={styles.list}
      data={pages.flat()}
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item }) => <ActivityCard data={item} type="ALL" />}
      onEndReached={loadNext}
    />
  );
});

const styles = StyleSheet.create({ list: { flex: 1 } });

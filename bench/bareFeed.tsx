import { useEffect, useState } from 'react';
import { FlatList, Image, StyleSheet, Text, View } from 'react-native';
import { startPage } from './Page';

interface Group {
  communityName: string;
  communityProfilePictureUrl: string;
  activityList: { activityId: number; activityName: string; activityPosterUrl: string }[];
}

const [city, token] = decodeURIComponent(location.hash.slice(1)).split(' ');

async function load(page: number): Promise<Group[]> {
  const query = new URLSearchParams({ page: String(page), size: '10', type: 'ALL', city: city ?? '' });
  const reply = await fetch(`/app/homepage/getHomepageActivityList?${query}`, {
    headers: { 'fenlo-token': token ?? '' },
  });
  return (await reply.json()).data;
}

function Card({ item }: { item: Group }) {
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Image source={{ uri: item.communityProfilePictureUrl }} style={styles.community} />
        <Text>{item.communityName}</Text>
      </View>
      {item.activityList.map(({ activityId, activityName, activityPosterUrl }) => (
        <View key={activityId} style={styles.row}>
          <Image source={{ uri: activityPosterUrl }} style={styles.poster} />
          <Text>{activityName}</Text>
        </View>
      ))}
    </View>
  );
}

/** The home feed's cards in a plain list. */
startPage(() => {
  const [pages, setPages] = useState<Group[][]>([]);
  const loadNext = () => void load(pages.length + 1).then((page) => setPages([...pages, page]));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end of the list asks for the later pages.
  useEffect(loadNext, []);
  return (
    <FlatList
      style={styles.list}
      data={pages.flat()}
      keyExtractor={(_, index) => String(index)}
      renderItem={Card}
      onEndReached={loadNext}
    />
  );
});

const styles = StyleSheet.create({
  list: { flex: 1 },
  card: { height: 246, padding: 12 },
  row: { flexDirection: 'row', gap: 10 },
  community: { width: 32, height: 32 },
  poster: { width: 109, height: 109 },
});

import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RecyclerFlatList } from '../src/components/list/RecyclerFlatList';
import { DynamicCell } from '../src/components/posts/DynamicCell';
import { useLayoutService, withHeights } from '../src/components/posts/useLayoutService';
import type { DynamicInfo } from '../src/shared/api/types';
import { startPage } from './Page';

const PAGE_SIZE = 10;
const POSTS = 500;
const token = decodeURIComponent(location.hash.slice(1));

async function load(): Promise<DynamicInfo[]> {
  const reply = await fetch('/app/post/findInFollowedAndRecommend?page=1&size=60', {
    headers: { 'fenlo-token': token },
  });
  return (await reply.json()).data;
}

const nothing = () => {};

/** Posts of every kind, over and over, page after page as their lists load them. */
function Posts() {
  const { getCommunityCellHeight } = useLayoutService();
  const [posts, setPosts] = useState<DynamicInfo[]>([]);
  const [shown, setShown] = useState<DynamicInfo[]>([]);
  useEffect(() => void load().then(setPosts), []);

  const loadMore = async () => {
    if (posts.length === 0 || shown.length >= POSTS) return;
    const page = Array.from({ length: PAGE_SIZE }, (_, i) => {
      const number = shown.length + i;
      return { ...(posts[number % posts.length] as DynamicInfo), createPostDateStr: `第${number + 1}条` };
    });
    setShown([...shown, ...(await withHeights(page, getCommunityCellHeight))]);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the end of the list asks for the later pages.
  useEffect(() => void loadMore(), [posts]);

  return (
    <RecyclerFlatList
      data={shown}
      itemHeight={300}
      forceNonDeterministicRendering
      onEndReached={() => void loadMore()}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <DynamicCell type={3} dynamic={item} toDynamic={nothing} onLike={nothing} onShare={nothing} />
        </View>
      )}
    />
  );
}

startPage(() => (
  <SafeAreaProvider>
    <Posts />
  </SafeAreaProvider>
));

const styles = StyleSheet.create({ row: { paddingHorizontal: 15 } });

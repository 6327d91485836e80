import { useEffect, useState } from 'react';
import { FlatList, Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { DynamicCell, DynamicCellType, type ListedPost } from '@/components/posts/DynamicCell';
import { px } from '@/fe-design/px';
import { baseUrl } from '@/services/config';
import pin from '../../../assets/home/didian.png';
import more from '../../../assets/home/MORE.png';
import search from '../../../assets/home/search.png';
import share from '../../../assets/home/share.png';
import arrow from '../../../assets/home/shouye-dizhi.png';
import { getDynamicList } from './sampleData';

export type Params = undefined;

export enum Direction {
  UP = 'up',
  DOWN = 'down',
  NONE = 'none',
}

const FILL_AFTER_MS = 300;
const BANNER = `${baseUrl}/picture/islands/banner_480x126.png`;

/** What the head of a home page may look like. */
export const TopComponent = () => (
  <View style={styles.top}>
    <View style={styles.city}>
      <Image source={pin} style={styles.pin} />
      <Text numberOfLines={1} style={styles.cityName}>
        深圳
      </Text>
      <Image source={arrow} style={styles.arrow} />
    </View>
    <Image source={{ uri: BANNER }} style={styles.banner} />
    <View style={styles.box}>
      <Image source={search} style={styles.search} />
      <Text style={[styles.label, { marginTop: 7 }]}>搜索</Text>
    </View>
    <View style={styles.box}>
      <Image source={share} style={styles.share} />
      <Text style={[styles.label, { marginTop: 6 }]}>分享</Text>
    </View>
    <View style={styles.box}>
      <Image source={more} style={styles.more} />
    </View>
  </View>
);

/** What a strip of the user's communities may look like. */
export const MyCommunityComponent = () => (
  <View style={styles.communities}>
    <Text style={styles.title}>我的圈子</Text>
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {Array.from({ length: 12 }, (_, index) => index + 1).map((number) => (
        <View key={number} style={styles.community}>
          <View style={styles.square}>
            <Text numberOfLines={1} style={styles.news}>
              99+条更新
            </Text>
          </View>
          <Text numberOfLines={1} style={styles.caption}>{`我的圈子${number}`}</Text>
        </View>
      ))}
      <Text style={styles.all}>更多</Text>
    </ScrollView>
  </View>
);

/** Built-in posts in a list, to be looked at without a back end's own. */
export default function SearchListView() {
  const [posts, setPosts] = useState<ReturnType<typeof getDynamicList>>([]);
  useEffect(() => {
    const timer = setTimeout(() => setPosts(getDynamicList()), FILL_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <FlatList
      data={posts}
      keyExtractor={(_, index) => `home-list-${index}`}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      ListHeaderComponent={
        <>
          <TopComponent />
          <MyCommunityComponent />
        </>
      }
      renderItem={({ item }) => (
        <View style={styles.row}>
          <DynamicCell
            type={DynamicCellType.FOUND_WITH_COMMUNITY}
            dynamic={item as unknown as ListedPost}
            searchText="英语角"
          />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: '#F9F9F9' },
  row: { paddingHorizontal: px(15), paddingVertical: px(20), backgroundColor: '#FFF' },
  top: {
    width: '100%',
    paddingHorizontal: 15,
    paddingVertical: 7,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  city: {
    padding: 11,
    borderRadius: 17,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '#FFF',
  },
  pin: { width: 10, height: 12 },
  cityName: { width: 36, marginLeft: 3, fontSize: 12, fontWeight: 'bold', color: '#333' },
  arrow: { width: 14, height: 14 },
  banner: { width: '44.5%', height: 42, marginLeft: 3, marginRight: 5 },
  box: { width: 30, height: 33, alignItems: 'center' },
  search: { width: 15, height: 15 },
  share: { width: 13, height: 16 },
  more: { width: 33, height: 37, marginTop: -2 },
  label: { fontSize: 10, fontWeight: 'bold', color: '#333' },
  communities: { padding: 15 },
  title: { marginBottom: 15, fontSize: 18, fontWeight: 'bold', color: '#333' },
  community: { width: 65, height: 85, marginRight: 11 },
  square: {
    width: 65,
    height: 65,
    borderRadius: 9,
    justifyContent: 'flex-end',
    backgroundColor: '#ccc',
    overflow: 'hidden',
  },
  news: {
    paddingHorizontal: 6,
    paddingVertical: 4,
    fontSize: 10,
    fontWeight: '400',
    textAlign: 'center',
    color: '#FFF',
    backgroundColor: '#FF923C',
  },
  caption: { width: 66, fontSize: 12, fontWeight: '400', textAlign: 'center', color: '#333' },
  all: {
    width: 45,
    paddingVertical: 17,
    paddingLeft: 16,
    paddingRight: 16,
    borderRadius: 9,
    fontSize: 12,
    fontWeight: 'bold',
    textAlign: 'center',
    color: '#FF923C',
    backgroundColor: '#FFF5EE',
  },
});

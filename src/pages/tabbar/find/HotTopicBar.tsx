import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useRecord } from '@/hooks/useRecord';
import { useMouseScroll } from '@/platform/mouseScroll';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import type { TopicRecord } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The hot topics are to be loaded anew. */
    refreshTopic: undefined;
  }
}

const ON_PAGE = 4;
const MOST_TOPICS = 12;
const PAGE_HEIGHT = px(130);

/** The topics that are used most, four on each page. */
export function HotTopicBar({ pageNum = 3 }: { pageNum?: number }) {
  const navigation = useNavigation();
  const pager = useRef<ScrollView>(null);
  const { data: topics = [], load } = useRecord(() =>
    apiCatalogue.getHotTopic({ size: MOST_TOPICS, page: 1 }),
  );
  useAppEvent('refreshTopic', load);
  const [current, setCurrent] = useState(0);
  const pages = Array.from({ length: Math.min(pageNum, Math.ceil(topics.length / ON_PAGE)) }, (_, i) =>
    topics.slice(i * ON_PAGE, (i + 1) * ON_PAGE),
  );
  useMouseScroll(pager, pages.length > 1);

  const open = (topicInfo: TopicRecord) => navigation.navigate('Topic', { topicInfo, isHotTopic: true });
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.pager}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / screenWidth))}
      >
        {pages.map((page, i) => (
          <View key={i} style={styles.page}>
            {page.map((topic) => (
              <Pressable key={topic.id} role="link" style={styles.topic} onPress={() => open(topic)}>
                <Picture source={{ uri: topic.topicUrl }} contentFit="cover" style={styles.picture} />
                <View style={styles.texts}>
                  <Text numberOfLines={1} style={styles.name}>
                    #{topic.topicName}
                  </Text>
                  <Text style={styles.count}>{topic.interaction}次参加</Text>
                </View>
              </Pressable>
            ))}
          </View>
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {pages.map((_, i) => (
          <View key={i} style={[styles.dot, i === current && styles.currentDot]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: px(178), paddingTop: px(16) },
  pager: { height: PAGE_HEIGHT, flexGrow: 0 },
  page: {
    width: screenWidth,
    height: PAGE_HEIGHT,
    paddingHorizontal: px(15),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignContent: 'space-around',
  },
  topic: { width: '45%', flexDirection: 'row', alignItems: 'center', gap: px(10) },
  picture: { width: px(36), height: px(36), borderRadius: px(6), backgroundColor: colors.groundPicture },
  texts: { flex: 1, gap: px(3) },
  name: { fontSize: px(13), lineHeight: px(18), fontWeight: 'bold', color: colors.text },
  count: { ...textStyles.tiny, lineHeight: px(15) },
  dots: { height: px(24), flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: px(6) },
  dot: { width: px(6), height: px(6), borderRadius: px(3), backgroundColor: 'rgba(196, 196, 196, 1)' },
  currentDot: { backgroundColor: colors.brand },
});

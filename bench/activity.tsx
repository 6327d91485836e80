import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ActivityBottomInfo, ActivityDetailInfo } from '../src/shared/api/types';
import { startPage } from './Page';

const [activityId, token] = decodeURIComponent(location.hash.slice(1)).split(' ');

const load = async <Data,>(path: string): Promise<Data> => {
  const reply = await fetch(`${path}?activityId=${activityId}`, { headers: { 'fenlo-token': token ?? '' } });
  return (await reply.json()).data;
};

/** What decides whether somebody comes, and nothing else. */
function Activity() {
  const [detail, setDetail] = useState<ActivityDetailInfo>();
  const [sale, setSale] = useState<ActivityBottomInfo>();
  useEffect(() => {
    void load<ActivityDetailInfo>('/app/activity/activityInfo').then(setDetail);
    void load<ActivityBottomInfo>('/app/activity/home/getActivityBottomInfo').then(setSale);
  }, []);
  if (!detail || !sale) return null;
  return (
    <View style={styles.fill}>
      <ScrollView>
        <Image source={{ uri: detail.activityPosterUrl }} style={styles.poster} />
        <Text>{detail.activityName}</Text>
        <Text>{detail.activityTimeStr}</Text>
        <Text>{detail.activityMeetLocation}</Text>
      </ScrollView>
      <Text>￥{sale.minPrice} 立即报名</Text>
    </View>
  );
}

function Feed() {
  const { navigate } = useNavigation<{ navigate(name: string): void }>();
  return (
    <Pressable role="link" aria-label="活动" style={styles.fill} onPress={() => navigate('Activity')}>
      <Text>打开活动</Text>
    </Pressable>
  );
}

startPage(Feed, { Activity });

const styles = StyleSheet.create({ fill: { flex: 1 }, poster: { width: 375, height: 375 } });

import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PosterFrame, PosterPicture } from '@/components/share/posters/PosterFrame';
import { usePosterPicture } from '@/components/share/posters/usePosterPicture';
import { POSTER_STYLE } from '@/components/share/thumbnail';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue, isOk } from '@/services/api';
import { ossImageUrlCompress } from '@/services/upload';

export interface Params {
  activityInfo: {
    activityId: number;
    activityName: string;
    activityTimeStr: string;
    activityPosterUrl: string;
    activityMeetLocation: string;
    communityPosterUrl: string;
    communityName: string;
  };
}

const REST_MS = 500;
const AWAITED = ['community', 'activity', 'code'];
const DOTS = 27;

/** An activity as a picture to share. */
export default function ActivityPoster({ route, navigation }: PageProps<Params>) {
  const { activityInfo } = route.params;
  const { activityId, activityPosterUrl } = activityInfo;
  const { poster, isTaken, hasFailed, url, arrive } = usePosterPicture(AWAITED, REST_MS);
  const [code, setCode] = useState('');
  useEffect(() => {
    void apiCatalogue
      .getActivityQrCodeUrl({ activityId })
      .then((reply) => isOk(reply) && setCode(reply.data.activityQrCodeUrl));
  }, [activityId]);
  const posterUrl = ossImageUrlCompress(activityPosterUrl, POSTER_STYLE);

  return (
    <PosterFrame
      posterRef={poster}
      isTaken={isTaken}
      hasFailed={hasFailed}
      url={url}
      close={navigation.goBack}
      background={
        <>
          <PosterPicture uri={posterUrl} blurRadius={20} style={StyleSheet.absoluteFill} />
          <View style={styles.dim} />
        </>
      }
    >
      <LinearGradient colors={['#FFD9AE', '#FF8D1A']} style={styles.poster}>
        <View style={styles.card}>
          <View style={styles.upper}>
            <PosterPicture uri={posterUrl} style={styles.picture} onLoadEnd={() => arrive('activity')} />
            <View style={styles.community}>
              <PosterPicture
                uri={activityInfo.communityPosterUrl}
                style={styles.communityPicture}
                onLoadEnd={() => arrive('community')}
              />
              <Text numberOfLines={2} style={styles.communityName}>
                {activityInfo.communityName}
              </Text>
            </View>
            <Text numberOfLines={3} style={styles.name}>
              {activityInfo.activityName}
            </Text>
            <Text style={styles.line}> {activityInfo.activityTimeStr}</Text>
            <Text numberOfLines={2} style={styles.line}>
              {activityInfo.activityMeetLocation}
            </Text>
          </View>
          <View style={styles.dots}>
            {Array.from({ length: DOTS }, (_, i) => (
              <View key={i} style={styles.dot} />
            ))}
          </View>
          <View style={styles.lower}>
            <View style={styles.code}>
              {!!code && (
                <PosterPicture uri={code} style={StyleSheet.absoluteFill} onLoadEnd={() => arrive('code')} />
              )}
            </View>
            <Text style={styles.hint}>长按识别二维码，查看活动详情</Text>
          </View>
        </View>
      </LinearGradient>
    </PosterFrame>
  );
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.veil },
  poster: { width: screenWidth, height: (screenWidth * 812) / 375, alignItems: 'center', paddingTop: px(55) },
  card: {
    width: px(335),
    height: px(678),
    borderRadius: px(10),
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  upper: {
    width: px(335),
    minHeight: px(504),
    padding: px(20),
    paddingBottom: px(6),
    alignItems: 'center',
  },
  picture: { width: px(294), height: px(294), borderRadius: px(10) },
  community: { width: px(294), marginTop: px(19), flexDirection: 'row', alignItems: 'center', gap: px(11) },
  communityPicture: { width: px(24), height: px(24), borderRadius: px(4) },
  communityName: { width: px(259), fontSize: px(12), fontWeight: 'bold', color: colors.text },
  name: {
    width: px(294),
    marginTop: px(18),
    marginBottom: px(6),
    fontSize: px(18),
    lineHeight: px(26),
    fontWeight: 'bold',
    color: colors.text,
    textAlign: 'center',
  },
  line: { ...textStyles.note, lineHeight: px(18), textAlign: 'center' },
  dots: {
    width: px(291),
    height: px(16),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  dot: { width: px(5), height: px(5), borderRadius: px(3), backgroundColor: colors.groundPicture },
  lower: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: px(15) },
  code: { width: px(83), height: px(83) },
  hint: textStyles.tiny,
});

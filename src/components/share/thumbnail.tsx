import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { captureView, Photographed } from '@/platform/capture';
import { Picture } from '@/platform/picture';
import { ossImageUrlCompress, uploadAll } from '@/services/upload';

interface ActivityFacts {
  activityPosterUrl: string;
  activityTimeStr: string;
  activityMeetLocation: string;
}

export const POSTER_STYLE = '?x-oss-process=image/format,png&x-oss-process=/style/compress_poster';
/** No picture may take longer, or the user would wait for ever. */
const LIMIT_MS = 15_000;

/** The picture of an activity's card, drawn where nobody sees it. */
export function ActivityShareWxPoster({
  activityPosterUrl,
  activityTimeStr,
  activityMeetLocation,
  onLoad,
}: ActivityFacts & { onLoad: (url: string) => void }) {
  const card = useRef<View>(null);
  const [hasEnded, setHasEnded] = useState(false);
  const finish = async () => {
    if (hasEnded) return;
    setHasEnded(true);
    const uri = await captureView(card).catch(() => undefined);
    const [url] = uri ? await uploadAll([{ uri, type: 'png' }]) : [];
    onLoad(url ?? '');
  };
  return (
    // The photographed view itself isn't moved: it would be missing from its own picture.
    <View style={styles.farBelow}>
      <Photographed ref={card} style={styles.card}>
        <Picture
          source={{ uri: ossImageUrlCompress(activityPosterUrl, POSTER_STYLE) }}
          contentFit="cover"
          loading="eager"
          style={StyleSheet.absoluteFill}
          onLoad={() => void finish()}
          onError={() => void finish()}
        />
        <View style={styles.band}>
          <Text numberOfLines={1} style={styles.line}>
            时间：{activityTimeStr}
          </Text>
          <Text numberOfLines={1} style={styles.line}>
            地点：{activityMeetLocation}
          </Text>
        </View>
      </Photographed>
    </View>
  );
}

/** Draws and stores the picture of an activity's card; "" when there is none to be had. */
export const thumbnailOf = (facts: ActivityFacts) =>
  new Promise<string>((resolve) => {
    const end = (url: string) => {
      clearTimeout(timer);
      Portal.remove(key);
      resolve(url);
    };
    const timer = setTimeout(() => end(''), LIMIT_MS);
    const key: number = Portal.add(<ActivityShareWxPoster {...facts} onLoad={end} />);
  });

const styles = StyleSheet.create({
  farBelow: { position: 'absolute', top: px(100_000), left: 0 },
  card: { width: px(313), height: px(250) },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingVertical: px(8),
    paddingHorizontal: px(12),
    gap: px(4),
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  line: { fontSize: px(15), color: colors.textOnDark },
});

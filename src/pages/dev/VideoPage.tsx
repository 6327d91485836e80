import { useRef } from 'react';
import { Button, Image, Pressable, StyleSheet, View } from 'react-native';
import { useVideo } from '@/components/media/useVideo';
import { Container } from '@/components/page/Container';
import { px } from '@/fe-design/px';
import { baseUrl } from '@/services/config';

export type Params = undefined;

const box = { width: px(320), height: px(640 / 3) };
const sample = {
  url: `${baseUrl}/video/sunrise.mp4`,
  poster: `${baseUrl}/picture/outdoor/sunrise_960x640.png`,
};

/** A video that grows out of its picture, from wherever that stands on the screen. */
export default function VideoPage() {
  const picture = useRef<View>(null);
  const { playVideo } = useVideo();

  const play = () =>
    picture.current?.measureInWindow((positionX, positionY) =>
      playVideo({ ...sample, ...box, positionX, positionY }),
    );

  return (
    <Container hasHeader={false}>
      <View style={styles.block}>
        <View ref={picture} style={styles.picture}>
          <Pressable role="button" aria-label="播放视频" style={styles.fill} onPress={play}>
            <Image source={{ uri: sample.poster }} style={styles.fill} />
          </Pressable>
        </View>
      </View>
      <Button title="微信登陆" />
    </Container>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 50 },
  picture: { ...box, marginTop: 50, marginLeft: 30, backgroundColor: '#f60' },
  fill: { width: '100%', height: '100%' },
});

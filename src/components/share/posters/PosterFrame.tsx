import { type ReactNode, type Ref, useEffect, useState } from 'react';
import { Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LottieLoading } from '@/components/list/LottieLoading';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import { Photographed } from '@/platform/capture';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { ShareStrip } from '../ShareBoard';
import { useSharePoster } from '../useSharePoster';

interface PosterPictureProps {
  uri: string;
  style: StyleProp<ViewStyle>;
  blurRadius?: number;
  /** Called once the picture has come, or can't come. */
  onLoadEnd?: () => void;
}

/** A picture for which a poster waits. */
export function PosterPicture({ uri, style, blurRadius, onLoadEnd }: PosterPictureProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a picture without an address never reports.
  useEffect(() => {
    if (!uri) onLoadEnd?.();
  }, [uri]);
  return (
    <View style={[style, styles.picture]}>
      {!!uri && (
        <Picture
          source={{ uri }}
          contentFit="cover"
          loading="eager"
          blurRadius={blurRadius}
          style={StyleSheet.absoluteFill}
          onLoad={() => onLoadEnd?.()}
          onError={() => onLoadEnd?.()}
        />
      )}
    </View>
  );
}

interface PosterFrameProps {
  /** What is photographed. */
  posterRef: Ref<View>;
  children: ReactNode;
  /** Behind the poster, over the whole screen. */
  background: ReactNode;
  isTaken: boolean;
  hasFailed: boolean;
  /** The stored photograph. */
  url: string;
  close: () => void;
}

/** Drawn a little smaller than it is, so that its edges show. */
const SCALE = (screenWidth - 50) / screenWidth;

/** Shows a poster, and offers to share it once it has been photographed. */
export function PosterFrame({
  posterRef,
  children,
  background,
  isTaken,
  hasFailed,
  url,
  close,
}: PosterFrameProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const actions = useSharePoster(url);
  return (
    <ModalView aria-label="海报" style={styles.page}>
      {background}
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[
          styles.content,
          { paddingTop: top + px(20), paddingBottom: px(192) + bottom },
        ]}
      >
        <View style={{ width: screenWidth * SCALE, height: height * SCALE }}>
          <View style={styles.scaled}>
            <Photographed
              ref={posterRef}
              onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
            >
              {children}
            </Photographed>
          </View>
        </View>
      </ScrollView>
      {isTaken && <ShareStrip {...actions} />}
      {!isTaken && !hasFailed && <LottieLoading style={styles.loading} />}
      <LinearGradient
        colors={['rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0.2)', 'rgba(0, 0, 0, 0)']}
        style={styles.shade}
      />
      <Pressable
        role="button"
        aria-label="关闭"
        hitSlop={px(12)}
        style={[styles.close, { top: top + px(20) }]}
        onPress={close}
      >
        <Icon name="$icon_common_close_white" size={px(20)} />
      </Pressable>
    </ModalView>
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: '#333' },
  picture: { overflow: 'hidden', backgroundColor: colors.groundPicture },
  content: { alignItems: 'center' },
  scaled: { width: screenWidth, transform: [{ scale: SCALE }], transformOrigin: 'top left' },
  loading: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  shade: { position: 'absolute', top: 0, right: 0, left: 0, height: px(87), pointerEvents: 'none' },
  close: { position: 'absolute', left: px(15) },
});

import { Image } from 'expo-image';
import { useVideoPlayer, VideoView } from 'expo-video';
import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';

/** True for "下一步", false for closing. */
type Confirm = (isAccepted: boolean) => void;

interface ReviewProps {
  uri: string;
  toggleHide: () => void;
  confirm?: Confirm;
}

/** Lets a video stand still before its overlay goes. */
const PAUSE_MS = 200;

function ReviewFrame({
  onClose,
  onNext,
  children,
}: {
  onClose: () => void;
  onNext?: () => void;
  children: ReactNode;
}) {
  return (
    <ModalView aria-label="预览" style={styles.screen}>
      {children}
      <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClose}>
        <Icon name="$icon_delect" />
      </Pressable>
      {onNext && (
        <View style={styles.footer}>
          <Button title="下一步" containerStyle={styles.next} onPress={onNext} />
        </View>
      )}
    </ModalView>
  );
}

export function VideoReview({ uri, toggleHide, confirm, showNext }: ReviewProps & { showNext: boolean }) {
  const [isLoaded, setIsLoaded] = useState(false);
  const player = useVideoPlayer(uri, (made) => {
    made.loop = true;
  });
  useEffect(() => {
    player.play();
    const loading = player.addListener('statusChange', ({ status }) => setIsLoaded(status === 'readyToPlay'));
    return () => loading.remove();
  }, [player]);

  const end = (isAccepted: boolean) => {
    player.pause();
    setTimeout(() => {
      toggleHide();
      confirm?.(isAccepted);
    }, PAUSE_MS);
  };
  useHardwardPress(() => {
    player.pause();
    toggleHide();
    confirm?.(false);
    return true;
  });

  return (
    <ReviewFrame onClose={() => end(false)} onNext={showNext ? () => end(true) : undefined}>
      <VideoView player={player} nativeControls={false} contentFit="contain" style={styles.media} />
      {!isLoaded && (
        <View style={styles.spinner}>
          <LoadingRotation />
        </View>
      )}
    </ReviewFrame>
  );
}

export function ImageReview({ uri, toggleHide, confirm }: ReviewProps) {
  const end = (isAccepted: boolean) => {
    toggleHide();
    confirm?.(isAccepted);
  };
  useHardwardPress(() => {
    end(false);
    return true;
  });
  return (
    <ReviewFrame onClose={() => end(false)} onNext={() => end(true)}>
      <Image source={uri} contentFit="contain" style={styles.media} />
    </ReviewFrame>
  );
}

/** Shows a video and asks whether to go on with it; without "下一步" it only shows it. */
export function previewVideo({ uri }: { uri: string }, confirm?: Confirm, showNext = true) {
  const key: number = Portal.add(
    <VideoReview uri={uri} confirm={confirm} showNext={showNext} toggleHide={() => Portal.remove(key)} />,
  );
}

/** Shows a picture and asks whether to go on with it. */
export function previewImage({ uri }: { uri: string }, confirm?: Confirm) {
  const key: number = Portal.add(
    <ImageReview uri={uri} confirm={confirm} toggleHide={() => Portal.remove(key)} />,
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.groundMedia },
  media: { width: screenWidth, height: '100%' },
  close: {
    position: 'absolute',
    top: px(50),
    left: px(15),
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  footer: {
    position: 'absolute',
    pointerEvents: 'box-none',
    bottom: px(50),
    width: '100%',
    alignItems: 'center',
  },
  next: { width: px(80) },
  spinner: {
    position: 'absolute',
    pointerEvents: 'none',
    top: screenHeight / 2,
    width: '100%',
    alignItems: 'center',
  },
});

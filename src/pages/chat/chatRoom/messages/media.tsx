/*
 * Draws the picture or the video of a message in a box of the file's own size, with a layer on top
 * that tells how far the file has got. Both components use the first entry of media and draw
 * nothing without one. State chooses the layer from the file's status. A picture leaves its press
 * to the bubble, while a video measures itself and starts the player from the room's context.
 */
import { memo, useContext, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MediaStill } from '@/components/media/MediaStill';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { ossImageUrlCompress } from '@/services/upload';
import { ChatFileStatus, type ChatMedia, type ChatMessageInfo } from '@/shared/api/types';
import { chatRoomCreateContextProps } from '../context';

interface Props {
  message: ChatMessageInfo;
  isMe: boolean;
}

/** Covers a file that isn't there for the others yet, or never will be. */
function State({ fileStatus }: Pick<ChatMedia, 'fileStatus'>) {
  const { toastError } = useToast();
  if (fileStatus === ChatFileStatus.UPLOADING)
    return (
      <View style={[styles.layer, styles.inert]}>
        <LoadingRotation size={20} color={colors.textOnDark} />
      </View>
    );
  // From here on the file has either failed or is in review. Any other status, UPLOADED among
  // them, gets no layer and leaves the file uncovered.
  if (fileStatus !== ChatFileStatus.FAILED && fileStatus !== ChatFileStatus.IN_REVIEW) return null;
  return (
    <Pressable style={styles.layer} onPress={() => toastError('发送失败，请重新选择！')}>
      {fileStatus === ChatFileStatus.FAILED ? (
        <Icon name="$icon_toast_alarm" size={20} />
      ) : (
        <Text style={styles.review}>审核中</Text>
      )}
    </Pressable>
  );
}

/**
 * The stored size is used without px, and rows.ts takes the same fileHeight for its estimate. A
 * file of 150 by 200 gets a box of that size and a row of 215 with the margin.
 */
const sizeOf = ({ fileWidth, fileHeight }: ChatMedia) => ({ width: fileWidth, height: fileHeight });

export const MessageImage = memo(function MessageImage({ message }: Props) {
  const [file] = message.media;
  // An empty media list gives no file; the bubble then stays empty, and rows.ts counts a height of
  // 0 for it.
  if (!file) return null;
  const uri = ossImageUrlCompress(file.fileUrl, '?x-oss-process=style/compress_poster');
  return (
    <View style={[styles.ground, sizeOf(file)]}>
      <Picture source={{ uri }} contentFit="cover" alt="图片" style={StyleSheet.absoluteFill} />
      <State fileStatus={file.fileStatus} />
    </View>
  );
});

export const MessageVideo = memo(function MessageVideo({
  message,
  onLongPress,
}: Props & { onLongPress(): void }) {
  const { playVideo } = useContext(chatRoomCreateContextProps);
  const layer = useRef<View>(null);
  const [file] = message.media;
  // The hooks stand above this return, so that their order is the same with and without a file.
  if (!file) return null;
  const { fileUrl: url, videoCoverUrl: poster, fileStatus } = file;

  // The place in the window is measured on the press, since the list may have scrolled after the
  // video was drawn. playVideo gets it along with the size.
  const play = () =>
    layer.current?.measureInWindow((positionX, positionY, width, height) => {
      // A file without an address can't be played, and the press then does nothing.
      if (url) playVideo({ url, poster, width, height, positionX, positionY });
    });
  // Without a poster the still is made from the video itself, hence the changing type. State comes
  // last and lies over the play button: a failed video answers a press with the toast, while one
  // that is uploading lets the press through. In review the layer is left out, so the video can
  // still be played.
  return (
    <View style={[styles.ground, sizeOf(file)]}>
      <MediaStill
        uri={poster || url}
        type={poster ? 'image' : 'video'}
        style={StyleSheet.absoluteFill as object}
      />
      <Pressable
        ref={layer}
        role="button"
        aria-label="播放视频"
        style={[styles.layer, styles.clear]}
        onPress={play}
        onLongPress={onLongPress}
      >
        <Icon name="$chat-video-play" size={px(36)} />
      </Pressable>
      {fileStatus !== ChatFileStatus.IN_REVIEW && <State fileStatus={fileStatus} />}
    </View>
  );
});

const styles = StyleSheet.create({
  ground: { backgroundColor: colors.groundPicture },
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.veil,
  },
  clear: { backgroundColor: 'transparent' },
  // The picture below can be opened while it is on its way.
  inert: { pointerEvents: 'none' },
  review: { fontSize: px(12), color: colors.textOnDark },
});

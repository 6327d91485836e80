/*
 * Turns an HTML string into blocks of text, pictures and videos and draws them with native views.
 * parseHtml reads the string again just when it changes; draw picks the view by block type, with
 * Run for the styled pieces of a text and Picture for images. Taps lead out of the text: a picture
 * opens the preview, a video goes to playVideo, a link to Linking. A long result is cut at its
 * first layout beyond the limit, until the reader unfolds it.
 */
import { memo, useMemo, useRef, useState } from 'react';
import { Linking, Pressable, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { deviceWidth } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import { growsFreely } from '@/platform/largeText';
import { colorOnDark } from './colorOnDark';
import { type HtmlBlock, parseHtml, picturesOf, type TextRun } from './parseHtml';
import { PICTURE_GROUND } from './styles';

/** A longer introduction is folded. */
const FOLDED_HEIGHT = 500;
/**
 * Leaves px(20) on either side, the same as the padding of Section.
 */
const CONTENT_WIDTH = deviceWidth - px(40);

function Run({ run }: { run: TextRun }) {
  // One style property holds both lines, so they are joined: text that is underlined and struck
  // gets "underline line-through".
  const line = [run.isUnderlined && 'underline', run.isStruck && 'line-through'].filter(Boolean).join(' ');
  // A run without an address gets no press handler, and a link that can't be opened is passed over
  // quietly.
  const { href } = run;
  // Later styles win, so a link keeps the link colour even when the run has its own. A size of 12
  // gives a line height of px(18).
  const color = run.color && colorOnDark(run.color);
  return (
    <Text
      role={href ? 'link' : undefined}
      onPress={href ? () => void Linking.openURL(href).catch(() => {}) : undefined}
      style={[
        run.isBold && styles.bold,
        run.isItalic && styles.italic,
        !!line && { textDecorationLine: line as 'underline' },
        !!color && { color },
        !!run.size && { fontSize: px(run.size), lineHeight: px(run.size * 1.5) },
        !!href && styles.link,
      ]}
    >
      {run.text}
    </Text>
  );
}

function Picture({ uri, onPress }: { uri: string; onPress: () => void }) {
  // Each picture remembers its own failure; the notice can't be pressed and stays until the
  // picture is mounted anew.
  const [hasFailed, setHasFailed] = useState(false);
  if (hasFailed)
    return (
      <View style={styles.failed}>
        <Text>加载失败</Text>
      </View>
    );
  return (
    <Pressable role="button" aria-label="查看图片" style={styles.picture} onPress={onPress}>
      <Image
        source={{ uri }}
        autoResize
        loadingBgCoolor={PICTURE_GROUND}
        style={styles.loading}
        onError={() => setHasFailed(true)}
      />
    </Pressable>
  );
}

/** What an organiser wrote, drawn as views: nothing in it can run. */
export const RenderHtmlComponent = memo(function RenderHtmlComponent({ html }: { html: string }) {
  const blocks = useMemo(() => parseHtml(html), [html]);
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const [isFolded, setIsFolded] = useState(false);
  const isDecided = useRef(false);

  // Starts the preview at the tapped picture. An address that occurs twice starts at its first
  // place, and one not found, where indexOf gives -1, at 0.
  const showPicture = (uri: string) => {
    const pictures = picturesOf(html);
    previewImagesShow({
      images: pictures.map((address) => ({ uri: address })),
      imageIndex: Math.max(0, pictures.indexOf(uri)),
    });
  };

  // The same address may occur twice, so the keys add the position: the address alone would give
  // duplicate keys.
  const draw = (block: HtmlBlock, i: number) => {
    if (block.type === 'picture')
      return <Picture key={block.uri + i} uri={block.uri} onPress={() => showPicture(block.uri)} />;
    if (block.type === 'video')
      return (
        <Pressable
          key={block.uri + i}
          role="button"
          aria-label="播放视频"
          style={styles.video}
          onPress={() => playVideo({ url: block.uri })}
        >
          <Icon name="$dynamic_play" size={px(44)} />
        </Pressable>
      );
    const { runs, align, heading, bullet } = block;
    return (
      <View key={i} style={styles.block}>
        {!!bullet && (
          <Text {...growsFreely} style={[styles.text, styles.bullet]}>
            {bullet}
          </Text>
        )}
        <Text
          {...growsFreely}
          style={[styles.text, styles.fill, !!align && { textAlign: align }, !!heading && styles.heading]}
        >
          {runs.map((run, place) => (
            <Run key={place} run={run} />
          ))}
        </Text>
      </View>
    );
  };

  return (
    <>
      <View style={isFolded && styles.folded}>
        <View
          onLayout={({ nativeEvent }) => {
            // Pictures that come late may make it long; unfolded once, it stays so.
            if (isDecided.current || nativeEvent.layout.height <= FOLDED_HEIGHT) return;
            // The inner view is measured at its full height, even while the outer one is cut. At
            // 480 nothing is decided; when a picture brings it to 900 it folds, and this mark
            // keeps later layouts from folding it again after the reader has unfolded it.
            isDecided.current = true;
            setIsFolded(true);
          }}
        >
          {blocks.map(draw)}
        </View>
      </View>
      {isFolded && (
        <Pressable role="button" style={styles.unfold} onPress={() => setIsFolded(false)}>
          <Text style={styles.unfoldText}>展开全部</Text>
        </Pressable>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  folded: { maxHeight: FOLDED_HEIGHT, overflow: 'hidden' },
  block: { flexDirection: 'row', marginBottom: px(12) },
  fill: { flex: 1 },
  text: { fontSize: px(13), lineHeight: px(20), color: 'rgba(255,255,255,0.8)' },
  bullet: { width: px(20) },
  heading: { fontSize: px(15), lineHeight: px(24), fontWeight: 'bold', color: colors.textOnDark },
  bold: { fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
  link: { color: colors.link },
  picture: { width: CONTENT_WIDTH, marginBottom: px(12) },
  loading: { width: CONTENT_WIDTH, height: px(200) },
  failed: {
    width: CONTENT_WIDTH,
    height: 200,
    marginBottom: px(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundPage,
  },
  video: {
    width: CONTENT_WIDTH,
    height: px(190),
    marginBottom: px(12),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(6),
    backgroundColor: colors.groundMedia,
  },
  unfold: { paddingVertical: px(12), alignItems: 'center' },
  unfoldText: { fontSize: px(13), fontWeight: 'bold', color: colors.brand },
});

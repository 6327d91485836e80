import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { CarouselView } from '@/components/media/CarouselView';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { HighlightsText } from '@/components/posts/HighlightsText';
import { PublishedIn } from '@/components/posts/PublishedIn';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { growsFreely } from '@/platform/largeText';
import { Picture } from '@/platform/picture';
import { getImageURI_compress } from '@/services/upload';
import { type DynamicInfo, PostMedia } from '@/shared/api/types';

const HEIGHT = px(375);

/** The post's pictures to swipe through, or its video. */
export function ImageView({
  dynamicInfo: { postContentType, postFiles = [] },
}: {
  dynamicInfo: DynamicInfo;
}) {
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const frame = useRef<View>(null);
  const [first] = postFiles;
  if (!first) return null;
  if (postContentType === PostMedia.PICTURES) {
    const images = postFiles.map(({ fileUrl }) => ({ uri: fileUrl }));
    return (
      <CarouselView
        data={images}
        width={screenWidth}
        height={HEIGHT}
        renderItem={({ item, index }) => (
          <Pressable
            role="button"
            aria-label={`查看第${index + 1}张图片`}
            style={styles.fill}
            onPress={() => previewImagesShow({ images, imageIndex: index })}
          >
            <Picture source={item} contentFit="cover" style={styles.picture} />
          </Pressable>
        )}
      />
    );
  }
  if (postContentType !== PostMedia.VIDEO) return null;
  const { fileUrl: url = '', videoCoverUrl: poster = '' } = first;
  const play = () =>
    frame.current?.measureInWindow((positionX, positionY, width, height) =>
      playVideo({ url, poster, positionX, positionY, width, height }),
    );
  return (
    <Pressable ref={frame} role="button" aria-label="播放视频" style={styles.video} onPress={play}>
      <Picture source={{ uri: poster }} contentFit="cover" style={StyleSheet.absoluteFill} />
      <Icon name="$icon_article_play" size={40} />
    </Pressable>
  );
}

interface DynamicContentProps {
  dynamicInfo: DynamicInfo;
  /** Given where the user may delete the post. */
  onDelete?: () => void;
}

/** The post's text, and what it is linked to. */
export function DynamicContent({ dynamicInfo: post, onDelete }: DynamicContentProps) {
  const navigation = useNavigation();
  const { postCommunityInfo: community, postActivityInfo: activity } = post;
  return (
    <View style={styles.content}>
      {!!post.postContent && (
        <Text {...growsFreely} selectable style={styles.text}>
          {HighlightsText(post.postContent, post.postMention, post.topics)}
        </Text>
      )}
      {community && (
        <PublishedIn
          communityName={community.communityName}
          onPress={() => navigation.navigate('Community', { communityId: community.communityId })}
        />
      )}
      {activity && (
        <Pressable
          role="link"
          aria-label={activity.activityName}
          style={styles.activity}
          onPress={() =>
            navigation.navigate('ActivityHome', {
              activityId: activity.activityId,
              communityId: activity.activityCommunityId,
              isMultiple: activity.multiStatus,
            })
          }
        >
          <Picture
            source={{ uri: getImageURI_compress(activity.activityPosterUrl) }}
            contentFit="cover"
            style={styles.poster}
          />
          <View style={styles.activityTexts}>
            <Text numberOfLines={1} style={styles.activityName}>
              {activity.activityName}
            </Text>
            <Text numberOfLines={1} style={styles.grey}>
              {activity.activityTimeStr}
            </Text>
          </View>
          <Text style={styles.tag}>活动</Text>
        </Pressable>
      )}
      <View style={styles.foot}>
        <Text style={styles.grey}>{post.createPostDateStr}</Text>
        {onDelete && (
          <Text role="button" style={styles.grey} onPress={onDelete}>
            删除
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { width: '100%', height: '100%', backgroundColor: colors.groundPicture },
  video: {
    width: '100%',
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
  content: { paddingTop: px(14), paddingHorizontal: px(15), gap: px(12) },
  // As its mentions and topics are drawn.
  text: { fontSize: px(14), lineHeight: px(22), color: colors.text },
  grey: { ...textStyles.note, lineHeight: px(17) },
  activity: {
    padding: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    borderRadius: px(8),
    overflow: 'hidden',
    backgroundColor: colors.groundBox,
  },
  poster: { width: px(40), height: px(40), borderRadius: px(6), backgroundColor: colors.groundPicture },
  activityTexts: { flex: 1, gap: px(4) },
  // Ends before the tag.
  activityName: { marginRight: px(28), fontSize: px(13), fontWeight: 'bold', color: colors.text },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: px(2),
    paddingHorizontal: px(7),
    fontSize: px(10),
    fontWeight: 'bold',
    color: colors.textOnDark,
    borderBottomLeftRadius: px(8),
    backgroundColor: colors.brand,
  },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});

import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { CommunityCell, CommunityCellType } from '@/components/cells/CommunityCell';
import { Image } from '@/components/media/Image';
import { MediaStill } from '@/components/media/MediaStill';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { useFollow } from '@/components/overlays/useFollow';
import { ArticleText } from '@/components/posts/ArticleBottom';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { type CommunityRow, SUBSCRIBE_STATUS } from '@/shared/api/types';
import type { ArticleItem } from './articleItems';

function Community({ community }: { community: CommunityRow }) {
  const navigation = useNavigation();
  const { toast } = useToast();
  const open = () => navigation.navigate('Community', { communityId: community.communityId });
  // A question is put on the community's own page.
  const { statusCode, follow } = useFollow(community, open);
  return (
    <CommunityCell
      type={CommunityCellType.IN_ARTICLE}
      communityInfo={{ ...community, statusCode: statusCode ?? community.statusCode }}
      toCommunity={open}
      follow={() => (statusCode === SUBSCRIBE_STATUS.SUBCRIBED ? toast('已关注') : void follow())}
    />
  );
}

/** An article's paragraphs, pictures, videos, and what it speaks of. */
export const ArticleBody = memo(function ArticleBody({ items }: { items: ArticleItem[] }) {
  const navigation = useNavigation();
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const images = items.flatMap((item) => (item.kind === 'picture' ? [{ uri: item.text }] : []));

  const draw = (item: ArticleItem) => {
    switch (item.kind) {
      case 'text':
        return <ArticleText text={item.text} />;
      case 'picture':
        return (
          <Pressable
            role="button"
            aria-label="查看图片"
            style={styles.picture}
            onPress={() =>
              previewImagesShow({ images, imageIndex: images.findIndex(({ uri }) => uri === item.text) })
            }
          >
            <Image source={{ uri: item.text }} autoResize style={styles.loading} />
          </Pressable>
        );
      case 'video':
        return (
          <Pressable
            role="button"
            aria-label="播放视频"
            style={styles.video}
            onPress={() => playVideo({ url: item.text })}
          >
            <MediaStill uri={item.text} type="video" style={StyleSheet.absoluteFill} />
            <View>
              <Icon name="$dynamic_play" size={px(48)} />
            </View>
          </Pressable>
        );
      case 'activity':
        return (
          <View style={styles.card}>
            <ActivityCell
              type={ActivityCellType.IN_ARTICLE}
              activityInfo={item.activity}
              toActivity={({ activityId, isMultiple }) =>
                navigation.dispatch(StackActions.push('ActivityHome', { activityId, isMultiple }))
              }
            />
          </View>
        );
      case 'community':
        return (
          <View style={styles.card}>
            <Community community={item.community} />
          </View>
        );
    }
  };
  return items.map((item, place) => (
    <View key={place} style={styles.item}>
      {draw(item)}
    </View>
  ));
});

const styles = StyleSheet.create({
  item: { marginBottom: px(15) },
  picture: { marginTop: px(20), marginBottom: px(9), marginHorizontal: px(20) },
  // So that the text stays where it is when a usual picture arrives.
  loading: { height: px(200) },
  video: {
    height: px(189),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#CCCCCC',
  },
  card: { marginHorizontal: px(20) },
});

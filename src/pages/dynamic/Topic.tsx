import { StackActions } from '@react-navigation/native';
import { useRef } from 'react';
import { Pressable, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { IconIconCommonShare } from '@/components/form/outsideIcons';
import { LoadFailed } from '@/components/list/LoadFailed';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useRequest } from '@/components/overlays/useRequest';
import { Header, type HeaderHandle } from '@/components/page/Header';
import { HoverBautton } from '@/components/posts/HoverBautton';
import { onLikeGoback, sendLike, usePostChanges } from '@/components/posts/useDynamic';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { sendCard } from '@/components/share/shareActions';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { captureView, Photographed } from '@/platform/capture';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square, uploadAll } from '@/services/upload';
import type { TopicPost, TopicRecord } from '@/shared/api/types';

export interface Params {
  topicInfo: Pick<TopicRecord, 'id' | 'topicName'> & Partial<TopicRecord>;
  isHotTopic: boolean;
}

const PAGE_SIZE = 10;
const HEADER_TURNS_AT = 50;
/** How near its end the list asks for more, as a part of its height. */
const END_PART = 0.1;
const SIDE = 10.5;
const WIDTH = (screenWidth - 3 * SIDE) / 2;

function HeaderBox({ topic, isHotTopic }: { topic: Params['topicInfo']; isHotTopic: boolean }) {
  const count = (
    <Text style={styles.count}>{isHotTopic ? (topic.interaction ?? 0) : topic.interaction}次发布</Text>
  );
  if (!isHotTopic)
    return (
      <LinearGradient
        colors={gradients.brand}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.banner}
      >
        <Text numberOfLines={1} style={styles.name}>
          #{topic.topicName}
        </Text>
        {count}
      </LinearGradient>
    );
  return (
    <View style={styles.hot}>
      <Picture source={{ uri: topic.topicUrl }} contentFit="cover" style={StyleSheet.absoluteFill} />
      <View style={styles.dim} />
      <Text numberOfLines={1} style={[styles.name, styles.hotName]}>
        #{topic.topicName}
      </Text>
      {count}
      <Text style={styles.motto}>想喝奶茶的理由千千万万种，你是那种？</Text>
    </View>
  );
}

function TopicPostCard({ entry, open }: { entry: TopicPost; open: () => void }) {
  const { postId, isLiked, likedNum } = entry;
  const { request } = useRequest();
  const like = () =>
    request(() => sendLike(postId, !isLiked), {
      withoutOverlay: true,
      onSuccess: () => onLikeGoback(entry, !isLiked),
    });
  return (
    <Pressable role="link" aria-label={entry.postContent} style={styles.card} onPress={open}>
      {!!entry.fileUrl && (
        <Picture source={{ uri: entry.fileUrl }} contentFit="cover" style={styles.picture} />
      )}
      <View style={styles.cardTexts}>
        {!!entry.postContent && (
          <Text numberOfLines={2} style={styles.content}>
            {entry.postContent}
          </Text>
        )}
        <View style={styles.author}>
          <Picture
            source={{ uri: getImageURI_square(entry.userAvatarUrl, 60) }}
            contentFit="cover"
            style={styles.avatar}
          />
          <Text numberOfLines={1} style={styles.nick}>
            {entry.userNick}
          </Text>
          <Pressable
            role="button"
            aria-label="赞"
            aria-pressed={isLiked}
            hitSlop={px(8)}
            style={styles.like}
            onPress={() => void like()}
          >
            <Icon name={isLiked ? '$comment_like_select' : '$comment_like_unselect'} size={px(16)} />
            <Text style={styles.likes}>{likedNum}</Text>
          </Pressable>
        </View>
      </View>
    </Pressable>
  );
}

/** Each card goes to the column that is the shorter one by then. */
function columnsOf(posts: TopicPost[]) {
  const columns: [TopicPost[], TopicPost[]] = [[], []];
  const heights = [0, 0];
  for (const post of posts) {
    const side = (heights[0] ?? 0) <= (heights[1] ?? 0) ? 0 : 1;
    columns[side].push(post);
    heights[side] = (heights[side] ?? 0) + (post.fileUrl ? 165 : 0) + (post.postContent ? 90 : 50);
  }
  return columns;
}

/** The posts about one topic. */
export default function Topic({ route, navigation }: PageProps<Params>) {
  const { topicInfo, isHotTopic } = route.params;
  const { id: topicId } = topicInfo;
  const { data: topic = topicInfo } = useRecord(() => apiCatalogue.getTopicDetail({ id: topicId }));
  const header = useRef<HeaderHandle>(null);
  const board = useRef<ShareBoardHandle>(null);
  const grid = useRef<View>(null);
  const visibleHeight = useRef(0);
  const { toastError } = useToast();
  const { data, setData, hasFailed, listProps, onLoadMore } = useRefreshService({
    service: apiCatalogue.getTopicPostList,
    optionsFn: () => ({ size: PAGE_SIZE, topicId }),
    rowKey: ({ postId }) => postId,
    isQuiet: true,
  });
  usePostChanges(setData);

  const toWXSession = async () => {
    const uri = await captureView(grid).catch(() => undefined);
    const [url] = uri ? await uploadAll([{ uri, type: 'png' }]) : [];
    if (url) sendCard(`#${topicInfo.topicName}#的话题`, url);
    else toastError('分享失败');
  };
  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle={isHotTopic ? 'light-content' : 'dark-content'} />
      <Header
        ref={header}
        title="话题主页"
        position={isHotTopic}
        targetOffsetHeight={isHotTopic ? HEADER_TURNS_AT : 0}
        rightRender={(color) => (
          <Pressable
            role="button"
            aria-label="分享"
            hitSlop={10}
            style={styles.share}
            onPress={() => board.current?.open()}
          >
            <IconIconCommonShare size={24} color={color} />
          </Pressable>
        )}
      />
      <Photographed ref={grid} style={styles.grid}>
        <ScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onLayout={({ nativeEvent }) => {
            visibleHeight.current = nativeEvent.layout.height;
          }}
          // Posts that don't fill the page can't be scrolled to ask for more.
          onContentSizeChange={(_, height) => height <= visibleHeight.current && void onLoadMore()}
          onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
            header.current?.setOffsetHeight(contentOffset.y);
            const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
            if (left <= contentSize.height * END_PART) void onLoadMore();
          }}
        >
          <HeaderBox topic={topic} isHotTopic={isHotTopic} />
          {data.length === 0 && hasFailed && <LoadFailed onRetry={listProps.onRetry} style={styles.failed} />}
          <View style={styles.columns}>
            {columnsOf(data).map((posts, side) => (
              <View key={side} style={styles.column}>
                {posts.map((entry) => (
                  <TopicPostCard
                    key={entry.postId}
                    entry={entry}
                    open={() =>
                      navigation.dispatch(StackActions.push('DynamicDetail', { postId: entry.postId }))
                    }
                  />
                ))}
              </View>
            ))}
          </View>
        </ScrollView>
      </Photographed>
      <HoverBautton style={styles.write} />
      <ShareBoard ref={board} toWXSession={() => void toWXSession()} height={px(150)} />
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { paddingTop: px(90) },
  page: { flex: 1, backgroundColor: colors.groundPage },
  share: { alignSelf: 'flex-end' },
  grid: { flex: 1, backgroundColor: colors.groundPage },
  hot: {
    height: px(188),
    paddingBottom: px(15),
    paddingLeft: px(15),
    justifyContent: 'flex-end',
    gap: px(4),
  },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.dimDeep },
  banner: {
    height: px(86),
    marginTop: px(13),
    marginHorizontal: px(15),
    paddingLeft: px(15),
    justifyContent: 'center',
    gap: px(4),
    borderRadius: px(10),
  },
  name: { fontSize: px(20), lineHeight: px(28), color: colors.textOnDark },
  hotName: { fontWeight: 'bold' },
  count: { fontSize: px(12), color: colors.textOnDark },
  motto: { fontSize: px(14), lineHeight: px(20), color: colors.textOnDark },
  columns: {
    paddingTop: px(20),
    paddingBottom: px(110),
    paddingHorizontal: SIDE,
    flexDirection: 'row',
    gap: SIDE,
  },
  column: { width: WIDTH, gap: SIDE },
  card: { borderRadius: px(10), overflow: 'hidden', backgroundColor: colors.ground },
  picture: { width: '100%', height: px(165), backgroundColor: colors.groundPicture },
  cardTexts: { padding: px(10), gap: px(8) },
  content: { ...textStyles.bodySmall, lineHeight: px(19) },
  author: { flexDirection: 'row', alignItems: 'center', gap: px(5) },
  avatar: { width: px(18), height: px(18), borderRadius: px(9), backgroundColor: colors.groundPicture },
  nick: { ...textStyles.tiny, flex: 1 },
  like: { flexDirection: 'row', alignItems: 'center', gap: px(3) },
  likes: textStyles.tiny,
  write: { right: px(20), bottom: px(40) },
});

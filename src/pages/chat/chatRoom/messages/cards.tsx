/*
 * Draws what was shared into a chat: a post, a community, an activity or an article. Each
 * component reads its fields through shareOf and hands its drawing to Card, which owns the presses
 * and shows a line of text instead when the share is gone. Where a press leads is left to
 * messageHandleClick, and a long press goes back to the bubble that opens the menu.
 */
import { memo, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import type {
  ActivityShareCard,
  ArticleCard,
  CommunityShareCard,
  PostCard,
} from '@/services/chat/shareCards';
import { getImageURI_square, ossImageUrlCompress } from '@/services/upload';
import { type ChatMessageInfo, PostMedia } from '@/shared/api/types';

interface Props {
  message: ChatMessageInfo;
  isMe: boolean;
  /**
   * Gets the whole message, because the page is chosen from both its type and its share.
   */
  messageHandleClick(message: ChatMessageInfo): void;
  /**
   * The card's Pressable takes the touch from the bubble around it, so the bubble's long press has
   * to be passed in.
   */
  onLongPress(): void;
}

/**
 * The children are created by the caller before share is looked at here. Each card must therefore
 * get through its own code without a share, even though its drawing is then dropped.
 */
function Card({
  message,
  messageHandleClick,
  onLongPress,
  style,
  children,
}: Props & { style: StyleProp<ViewStyle>; children: ReactNode }) {
  return (
    <Pressable
      role="button"
      style={[styles.card, style]}
      onPress={() => messageHandleClick(message)}
      onLongPress={onLongPress}
    >
      {/* What was shared can be gone when the message arrives. */}
      {message.share ? children : <Text style={styles.gone}>{message.messageContent || '内容已不存在'}</Text>}
    </Pressable>
  );
}

/** What can be drawn of the thing that was shared: whatever else came with it must not take the chat down. */
const shareOf = <Share,>({ share }: ChatMessageInfo) =>
  Object.fromEntries(Object.entries(share ?? {}).filter(([, value]) => typeof value !== 'object')) as Share;

/**
 * The tag is a Text inside the Text, so it runs on in the same line as the title and counts
 * towards the permitted lines.
 */
function Title({ tag, lines, children }: { tag: string; lines: number; children: ReactNode }) {
  return (
    <Text numberOfLines={lines} style={styles.title}>
      <Text style={styles.tag}>{tag}</Text> {children}
    </Text>
  );
}

export const MessageDynamic = memo(function MessageDynamic(props: Props) {
  // Values of type object are left out, and that includes null and arrays: { postId: 5, userNick:
  // null } becomes { postId: 5 }. A missing share gives an empty object. The cast still promises
  // the full type, so any field read below can be undefined in spite of it.
  const post = shareOf<PostCard>(props.message);
  // When no address comes back, the whole cover is left out together with the play icon, and the
  // card consists of the author and the words.
  const cover = ossImageUrlCompress(
    post.fileUrl,
    '?x-oss-process=image/format,png&x-oss-process=/style/compress_poster',
  );
  return (
    <Card {...props} style={styles.post}>
      {!!cover && (
        <View>
          <Picture source={{ uri: cover }} contentFit="cover" style={styles.cover} />
          {post.postContentType === PostMedia.VIDEO && (
            <View style={styles.play}>
              <Icon name="$chat-video-play" size={px(30)} />
            </View>
          )}
        </View>
      )}
      <View style={styles.postTexts}>
        <View style={styles.author}>
          <Picture
            source={{ uri: getImageURI_square(post.userAvatarUrl, 100) }}
            contentFit="cover"
            style={styles.avatar}
          />
          <Text numberOfLines={1} style={styles.nick}>
            {post.userNick}
          </Text>
        </View>
        {!!post.postContent && (
          <Text numberOfLines={2} style={styles.content}>
            {post.postContent}
          </Text>
        )}
      </View>
    </Card>
  );
});

/**
 * The card has a fixed height, so a name of one line or two doesn't move the rows around it; a
 * longer name is cut off after the second line.
 */
export const MessageCommunity = memo(function MessageCommunity(props: Props) {
  const community = shareOf<CommunityShareCard>(props.message);
  return (
    <Card {...props} style={styles.community}>
      <Title tag="圈子" lines={2}>
        一起来关注【{community.communityName}】吧~
      </Title>
      <View style={styles.foot}>
        <Text style={styles.note}>活动数 {community.activityNum}</Text>
        <Picture
          source={{ uri: getImageURI_square(community.communityProfilePictureUrl, 150) }}
          contentFit="cover"
          style={styles.communityPicture}
        />
      </View>
    </Card>
  );
});

/**
 * Unlike a post, an activity keeps the room for its cover even without a poster, and the ground
 * colour shows there. The time and the place each get one line, which stays in the layout when its
 * text is missing.
 */
export const MessageActivity = memo(function MessageActivity(props: Props) {
  const activity = shareOf<ActivityShareCard>(props.message);
  return (
    <Card {...props} style={styles.activity}>
      <Picture
        source={{
          uri: ossImageUrlCompress(activity.activityPosterUrl, '?x-oss-process=style/compress_poster'),
        }}
        contentFit="cover"
        style={styles.cover}
      />
      <View style={styles.activityTexts}>
        <Title tag="活动" lines={1}>
          {activity.activityName}
        </Title>
        {[activity.activityTimeStr, activity.activityMeetLocation].map((text, i) => (
          <Text key={i} numberOfLines={1} style={styles.note}>
            {text}
          </Text>
        ))}
      </View>
    </Card>
  );
});

/**
 * The cover's address is used as it came, without the compression the other cards ask for. The
 * summary is cut after three lines of 16, which makes 48 beside a picture of 45.
 */
export const MessageActivityArticle = memo(function MessageActivityArticle(props: Props) {
  const article = shareOf<ArticleCard>(props.message);
  return (
    <Card {...props} style={styles.article}>
      <Title tag="推文" lines={2}>
        {article.tweetsTitle}
      </Title>
      <View style={styles.foot}>
        <Text numberOfLines={3} style={[styles.note, styles.summary]}>
          {article.tweetsContent}
        </Text>
        <Picture source={{ uri: article.tweetsCoverUrl }} contentFit="cover" style={styles.articlePicture} />
      </View>
    </Card>
  );
});

/**
 * The heights go with cardHeights in rows.ts, where the list gets its first guess. A post with a
 * cover and two lines of words comes to 120 for the cover, 20 for the padding, 18 for the author,
 * 6 for the gap and 36 for the words: 200, as estimated there. The community and article cards
 * have their 112 and 122 set outright. In an article the padding leaves 198 of the 222, so a
 * summary of 130 and a picture of 60 stand 8 apart.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: colors.ground },
  gone: { ...textStyles.hint, padding: px(12), lineHeight: px(18) },
  title: { fontSize: px(13), lineHeight: px(20), fontWeight: 'bold', color: colors.text },
  tag: { fontSize: px(11), color: colors.brand, backgroundColor: colors.brandTint },
  note: { ...textStyles.tiny, lineHeight: px(16) },
  cover: { width: '100%', height: px(120), backgroundColor: colors.groundPicture },

  post: { width: px(167) },
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  postTexts: { maxHeight: px(90), padding: px(10), gap: px(6) },
  author: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  avatar: { width: px(18), height: px(18), borderRadius: px(9), backgroundColor: colors.groundPicture },
  nick: { flex: 1, minWidth: 0, fontSize: px(12), color: '#808080' },
  content: { ...textStyles.bodySmall, lineHeight: px(18) },

  community: { width: px(222), height: px(112), padding: px(12), justifyContent: 'space-between' },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  communityPicture: {
    width: px(50),
    height: px(50),
    borderRadius: px(8),
    backgroundColor: colors.groundPicture,
  },

  activity: { width: px(222) },
  activityTexts: { padding: px(10), gap: px(2) },

  article: { width: px(222), height: px(122), padding: px(12), justifyContent: 'space-between' },
  summary: { maxWidth: px(130), alignSelf: 'flex-start' },
  articlePicture: {
    width: px(60),
    height: px(45),
    borderRadius: px(4),
    backgroundColor: colors.groundPicture,
  },
});

/*
 * Draws one entry of a list of posts in one of six layouts, picked by the `type` prop. Data goes
 * one way: the cell hands its props to the layout, which reshapes the author's fields for the user
 * cell and passes the same post to the smaller views for text, media, links and buttons. Presses
 * travel back through optional callbacks, except where a view navigates by itself. No layout keeps
 * state, so what is on screen follows from the props alone.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { UserCellDynamic, type UserCellInfo } from '@/components/cells/UserCell';
import { HighlightsText } from '@/components/posts/HighlightsText';
import { TruncatedText } from '@/components/posts/TruncatedText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { Tap } from '@/platform/tap';
import { PostAuthor, PostMedia, PostStatus } from '@/shared/api/types';
import { DynamicBottom, DynamicBtn, ReplyView } from './actionBars';
import {
  DynamicActivity,
  DynamicCommunity,
  DynamicCommunityCell,
  DynamicLocation,
  PostUserCard,
} from './links';
import { DynamicVideoView, ImageListView } from './media';
import {
  DtnamicAskEveryCardView,
  DtnamicCommentCardView,
  DynamicPictureCardView,
  DynamicPlainTextView,
} from './noticeBoxes';
import { column } from './styles';
import {
  DynamicAllTextView,
  DynamicArticleView,
  DynamicAtList,
  DynamicTextView,
  DynamicTopicList,
} from './texts';
import type { AnswerNotice, ListedPost, PostAction, PostNotice, PostProps } from './types';

/**
 * Passed on so that a list can take the types of its entries from the same module as the cell.
 */
export type { AnswerNotice, ListedPost, PostNotice };

/**
 * Shared by four layouts, each of which reads just a part. A callback given to a layout that
 * doesn't read it has no effect: toCommunity works only in the feed, onUnbind and onDelete only in
 * the organisers' list.
 */
interface PostCardProps extends PostProps {
  searchText?: string;
  toDynamic?: PostAction;
  toActivity?: PostAction;
  toCommunity?: PostAction;
  onShare?: PostAction;
  onLike?: PostAction;
  onUnbind?: PostAction;
  onDelete?: PostAction;
  /** Shows the mark that offers to delete or report the post. */
  deleteDynamic?: boolean;
  /**
   * Gets the id alone, where the other handlers here get the whole post.
   */
  deleteDynamicHandle?: (postId: number) => void;
  /** Whether the card names the community that the post was published in. */
  showDynamicCommunity?: boolean;
}

/**
 * onReply has an effect only together with Reply, because the view that receives it is drawn only
 * then.
 */
interface PostNoticeProps {
  dynamic: PostNotice;
  toDynamic?: (notice: PostNotice) => void;
  /** Offers to answer. */
  Reply?: boolean;
  onReply?: (notice: PostNotice) => void;
  /**
   * Goes to the user cell as it is, so its argument is the cell's user info and not the notice.
   */
  toOthersHome?: (user: UserCellInfo) => void;
}

interface AnswerNoticeProps {
  dynamic: AnswerNotice;
  toDynamic?: (notice: AnswerNotice) => void;
}

/**
 * Renames the post's date to the `datetime` that the user cell expects. Each call builds a new
 * object.
 */
const authorOf = ({ userId, userNick, userAvatarUrl, userSex, verified, createPostDateStr }: ListedPost) => ({
  userId,
  userNick,
  userAvatarUrl,
  userSex,
  verified,
  datetime: createPostDateStr,
});

/**
 * Does the same as authorOf for notices and answers, whose time comes in createTimeStr. Callers
 * spread the result to add fields of their own, such as answerType.
 */
const senderOf = ({
  userId,
  userNick,
  userAvatarUrl,
  userSex,
  verified,
  createTimeStr,
}: PostNotice | AnswerNotice) => ({
  userId,
  userNick,
  userAvatarUrl,
  userSex,
  verified,
  datetime: createTimeStr,
});

/**
 * The content type decides, not the presence of files. Both views return null when there are no
 * files, so a picture post without pictures leaves no gap. Other content types draw nothing.
 */
function Media({ dynamic }: PostProps) {
  if (dynamic.postContentType === PostMedia.PICTURES) return <ImageListView dynamic={dynamic} />;
  return dynamic.postContentType === PostMedia.VIDEO ? <DynamicVideoView dynamic={dynamic} /> : null;
}

function Links({ dynamic, toActivity }: PostProps & { toActivity?: PostAction }) {
  // The place is a string, so it is turned into a boolean first: an empty one would otherwise be
  // left as a bare string outside a Text, where React Native doesn't expect it.
  return (
    <>
      {dynamic.postActivityInfo && <DynamicActivity dynamic={dynamic} toActivity={toActivity} />}
      {!!dynamic.postLocation && <DynamicLocation dynamic={dynamic} />}
    </>
  );
}

/** In search results. */
function DynamicSearchView({ dynamic, searchText = '', toDynamic }: PostCardProps) {
  // The search text goes to both the post's text and its article, so a match can be marked in
  // either. This layout has no links and no bottom bar.
  return (
    <Tap style={styles.card} onPress={() => toDynamic?.(dynamic)}>
      <UserCellDynamic userInfo={authorOf(dynamic)} />
      {!!dynamic.postContent && (
        <TruncatedText
          text={dynamic.postContent}
          linesToTruncate={3}
          textStyle={styles.searchText}
          AtUser={dynamic.postMention}
          Topics={dynamic.topics}
          searchText={searchText}
        />
      )}
      <Media dynamic={dynamic} />
      {!!dynamic.articleTitle && <DynamicArticleView dynamic={dynamic} searchText={searchText} />}
    </Tap>
  );
}

/** With mentions and topics on lines of their own. */
function DynamicCommunityView({ dynamic, searchText, toDynamic, toActivity, ...actions }: PostCardProps) {
  // `actions` gathers whatever wasn't named, `type` and the delete handlers included. The bar is
  // given its two handlers by name, so the rest doesn't leak into it.
  return (
    <Tap style={styles.card} onPress={() => toDynamic?.(dynamic)}>
      <UserCellDynamic userInfo={authorOf(dynamic)} />
      <DynamicTextView dynamic={dynamic} numberOfLines={2} searchText={searchText} />
      {dynamic.postMention && <DynamicAtList dynamic={dynamic} />}
      {dynamic.topics && <DynamicTopicList dynamic={dynamic} />}
      <Media dynamic={dynamic} />
      <Links dynamic={dynamic} toActivity={toActivity} />
      <DynamicBottom
        dynamic={dynamic}
        toDynamic={toDynamic}
        onShare={actions.onShare}
        onLike={actions.onLike}
      />
    </Tap>
  );
}

/** In the Find tab, among a community's posts and those that a user liked. */
function DynamicFindView({
  dynamic,
  toDynamic,
  toActivity,
  toCommunity,
  onShare,
  onLike,
  deleteDynamic,
  deleteDynamicHandle,
  showDynamicCommunity = true,
}: PostCardProps) {
  // Called before the branch on releaseType, since hooks must run in the same order at each
  // render, though only a user's post needs the result.
  const toUser = useToUser();
  // A community's post is headed by the community, any other by its author. The line that names
  // the community needs both its data and showDynamicCommunity, which is on by default, so a
  // community's own list has to switch it off. The mark is positioned absolutely and takes no room
  // from the heading.
  return (
    <Tap style={styles.card} onPress={() => toDynamic?.(dynamic)}>
      {dynamic.releaseType === PostAuthor.COMMUNITY ? (
        <DynamicCommunityCell dynamic={dynamic} />
      ) : (
        <UserCellDynamic userInfo={authorOf(dynamic)} toOthersHome={() => toUser(dynamic.userId)} />
      )}
      {deleteDynamic && (
        <Icon
          name="$dynamic_more_icon"
          size={px(20)}
          aria-label="更多"
          style={styles.more}
          onPress={() => deleteDynamicHandle?.(dynamic.postId)}
        />
      )}
      {dynamic.postCommunityInfo && showDynamicCommunity && (
        <DynamicCommunity dynamic={dynamic} toCommunity={toCommunity} />
      )}
      {!!dynamic.postContent && (
        <TruncatedText
          text={dynamic.postContent}
          linesToTruncate={3}
          textStyle={styles.text}
          AtUser={dynamic.postMention}
          Topics={dynamic.topics}
        />
      )}
      <Media dynamic={dynamic} />
      <Links dynamic={dynamic} toActivity={toActivity} />
      <DynamicBottom dynamic={dynamic} toDynamic={toDynamic} onShare={onShare} onLike={onLike} />
    </Tap>
  );
}

function NoticeBox({ dynamic }: { dynamic: PostNotice }) {
  // Deletion is tested first, so an answer to a comment under a deleted post shows the plain text
  // and not the comment. A notice without postInfo passes this test and goes on to the next.
  if (dynamic.postInfo?.postStatus === PostStatus.DELETED) return <DynamicPlainTextView />;
  if (dynamic.parentCommentInfo) return <DtnamicCommentCardView dynamic={dynamic} />;
  return <DynamicPictureCardView dynamic={dynamic} />;
}

/** A comment, a mention or a like. */
function DynamicNoticeView({ dynamic, toDynamic, Reply, onReply, toOthersHome }: PostNoticeProps) {
  // The outer negations matter: with an empty comment, no answer and an empty friend list the
  // expression ends in 0, which React would try to draw as a number. As false it draws nothing,
  // and a like gets no empty row.
  const hasText = !!(dynamic.commentContent || dynamic.answerContent || dynamic.atFriendList?.length);
  // The author's part may shrink to nothing (flex 1, minWidth 0), so a long nickname gives way to
  // the reply view beside it.
  return (
    <Tap style={styles.notice} onPress={() => toDynamic?.(dynamic)}>
      <View style={[styles.header, styles.sides]}>
        <View style={styles.author}>
          <UserCellDynamic
            userInfo={{ ...senderOf(dynamic), SwipeableStyle: styles.sender }}
            toOthersHome={toOthersHome}
          />
        </View>
        {Reply && <ReplyView dynamic={dynamic} onReply={onReply} />}
      </View>
      {hasText && (
        <View style={[styles.sides, styles.noticeText]}>
          <DynamicAllTextView dynamic={dynamic} textStyle={styles.wideText} />
        </View>
      )}
      <NoticeBox dynamic={dynamic} />
      <View style={styles.line} />
    </Tap>
  );
}

/** An answer to a question about an activity. */
function DynamicAskEveryView({ dynamic, toDynamic }: AnswerNoticeProps) {
  // The side margins are on the inner View and not on the whole entry, because the question's box
  // below runs across the full width.
  return (
    <Tap style={styles.answer} onPress={() => toDynamic?.(dynamic)}>
      <View style={styles.sides}>
        <UserCellDynamic userInfo={{ ...senderOf(dynamic), answerType: dynamic.answerType }} />
        <DynamicAllTextView dynamic={dynamic} />
      </View>
      <DtnamicAskEveryCardView dynamic={dynamic} />
      <View style={styles.line} />
    </Tap>
  );
}

/** In the organisers' own list of their community's posts. */
function DynamicActivityListB({
  dynamic,
  toDynamic,
  toActivity,
  onUnbind,
  onDelete,
  onShare,
}: PostCardProps) {
  // Decides two things together: a user's post is headed by its author, any other by the community
  // with a card below naming the writer. The feed tests for COMMUNITY instead, so a further kind
  // of author would be headed differently in the two lists.
  const isByUser = dynamic.releaseType === PostAuthor.USER;
  // HighlightsText is called as a function, so its result sits directly inside this Text. No line
  // limit is set here, unlike in the search and feed layouts.
  return (
    <Tap style={styles.organiserCard} onPress={() => toDynamic?.(dynamic)}>
      <View style={styles.organiserHeader}>
        {isByUser ? (
          <UserCellDynamic userInfo={authorOf(dynamic)} />
        ) : (
          <DynamicCommunityCell dynamic={dynamic} />
        )}
      </View>
      {!!dynamic.postContent && (
        <Text style={styles.text}>
          {HighlightsText(dynamic.postContent, dynamic.postMention, dynamic.topics, '', true)}
        </Text>
      )}
      <Media dynamic={dynamic} />
      <Links dynamic={dynamic} toActivity={toActivity} />
      {!isByUser && <PostUserCard dynamic={dynamic} />}
      <DynamicBtn dynamic={dynamic} onUnbind={onUnbind} onDelete={onDelete} onShare={onShare} />
    </Tap>
  );
}

/** In which list a post's cell stands, which decides how it looks. */
export const DynamicCellType = {
  FOUND: 1,
  FOUND_WITH_COMMUNITY: 2,
  FEED: 3,
  NOTICE: 4,
  ANSWER: 5,
  ORGANISERS: 6,
} as const;

/**
 * `type` tells the variants apart. It may be left out only for a post, which then looks like a
 * search result. A new kind of entry needs a value in DynamicCellType, a variant here and a case
 * in the switch.
 */
export type DynamicCellProps =
  | ({
      type?: (typeof DynamicCellType)['FOUND' | 'FOUND_WITH_COMMUNITY' | 'FEED' | 'ORGANISERS'];
    } & PostCardProps)
  | ({ type: typeof DynamicCellType.NOTICE } & PostNoticeProps)
  | ({ type: typeof DynamicCellType.ANSWER } & AnswerNoticeProps);

/**
 * One entry of a list of posts. Its page leaves 15 points free on both sides of a post; notices and answers take the
 * full width.
 */
export const DynamicCell = memo(function DynamicCell(props: DynamicCellProps) {
  // Switching on props.type, without taking the props apart first, lets TypeScript narrow the
  // whole object for each spread. Because memo compares props shallowly, a post changed in place
  // isn't redrawn, and a callback created anew at each render defeats the comparison.
  switch (props.type) {
    case undefined:
    case DynamicCellType.FOUND:
      return <DynamicSearchView {...props} />;
    case DynamicCellType.FOUND_WITH_COMMUNITY:
      return <DynamicCommunityView {...props} />;
    case DynamicCellType.FEED:
      return <DynamicFindView {...props} />;
    case DynamicCellType.NOTICE:
      return <DynamicNoticeView {...props} />;
    case DynamicCellType.ANSWER:
      return <DynamicAskEveryView {...props} />;
    case DynamicCellType.ORGANISERS:
      return <DynamicActivityListB {...props} />;
    default:
      // The types rule this out, so it is reached only by a value that got past the checker; the
      // entry then stays empty.
      return null;
  }
});

/**
 * The widths belong together: the indent of 53 and a text of 292 make 345, the width of the line
 * and of a notice's text, and 15 on either side brings that to 375.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: px(23) },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  author: { flex: 1, minWidth: 0 },
  more: { position: 'absolute', top: px(15), right: 0 },
  searchText: { ...column.text, ...column.indent, width: px(300), marginTop: px(2) },
  text: { ...column.text, ...column.indent, width: px(292), marginTop: px(2) },

  notice: { paddingTop: px(20) },
  sides: { marginHorizontal: px(15) },
  sender: { height: px(40) },
  noticeText: { marginTop: px(8) },
  wideText: { width: px(345) },
  line: {
    width: px(345),
    height: StyleSheet.hairlineWidth,
    marginLeft: px(15),
    marginTop: px(20),
    backgroundColor: colors.line,
  },
  answer: { paddingBottom: px(20) },

  organiserCard: { paddingBottom: px(13) },
  organiserHeader: { height: px(56), justifyContent: 'center' },
});

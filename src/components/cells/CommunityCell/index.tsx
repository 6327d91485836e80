/*
 * Draws a community either as a list row, which can also explain why a search found it, or as a
 * compact card with a follow button. `CommunityCell` chooses between the two by `type`, while the
 * row is also exported on its own for callers that need its extra props. Both are driven by
 * `communityInfo` alone and report taps through callbacks with that same object, so a changed
 * follow status shows only after the parent passes new data.
 */
import { memo } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Blur, canBlur } from '@/platform/blur';
import { getImageURI_square } from '@/services/upload';
import { type CommunityRow, CommunityVisibility, SUBSCRIBE_STATUS } from '@/shared/api/types';
import { wordsBeyond } from '@/shared/searchWords';
import { setShowTags } from './showTags';

export { setShowTags };

/** Where a search found its word. */
export enum CommunitySearchType {
  /**
   * These values are compared with a row's `orderNumber`. A name or tag match needs no explanation
   * line, since name and tags have their own places in the row; the other two refer to texts the
   * row does not show.
   */
  NAME = 1,
  COMMUNITY_TAG = 2,
  COMMUNITY_SLOGAN = 3,
  COMMUNITY_INTRODUCE = 4,
}

/**
 * Only the id and name are certain. Each other field may be missing, so the cells fall back:
 * counts to 0, and labels, badge and tags to not being drawn.
 */
export type CommunityListItem = Pick<CommunityRow, 'communityId' | 'communityName'> & Partial<CommunityRow>;

interface CellProps<Item extends CommunityListItem> {
  communityInfo: Item;
  /** A tap anywhere but on the button. */
  toCommunity?: (community: Item) => void;
  /**
   * Used by the article card alone. It is called for followed and unfollowed communities alike, so
   * the receiver has to tell from `statusCode` which way to switch.
   */
  follow?: (community: Item) => void;
}

interface CommonProps<Item extends CommunityListItem> extends CellProps<Item> {
  searchText?: string;
  /**
   * Only shifts the official badge a little further out from the picture's corner.
   */
  isHome?: boolean;
  communityTitleSytle?: StyleProp<ViewStyle>;
}

/**
 * Search places that get an explanation line. An `orderNumber` of 3 gives 圈子Slogan, so the row
 * adds "圈子Slogan包含:" and the words found; 1, 2 or a missing number finds no entry and adds
 * nothing.
 */
const matchedParts: Partial<Record<number, string>> = {
  [CommunitySearchType.COMMUNITY_SLOGAN]: '圈子Slogan',
  [CommunitySearchType.COMMUNITY_INTRODUCE]: '圈子简介',
};

/**
 * Kept generic so that `toCommunity` receives the caller's own item type; the memoised export is
 * cast because `memo` would lose that.
 */
function CommonCell<Item extends CommunityListItem>({
  communityInfo,
  toCommunity,
  searchText,
  isHome,
  communityTitleSytle,
}: CommonProps<Item>) {
  // The default 0 is no `CommunitySearchType`, so a row that didn't come from a search has no
  // matched part.
  const { communityName, communityTags, orderNumber = 0 } = communityInfo;
  const matchedPart = matchedParts[orderNumber];
  // The official badge stands outside the picture's view, because that view clips its content and
  // the badge hangs over the edge. `setShowTags` shortens only what is drawn: with tags of 14, 20
  // and 6 letters the first and third remain, yet `wordsBeyond` still gets all three. Each tag is
  // its own React key, so the tags of one community must differ.
  return (
    <Pressable
      role="link"
      aria-label={communityName}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => toCommunity?.(communityInfo)}
    >
      <View>
        <View style={styles.picture}>
          <Image
            source={{ uri: getImageURI_square(communityInfo.communityProfilePictureUrl, 180) }}
            resizeMode="cover"
            style={StyleSheet.absoluteFill}
          />
          {!!communityInfo.updateNewsNum && (
            <Blur
              style={[styles.news, communityInfo.officalCommunityFlag && styles.besideBadge]}
              blurViewProperties={{ blurType: 'dark', blurAmount: 5 }}
            >
              <Text style={styles.newsText}>有新活动</Text>
            </Blur>
          )}
        </View>
        {communityInfo.officalCommunityFlag && (
          <Icon
            name="$icon_guanv_community"
            size={px(18)}
            style={[styles.official, isHome && styles.officialAtHome]}
          />
        )}
      </View>
      <View style={[styles.texts, communityTitleSytle]}>
        <View style={styles.titleLine}>
          {communityInfo.statusCode === SUBSCRIBE_STATUS.SUBCRIBED && (
            <Text style={styles.followed}>已关注</Text>
          )}
          {communityInfo.communityType === CommunityVisibility.PRAVICY && (
            <Text style={styles.private}>私密</Text>
          )}
          <HighLightText target={searchText} highLightStyle={styles.found} style={styles.name}>
            {communityName}
          </HighLightText>
        </View>
        <View style={styles.counts}>
          <Text style={styles.count}>{communityInfo.memberNumber ?? 0}成员</Text>
          <Text style={styles.count}>{communityInfo.activityNum ?? 0}活动</Text>
        </View>
        {communityTags && (
          <View style={styles.tags}>
            {setShowTags(communityTags).map((tag) => (
              <Text key={tag} numberOfLines={1} style={styles.tag}>
                # {tag}
              </Text>
            ))}
          </View>
        )}
        {!!matchedPart && (
          <Text numberOfLines={1} style={styles.match}>
            {matchedPart}包含:{' '}
            <Text style={styles.found}>
              {wordsBeyond(searchText, communityName, ...(communityTags ?? []))}
            </Text>
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/** The row of a list. */
export const CommunityCellCommon = memo(CommonCell) as typeof CommonCell;

/** The card within an article. */
export function CommunityCellArticle<Item extends CommunityListItem>({
  communityInfo,
  toCommunity,
  follow,
}: CellProps<Item>) {
  // Any other status, or none, leaves the button at 关注. The button is a sibling of the link rather
  // than its child, so a tap on it does not open the community. The card takes its count from
  // `memberNum`, whereas the row reads `memberNumber`.
  const isFollowed = communityInfo.statusCode === SUBSCRIBE_STATUS.SUBCRIBED;
  return (
    <View style={styles.card}>
      <Pressable
        role="link"
        aria-label={communityInfo.communityName}
        style={styles.cardLink}
        onPress={() => toCommunity?.(communityInfo)}
      >
        <View>
          <Image
            source={{ uri: getImageURI_square(communityInfo.communityProfilePictureUrl, 180) }}
            resizeMode="cover"
            style={styles.cardPicture}
          />
          <Text style={styles.flag}>圈子</Text>
        </View>
        <View style={styles.cardTexts}>
          <Text numberOfLines={1} style={styles.cardName}>
            {communityInfo.communityName}
          </Text>
          <Text style={styles.cardCount}>{communityInfo.memberNum ?? 0} 成员</Text>
        </View>
      </Pressable>
      <Pressable
        role="button"
        style={[styles.follow, isFollowed && styles.settled]}
        onPress={() => follow?.(communityInfo)}
      >
        {!isFollowed && <Icon name="$article_follow" size={px(10)} />}
        <Text style={[styles.followText, isFollowed && styles.settledText]}>
          {isFollowed ? '已关注' : '关注'}
        </Text>
      </Pressable>
    </View>
  );
}

/** How a community stands there. */
export const CommunityCellType = { ROW: 1, IN_ARTICLE: 2 } as const;

/** A community as a row, or as a card within an article; `type` is a `CommunityCellType`. */
export function CommunityCell<Item extends CommunityListItem>({
  type = CommunityCellType.ROW,
  searchText,
  ...cell
}: CellProps<Item> & { type?: number; searchText?: string }) {
  // `searchText` is taken out of the rest because only the row highlights. `isHome` and
  // `communityTitleSytle` are not accepted here; callers that need them use `CommunityCellCommon`
  // directly.
  if (type === CommunityCellType.ROW) return <CommunityCellCommon {...cell} searchText={searchText} />;
  // An unknown `type` draws nothing instead of falling back to the row.
  return type === CommunityCellType.IN_ARTICLE ? <CommunityCellArticle {...cell} /> : null;
}

/**
 * Some numbers belong together. The badge's `top` is the picture's 60 less the icon's 18, plus the
 * overhang of 3, or 5 at home, so it must follow either size. `besideBadge` keeps the news text
 * clear of that badge. The `tags` width of 270 equals the room `setShowTags` reckons with, so
 * change both. Where blurring is impossible, `news` gets a dim ground to keep its text readable.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: colors.ground },
  pressed: { backgroundColor: colors.groundPage },
  picture: { width: px(60), height: px(60), borderRadius: px(10), overflow: 'hidden' },
  news: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: px(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: canBlur ? undefined : colors.dim,
  },
  besideBadge: { paddingRight: px(14) },
  newsText: { fontSize: px(10), fontWeight: 'bold', color: colors.textOnDark },
  official: { position: 'absolute', right: 0, top: px(60) - px(18) + 3 },
  officialAtHome: { right: -5, top: px(60) - px(18) + 5 },
  texts: { flex: 1, minWidth: 0, marginLeft: px(15) },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  followed: {
    flexShrink: 0,
    paddingHorizontal: px(4),
    borderRadius: px(2),
    overflow: 'hidden',
    fontSize: px(10),
    lineHeight: px(15),
    fontWeight: 'bold',
    color: colors.brand,
    backgroundColor: colors.brandTint,
  },
  private: {
    flexShrink: 0,
    paddingHorizontal: px(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.textMuted,
    borderRadius: px(2),
    fontSize: px(10),
    lineHeight: px(14),
    color: colors.textMuted,
  },
  name: { ...textStyles.strong, flexShrink: 1, maxWidth: px(220), lineHeight: px(20) },
  found: { color: colors.link },
  counts: { marginTop: px(2), flexDirection: 'row', gap: px(10) },
  count: { ...textStyles.tiny, lineHeight: px(16) },
  tags: {
    maxWidth: px(270),
    height: px(18),
    marginTop: px(4),
    flexDirection: 'row',
    gap: px(6),
    overflow: 'hidden',
  },
  tag: {
    ...textStyles.tiny,
    flexShrink: 1,
    paddingHorizontal: px(6),
    borderRadius: px(4),
    overflow: 'hidden',
    lineHeight: px(18),
    backgroundColor: colors.groundBox,
  },
  match: { ...textStyles.note, marginTop: px(4), lineHeight: px(17) },

  card: {
    height: px(62),
    paddingHorizontal: px(14),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: px(8),
    backgroundColor: colors.ground,
    boxShadow: '0 10px 20px rgba(0, 0, 0, 0.03)',
  },
  cardLink: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center' },
  cardPicture: { width: px(34), height: px(34), borderRadius: px(6) },
  flag: {
    position: 'absolute',
    top: -px(4),
    left: -px(6),
    paddingHorizontal: px(3),
    borderRadius: px(3),
    overflow: 'hidden',
    fontSize: px(8),
    lineHeight: px(12),
    fontWeight: 'bold',
    color: colors.brand,
    backgroundColor: colors.brandTint,
  },
  cardTexts: { flex: 1, minWidth: 0, marginHorizontal: px(10) },
  cardName: { fontSize: px(13), lineHeight: px(18), fontWeight: 'bold', color: colors.text },
  cardCount: { ...textStyles.tiny, lineHeight: px(16) },
  follow: {
    width: px(56),
    height: px(26),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(3),
    borderWidth: px(1),
    borderColor: colors.link,
    borderRadius: px(4),
  },
  followText: { fontSize: px(12), fontWeight: 'bold', color: colors.link },
  settled: { borderColor: colors.line },
  settledText: { color: colors.textMuted },
});

import { memo, type ReactNode } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { HighLightText } from '@/components/cells/HighLightText';
import { flex, font } from '@/components/cells/styles';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { inlineBox } from '@/platform/inlineBox';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import { ActivityStatus } from '@/shared/api/types';
import type { ActivityListItem } from '@/shared/api/types/records';
import { wordsBeyond } from '@/shared/searchWords';
import { ACTION_MARGIN, type ActionProps, ActionView } from './ActionView';
import endedMark from './assets/activity_end.png';
import reviewedMark from './assets/comment.png';
import uniteBadge from './assets/community-unite.png';

export { ActionView };

/** By what a search found an activity. */
export enum ActivitySearchMatchType {
  NAME = 1,
  ACTIVITY_TYPE = 2,
  ACTIVITY_INTRODUCE = 3,
  NAME_FINISHED = 4,
  ACTIVITY_TYPE_FINISHED = 5,
  ACTIVITY_INTRODUCE_FINISHED = 6,
}

const matchedParts: Partial<Record<number, string>> = {
  [ActivitySearchMatchType.ACTIVITY_TYPE]: '活动类别',
  [ActivitySearchMatchType.ACTIVITY_INTRODUCE]: '活动详情',
};

export interface CellProps extends ActionProps {
  /** A tap outside the buttons. */
  toActivity: (activity: ActivityListItem) => void;
}

export interface CommonCellProps extends CellProps {
  isShowActivityType?: boolean;
  isShowDistanceStr?: boolean;
  isShowActivityEndIcon?: boolean;
  isHideActionBtn?: boolean;
  isHideMultiple?: boolean;
  backgroudColor?: string;
  searchText?: string;
}

export interface OrderCellProps {
  activityInfo?: ActivityListItem;
  /** Without it the cell leads nowhere. */
  toActivity?: (activity: ActivityListItem) => void;
  cellStyle?: StyleProp<ViewStyle>;
  isShowComentIcon?: boolean;
}

interface CellFrameProps {
  activity?: ActivityListItem;
  toActivity?: (activity: ActivityListItem) => void;
  style?: StyleProp<ViewStyle>;
  /** Lights up while pressed. */
  hasUnderlay?: boolean;
  children: ReactNode;
}

const CellFrame = ({ activity, toActivity, style, hasUnderlay, children }: CellFrameProps) =>
  toActivity ? (
    // A link, since it holds buttons of its own.
    <Pressable
      role="link"
      style={({ pressed }) => [style, pressed && hasUnderlay && styles.pressed]}
      onPress={() => toActivity(activity as ActivityListItem)}
    >
      {children}
    </Pressable>
  ) : (
    <View style={style}>{children}</View>
  );

/** Large enough for the sharpest screens. */
const THUMBNAIL = 330;

/** A list scrolls past many posters, and needs only small ones. */
const Poster = ({ uri, style }: { uri?: string; style: StyleProp<ViewStyle> }) => (
  <Image source={{ uri: getImageURI_square(uri, THUMBNAIL) }} resizeMode="cover" style={style} />
);

const Mark = ({ picture, alt }: { picture: typeof endedMark; alt: string }) => (
  <View style={styles.mark}>
    <Picture source={picture} alt={alt} style={styles.markPicture} />
  </View>
);

const TypeLabel = ({ text }: { text?: string }) => (
  <Text style={styles.typeLabel} numberOfLines={1}>
    {text}
  </Text>
);

export const UniteBadge = () => (
  <Picture source={uniteBadge} style={styles.uniteBadge} alt="联名活动" contentFit="contain" />
);

const MultipleTag = () => (
  <View style={[styles.tag, styles.multipleTag]}>
    <Text style={[styles.tagText, styles.multipleText]}>多场次</Text>
  </View>
);

const GreyLine = ({ text, style }: { text?: string; style?: StyleProp<TextStyle> }) => (
  <Text numberOfLines={1} style={[styles.greyLine, style]}>
    {text}
  </Text>
);

/** Puts the buttons into a corner of the text column, so that their icons meet it. */
const CornerActions = (props: ActionProps) => (
  <View style={styles.cornerActions}>
    <ActionView {...props} />
  </View>
);

/** The row of most lists. */
export const ActivtyCellCommon = memo(function ActivtyCellCommon({
  activityInfo,
  toActivity,
  share,
  collect,
  isShowActivityType,
  isShowDistanceStr,
  isShowActivityEndIcon,
  isHideActionBtn,
  isHideShareBtn,
  isHideMultiple,
  backgroudColor,
  searchText,
}: CommonCellProps) {
  const matchedPart = matchedParts[activityInfo.orderNumber];
  return (
    <CellFrame
      activity={activityInfo}
      toActivity={toActivity}
      hasUnderlay
      style={[flex.flexRow, { backgroundColor: backgroudColor }]}
    >
      <View style={styles.posterBlock}>
        <Poster uri={activityInfo.activityPosterUrl} style={styles.poster} />
        {isShowActivityEndIcon && activityInfo.activityStatus === ActivityStatus.ENDED && (
          <Mark picture={endedMark} alt="已结束" />
        )}
        {!!activityInfo.commentStatus && <Mark picture={reviewedMark} alt="已评价" />}
        {isShowActivityType && <TypeLabel text={activityInfo.activityTypeStr} />}
      </View>
      <View style={styles.texts}>
        <View>
          <Text numberOfLines={2} style={styles.title}>
            <HighLightText target={searchText} highLightStyle={styles.searched}>
              {activityInfo.activityName}
            </HighLightText>
          </Text>
          <View style={styles.tags}>
            {!!activityInfo.uniteActivity && <UniteBadge />}
            {!!activityInfo.isMultiple && !isHideMultiple && <MultipleTag />}
            {!!activityInfo.toppingStatus && (
              <View style={[styles.tag, styles.toppingTag]}>
                <Text style={[styles.tagText, styles.toppingText]}>置顶</Text>
              </View>
            )}
            {isShowDistanceStr && (
              <GreyLine text={`距我${activityInfo.distanceStr ?? ''}`} style={styles.distance} />
            )}
          </View>
        </View>
        <View>
          <GreyLine text={activityInfo.activityTimeStr} />
          <GreyLine text={activityInfo.activityMeetLocation} style={styles.place} />
          {!!matchedPart && (
            <Text numberOfLines={1} style={styles.match}>
              {matchedPart}包含:{' '}
              <Text style={styles.searched}>{wordsBeyond(searchText, activityInfo.activityName)}</Text>
            </Text>
          )}
        </View>
        {!isHideActionBtn && <CornerActions {...{ activityInfo, share, collect, isHideShareBtn }} />}
      </View>
    </CellFrame>
  );
});

/** The row without marks, labels and highlighting. */
export const ActivtyCellCollection = memo(function ActivtyCellCollection({
  activityInfo,
  toActivity,
  share,
  collect,
}: CellProps) {
  return (
    <CellFrame activity={activityInfo} toActivity={toActivity} style={flex.flexRow}>
      <View style={styles.posterBlock}>
        <Poster uri={activityInfo.activityPosterUrl} style={styles.poster} />
      </View>
      <View style={styles.texts}>
        <View>
          <Text numberOfLines={2} style={styles.title}>
            {activityInfo.activityName}
          </Text>
          <View style={styles.tags}>
            {!!activityInfo.uniteActivity && <UniteBadge />}
            {!!activityInfo.isMultiple && <MultipleTag />}
          </View>
        </View>
        <View>
          <GreyLine text={activityInfo.activityTimeStr} />
          <GreyLine text={activityInfo.activityMeetLocation} style={styles.place} />
        </View>
        <CornerActions {...{ activityInfo, share, collect }} />
      </View>
    </CellFrame>
  );
});

/** A large card. */
export const ActivtyCellBigCollection = memo(function ActivtyCellBigCollection({
  activityInfo,
  toActivity,
  share,
  collect,
}: CellProps) {
  return (
    <CellFrame activity={activityInfo} toActivity={toActivity} style={styles.bigCard}>
      <Image source={{ uri: activityInfo.activityPosterUrl }} resizeMode="cover" style={styles.bigPoster} />
      <View style={styles.bigTexts}>
        <Text numberOfLines={1} style={styles.bigTime}>
          {activityInfo.activityTimeStr}
        </Text>
        <Text numberOfLines={2} style={styles.title}>
          {!!activityInfo.uniteActivity && (
            <>
              <View style={inlineBox}>
                <UniteBadge />
              </View>{' '}
            </>
          )}
          {!!activityInfo.isMultiple && (
            <>
              <View style={inlineBox}>
                <MultipleTag />
              </View>{' '}
            </>
          )}
          {activityInfo.activityName}
        </Text>
        <View style={flex.flexEndSpaceBetween}>
          <View>
            <View style={flex.flexRowCenter}>
              <Icon name="$home_icon_community" size={12} />
              <GreyLine text={activityInfo.communityName} style={styles.community} />
            </View>
            <View style={flex.flexRowCenter}>
              <Icon name="$home_circle_follow" size={12} />
              <GreyLine text={`${activityInfo.communityFollowNum ?? ''}关注者`} style={styles.community} />
            </View>
          </View>
          <View style={styles.bigActions}>
            <ActionView {...{ activityInfo, share, collect }} />
          </View>
        </View>
      </View>
    </CellFrame>
  );
});

/** An activity quoted in an article. */
export const ActivtyCellArticle = memo(function ActivtyCellArticle({ activityInfo, toActivity }: CellProps) {
  return (
    <CellFrame activity={activityInfo} toActivity={toActivity} hasUnderlay style={styles.articleCard}>
      <Poster uri={activityInfo.activityPosterUrl} style={styles.articlePoster} />
      <View style={styles.articleTexts}>
        <Text numberOfLines={2} style={styles.title}>
          {activityInfo.activityName}
        </Text>
        <View>
          <GreyLine text={activityInfo.activityTimeStr} style={styles.smallLine} />
          <GreyLine text={activityInfo.activityMeetLocation} style={styles.smallLine} />
        </View>
      </View>
      <Text style={styles.cornerTag}>活动</Text>
    </CellFrame>
  );
});

/** A tile of a row of recommendations. */
export const ActivtyCellRecommend = memo(function ActivtyCellRecommend({
  activityInfo,
  toActivity,
}: CellProps) {
  return (
    <CellFrame activity={activityInfo} toActivity={toActivity} hasUnderlay style={styles.tile}>
      <Poster uri={activityInfo.activityPosterUrl} style={styles.tilePoster} />
      <View style={styles.tileTexts}>
        <Text numberOfLines={1} style={styles.tileTitle}>
          {activityInfo.activityName}
        </Text>
        <GreyLine text={activityInfo.activityTimeStr} style={styles.smallLine} />
      </View>
    </CellFrame>
  );
});

/** The activity that an order or a review belongs to; empty until its row is there. */
export function ActivityOrderInfoView({
  activityInfo,
  toActivity,
  cellStyle,
  isShowComentIcon,
}: OrderCellProps) {
  return (
    <CellFrame
      activity={activityInfo}
      toActivity={toActivity}
      hasUnderlay
      style={[flex.flexRow, styles.orderRow, cellStyle]}
    >
      <View style={styles.orderPosterBlock}>
        <Poster uri={activityInfo?.activityPosterUrl} style={styles.orderPoster} />
        {activityInfo?.activityStatus === ActivityStatus.ENDED && <Mark picture={endedMark} alt="已结束" />}
        {isShowComentIcon && !!activityInfo?.commentStatus && <Mark picture={reviewedMark} alt="已评价" />}
        {!!activityInfo?.activityTypeStr && <TypeLabel text={activityInfo.activityTypeStr} />}
      </View>
      <View style={styles.orderTexts}>
        <View>
          <Text numberOfLines={2} style={styles.orderTitle}>
            {activityInfo?.activityName}
          </Text>
          {!!activityInfo?.uniteActivity && <UniteBadge />}
        </View>
        <View>
          <GreyLine text={activityInfo?.activityTimeStr} style={styles.orderLine} />
          <GreyLine text={activityInfo?.activityMeetLocation} style={styles.orderLine} />
        </View>
      </View>
    </CellFrame>
  );
}

const GAP = px(10);

const styles = StyleSheet.create({
  pressed: { backgroundColor: 'rgba(255,255,255,0.3)' },
  title: { ...StyleSheet.flatten(font.font14Weight), lineHeight: px(20) },
  searched: { color: colors.link },
  greyLine: { ...textStyles.note, lineHeight: px(17) },

  posterBlock: { width: px(110), height: px(110), borderRadius: px(6), overflow: 'hidden' },
  poster: { width: px(110), height: px(110), borderRadius: px(6) },
  mark: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.dim,
  },
  markPicture: { width: px(60), height: px(60) },
  typeLabel: {
    position: 'absolute',
    top: 0,
    right: 0,
    maxWidth: '100%',
    paddingHorizontal: px(5),
    paddingVertical: px(2),
    borderBottomLeftRadius: px(6),
    color: colors.textOnDark,
    fontSize: px(9),
    lineHeight: px(13),
    fontWeight: 'bold',
    backgroundColor: colors.dimDeep,
  },

  texts: { flex: 1, height: px(110), marginLeft: GAP, justifyContent: 'space-between' },
  tags: { flexDirection: 'row', alignItems: 'center', marginTop: px(4), gap: px(4) },
  uniteBadge: { width: px(42), height: px(15) },
  tag: {
    height: px(15),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: px(3),
  },
  tagText: { fontSize: px(9), lineHeight: px(13), fontWeight: 'bold' },
  multipleTag: { width: px(33), borderColor: 'rgba(255, 141, 26, 0.4)' },
  multipleText: { color: colors.brand },
  toppingTag: { width: px(25), borderColor: 'rgba(84, 164, 255, 0.4)' },
  toppingText: { color: colors.link },
  distance: { flexShrink: 1 },
  place: { width: px(118) },
  match: { color: 'lightgray', fontSize: px(12), lineHeight: px(17) },
  cornerActions: { position: 'absolute', right: -ACTION_MARGIN, bottom: -ACTION_MARGIN },

  bigCard: {
    width: px(345),
    borderRadius: px(10),
    backgroundColor: colors.ground,
    boxShadow: `0 10px 25px rgba(0, 0, 0, 0.05)`,
  },
  bigPoster: {
    width: px(345),
    height: px(172),
    borderRadius: 0,
    borderTopLeftRadius: px(10),
    borderTopRightRadius: px(10),
  },
  bigTexts: { padding: GAP, gap: px(4) },
  bigTime: { color: colors.brand, fontSize: px(13), fontWeight: 'bold' },
  community: { width: px(118), marginLeft: px(4) },
  bigActions: { marginRight: -ACTION_MARGIN, marginBottom: -ACTION_MARGIN },

  articleCard: {
    flexDirection: 'row',
    padding: GAP,
    borderRadius: px(10),
    backgroundColor: colors.ground,
    boxShadow: `0 10px 25px rgba(0, 0, 0, 0.03)`,
  },
  articlePoster: { width: px(86), height: px(86), borderRadius: px(8) },
  articleTexts: { flex: 1, height: px(86), marginLeft: GAP, justifyContent: 'space-between' },
  smallLine: { fontSize: px(11), lineHeight: px(16) },
  cornerTag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: px(6),
    paddingVertical: px(2),
    borderRadius: px(4),
    color: colors.brand,
    fontSize: px(12),
    fontWeight: 'bold',
    // A tenth of the text's orange on white, and opaque: the tag lies partly on the poster.
    backgroundColor: colors.brandTint,
  },

  tile: { width: px(160) },
  tilePoster: {
    width: px(160),
    height: px(160),
    borderRadius: 0,
    borderTopLeftRadius: px(6),
    borderTopRightRadius: px(6),
  },
  tileTexts: { height: px(59), paddingHorizontal: px(6), justifyContent: 'center', gap: px(4) },
  tileTitle: { ...textStyles.bodySmall, lineHeight: px(18) },

  orderRow: { backgroundColor: colors.ground },
  orderPosterBlock: { width: px(98), height: px(98), borderRadius: px(6), overflow: 'hidden' },
  orderPoster: { width: px(98), height: px(98), borderRadius: px(6), backgroundColor: colors.groundPicture },
  orderTexts: { height: px(98), marginLeft: GAP, justifyContent: 'space-between' },
  orderTitle: { ...textStyles.heading, width: px(200), lineHeight: px(21) },
  orderLine: { width: px(200) },
});

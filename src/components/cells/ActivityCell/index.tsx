/*
 * Picks the cell component that draws an activity from the numeric `type`, with `ROW` as the
 * default. The order view is settled first, since it alone accepts missing `activityInfo` or
 * `toActivity`; the other types then go through a switch. `memo` compares props shallowly, so an
 * activity changed in place is not redrawn: lists have to pass a new row object.
 */
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { ActivityListItem } from '@/shared/api/types/records';
import {
  ActivityOrderInfoView,
  ActivitySearchMatchType,
  ActivtyCellArticle,
  ActivtyCellBigCollection,
  ActivtyCellCollection,
  ActivtyCellCommon,
  ActivtyCellRecommend,
  type CommonCellProps,
  UniteBadge,
} from './cells';

export { ActivitySearchMatchType, UniteBadge };

/** Where an activity's cell stands, which decides how it looks. */
export const ActivityCellType = {
  ROW: 1,
  PLAIN_ROW: 2,
  CARD: 3,
  IN_ARTICLE: 4,
  TILE: 5,
  IN_ORDER: 6,
} as const;

interface ActivityCellProps extends Omit<CommonCellProps, 'activityInfo' | 'toActivity'> {
  /** An `ActivityCellType`. */
  type?: number;
  /** Only an order's cell may wait for its row, or lead nowhere. */
  activityInfo?: ActivityListItem;
  toActivity?: CommonCellProps['toActivity'];
  cellStyle?: StyleProp<ViewStyle>;
  isShowComentIcon?: boolean;
}

/** An activity, as every list and record shows it. */
export const ActivityCell = memo(function ActivityCell({
  type = ActivityCellType.ROW,
  ...props
}: ActivityCellProps) {
  if (type === ActivityCellType.IN_ORDER) return <ActivityOrderInfoView {...props} />;
  // The order case has returned by now, so the cast drops the optional marks: callers of the other
  // types must pass both `activityInfo` and `toActivity`. Only `ROW` receives all props; the rest
  // get just the ones picked here.
  const cell = props as CommonCellProps;
  const { activityInfo, toActivity, share, collect } = cell;
  switch (type) {
    case ActivityCellType.ROW:
      return <ActivtyCellCommon {...cell} />;
    case ActivityCellType.PLAIN_ROW:
      return <ActivtyCellCollection {...{ activityInfo, toActivity, share, collect }} />;
    case ActivityCellType.CARD:
      return <ActivtyCellBigCollection {...{ activityInfo, toActivity, share, collect }} />;
    case ActivityCellType.IN_ARTICLE:
      return <ActivtyCellArticle {...{ activityInfo, toActivity }} />;
    case ActivityCellType.TILE:
      return <ActivtyCellRecommend {...{ activityInfo, toActivity }} />;
    default:
      return null;
  }
});

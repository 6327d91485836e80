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

interface ActivityCellProps extends Omit<CommonCellProps, 'activityInfo' | 'toActivity'> {
  /** 1 list row, 2 plain list row, 3 large card, 4 in an article, 5 recommendation tile, 6 in an order. */
  type?: number;
  /** Only an order's cell may wait for its row, or lead nowhere. */
  activityInfo?: ActivityListItem;
  toActivity?: CommonCellProps['toActivity'];
  cellStyle?: StyleProp<ViewStyle>;
  isShowComentIcon?: boolean;
}

/** An activity, as every list and record shows it. */
export const ActivityCell = memo(function ActivityCell({ type = 1, ...props }: ActivityCellProps) {
  if (type === 6) return <ActivityOrderInfoView {...props} />;
  const cell = props as CommonCellProps;
  const { activityInfo, toActivity, share, collect } = cell;
  switch (type) {
    case 1:
      return <ActivtyCellCommon {...cell} />;
    case 2:
      return <ActivtyCellCollection {...{ activityInfo, toActivity, share, collect }} />;
    case 3:
      return <ActivtyCellBigCollection {...{ activityInfo, toActivity, share, collect }} />;
    case 4:
      return <ActivtyCellArticle {...{ activityInfo, toActivity }} />;
    case 5:
      return <ActivtyCellRecommend {...{ activityInfo, toActivity }} />;
    default:
      return null;
  }
});

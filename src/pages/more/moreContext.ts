import { createContext } from 'react';
import { type ActivityListItem, ActivityOrder, type LocationInfo } from '@/shared/api/types';

export interface MoreActivities {
  /** An `ActivityOrder`. */
  orderType: number;
  isLocationPermissions: boolean;
  /** Around which place. */
  locations?: Partial<LocationInfo>;
  handleShare: (activity: ActivityListItem) => void;
}

/** What the tabs of the page have in common. */
export const MyContext = createContext<MoreActivities>({
  orderType: ActivityOrder.BY_TIME,
  isLocationPermissions: false,
  handleShare: () => {},
});

import { createContext } from 'react';
import type { ActivityListItem, LocationInfo } from '@/shared/api/types';

export const [BY_TIME, BY_DISTANCE] = [1, 2];

export interface MoreActivities {
  /** `BY_TIME` or `BY_DISTANCE`. */
  orderType: number;
  isLocationPermissions: boolean;
  /** Around which place. */
  locations?: Partial<LocationInfo>;
  handleShare: (activity: ActivityListItem) => void;
}

/** What the tabs of the page have in common. */
export const MyContext = createContext<MoreActivities>({
  orderType: BY_TIME,
  isLocationPermissions: false,
  handleShare: () => {},
});

import { px } from '@/fe-design/px';

/** The parts of the feed lie on top of each other, so they must agree on their heights. */
export const headerHeight = px(385);
export const tabBarHeight = px(50);
export const filterHeight = px(51);
/** How far the feed can be pulled down, and where it then stays for a moment. */
export const pullLimits = { most: 200, hold: 60 };
export const FOLLOW = 'FOLLOW';
export const rowHeightOf = (tabKey: string) => (tabKey === FOLLOW ? px(260) : px(246));

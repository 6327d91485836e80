import { useMemoizedFn } from 'ahooks';
import type { RefCallback, RefObject } from 'react';
import type { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { placeIn } from '@/components/list/placeIn';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';

/** What a list of comments needs to show the user's own one. */
export interface Written {
  /** The comment that the user has just written … */
  writtenId?: number;
  /** … is handed over here as soon as it is drawn. */
  writtenRef?: RefCallback<View>;
}

const HEADER_HEIGHT = px(64);
const BAR_HEIGHT = px(89);

/** The `writtenRef` of a page that scrolls: brings what the user has just written into sight, wherever that was. */
export function useWritten(page: RefObject<ScrollView | null>) {
  const { top } = useSafeAreaInsets();
  return useMemoizedFn((comment: View | null) =>
    comment?.measureInWindow(async (_x, y, _width, height) => {
      if (y > top + HEADER_HEIGHT && y + height < screenHeight - BAR_HEIGHT) return;
      const place = await placeIn(page.current, comment);
      if (place !== undefined) page.current?.scrollTo({ y: place - screenHeight / 3 });
    }),
  );
}

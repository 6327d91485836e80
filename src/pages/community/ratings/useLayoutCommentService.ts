import { useEffect, useMemo, useRef } from 'react';
import { getLayoutbyTheme, measureTextHeight, TEXT_THEME } from '@/components/page/TextMeasurer/layouts';
import { px } from '@/fe-design/px';
import type { TextLayout } from '@/services/storage/commonService';
import { type CommunityRating, ReplyType } from '@/shared/api/types';

const IN_ROW = 3;
const MOST_LINES = 10;
const [TEXT_WIDTH, REPLY_WIDTH] = [344, 315];

/** Estimates how high ratings are, so that their list can be placed before they are drawn. */
export function useLayoutCommentService() {
  const layout = useRef<TextLayout>(undefined);
  useEffect(() => {
    layout.current = getLayoutbyTheme(TEXT_THEME.Dynamic);
  }, []);
  return useMemo(() => {
    const measure = (width: number, text: string) =>
      measureTextHeight(layout.current, width, MOST_LINES, text);
    return {
      getCellHeight: async (rating?: CommunityRating) => {
        if (!rating) return undefined;
        const { commentContent, commentPics, replyList } = rating;
        let replies = replyList?.length ? px(30) : 0;
        for (const { replyType, replyContent } of replyList ?? [])
          replies += await measure(
            REPLY_WIDTH,
            `${replyType === ReplyType.FOLLOW_UP ? '追评' : '主办方回复'}:${replyContent ?? ''}`,
          );
        const pictures = Math.ceil((commentPics?.length ?? 0) / IN_ROW) * (px(109) + px(9));
        const text = await measure(TEXT_WIDTH, commentContent ?? '');
        return text + px(10) + px(15) + px(26) + px(30) + replies + px(15) + pictures;
      },
    };
  }, []);
}

/*
 * Offers two actions for one picture address, sharing it through WeChat and saving it to the
 * album, and keeps the same object between draws while the address and the toast functions stay
 * the same.
 */
import { useMemo } from 'react';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { wechat } from '@/platform/wechat';
import { savePicture } from '@/services/album';
import { goToWeChat } from './goToWeChat';
import type { ShareBoardActions } from './types';

/** For a poster that has been stored. */
export function useSharePoster(imageUrl: string): ShareBoardActions {
  const { toastSuccess, toastError } = useToast();
  return useMemo(
    () => ({
      toWXSession: () => {
        if (!imageUrl) toastError('分享失败');
        else goToWeChat(wechat.shareImage(imageUrl));
      },
      saveImage: async () => {
        // An empty address, a rejected save and a falsy result all end in the same error toast.
        const saved = imageUrl ? await savePicture(imageUrl).catch(() => null) : null;
        if (saved) toastSuccess('已保存至相册');
        else toastError('保存失败');
      },
      height: px(172),
    }),
    [imageUrl, toastSuccess, toastError],
  );
}

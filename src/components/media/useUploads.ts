import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { useToast } from '@/fe-design/toast/useToast';
import { useSocket } from '@/hooks/useSocket';
import { uploadAll } from '@/services/upload';
import { storeFrame } from './storeFrame';
import { toUploadFile } from './useStoredPictures';

/** How far a picture or a video is on its way. It has an address once it has been stored. */
interface Upload {
  url?: string;
  /** Of a video: the address of a picture of it. */
  coverUrl?: string;
  hasFailed?: boolean;
}

export interface StoredMedia extends PickedMedia {
  url: string;
  coverUrl?: string;
}

/**
 * The pictures or the video that go with a text. Each is stored as soon as it is picked, while the user writes on.
 *
 * ```
 * const uploads = useUploads();
 * <MediaPickTool uploads={uploads} onChoose={uploads.choose} />
 * const media = uploads.finish();
 * if (!media) return;
 * ```
 */
export function useUploads() {
  const { toast } = useToast();
  const [media, setMedia] = useState<readonly PickedMedia[]>([]);
  const [states, setStates] = useState<ReadonlyMap<PickedMedia, Upload>>(new Map());

  const store = useMemoizedFn(async (item: PickedMedia) => {
    const mark = (state: Upload) => setStates((known) => new Map(known).set(item, state));
    mark({});
    const isVideo = item.type === 'video';
    const [[url], coverUrl] = await Promise.all([
      uploadAll([toUploadFile(item)]),
      isVideo ? storeFrame(item.uri) : undefined,
    ]);
    if (!url) return mark({ hasFailed: true });
    // An iPhone takes no frame from its library, but from what has been stored.
    mark({ url, coverUrl: isVideo ? (coverUrl ?? (await storeFrame(url))) : undefined });
  });
  const storeAgain = () => {
    for (const item of media) if (states.get(item)?.hasFailed) void store(item);
  };
  useSocket({ onreconnection: storeAgain });

  return {
    media,
    choose: useMemoizedFn((list: readonly PickedMedia[]) => {
      setMedia(list);
      for (const item of list) if (!states.has(item)) void store(item);
    }),
    stateOf: (item: PickedMedia): Upload => states.get(item) ?? {},
    store,
    /** What can be sent; nothing while something is missing, which is then tried again. */
    finish: (): StoredMedia[] | undefined => {
      const stored = media.flatMap((item) => {
        const { url, coverUrl } = states.get(item) ?? {};
        return url ? [{ ...item, url, coverUrl }] : [];
      });
      if (stored.length === media.length) return stored;
      storeAgain();
      toast('文件正在上传');
      return undefined;
    },
  };
}

export type Uploads = ReturnType<typeof useUploads>;

/*
 * Wraps the picker screen in a promise and offers a direct way to the camera beside it. Both
 * deliver a list of media together with its kind.
 */
import * as Camera from '@/components/media/Camera';
import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';
import type { MediaPickResult, PickerOptions } from './types';

export {
  type MediaKind,
  type MediaPickResult,
  MediaType,
  type PickedMedia,
  type PickerOptions,
} from './types';

/**
 * Imported on demand, so the screen's code isn't needed until the picker opens.
 */
const loadScreen = () => import('./PickerScreen');

/** Opens the picker; rejects when the user closes it without a choice. */
export const open = (options: PickerOptions = {}) =>
  new Promise<MediaPickResult>((resolve, reject) => {
    // Shared by the overlay and the screen, so closing either way rejects. No reason is given, and
    // callers have to catch it.
    const close = () => {
      Portal.remove(key);
      reject();
    };
    const key: number = Portal.add(
      <LazyOverlay load={loadScreen} close={close}>
        {(PickerScreen) => (
          <PickerScreen
            {...options}
            onClose={close}
            onResult={(data) => {
              Portal.remove(key);
              // The first item decides the kind; if it has no type, the requested asset type is
              // used, then All.
              resolve({ data, mediaType: data[0]?.type ?? options.assetType ?? 'All' });
            }}
          />
        )}
      </LazyOverlay>,
    );
  });

/** Takes one photo without the picker; the promise stays open when the user cancels. */
export async function launchCamera({
  mediaType,
  croping = false,
}: {
  mediaType: string;
  croping?: boolean;
}): Promise<MediaPickResult> {
  // The kind in the result is the caller's own mediaType, passed back unchanged.
  const { data } = await Camera.open({ enableVideo: false, cropping: croping });
  return { data: [{ ...data, filename: '' }], mediaType };
}

import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';
import type { CameraShot } from './CameraScreen';

export type { CameraShot };

const loadScreen = () => import('./CameraScreen');

interface CameraOptions {
  enablePhoto?: boolean;
  enableVideo?: boolean;
  cropping?: boolean;
  /** The longest recording, in ms. */
  maxDuration?: number;
}

/** Opens the camera; the promise stays open when the user closes it without a shot. */
export const open = ({ enablePhoto = true, enableVideo = true, cropping, maxDuration }: CameraOptions = {}) =>
  new Promise<{ data: CameraShot }>((resolve) => {
    const close = () => Portal.remove(key);
    const key: number = Portal.add(
      <LazyOverlay load={loadScreen} close={close}>
        {(CameraScreen) => (
          <CameraScreen
            enablePhoto={enablePhoto}
            enableVideo={enableVideo}
            cropping={cropping}
            maxDuration={maxDuration}
            onClose={close}
            onResult={(data) => {
              close();
              resolve({ data });
            }}
          />
        )}
      </LazyOverlay>,
    );
  });

/** Whether the camera may be used; asks once when that is open. */
export const checkCameraPermission = async (): Promise<boolean> =>
  (await import('@/platform/camera')).requestCamera();

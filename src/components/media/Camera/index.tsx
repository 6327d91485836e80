import { lazy, Suspense } from 'react';
import { Portal } from '@/fe-design/Portal';
import type { CameraShot } from './CameraScreen';

export type { CameraShot };

const CameraScreen = lazy(() => import('./CameraScreen'));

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
    const key: number = Portal.add(
      <Suspense fallback={null}>
        <CameraScreen
          enablePhoto={enablePhoto}
          enableVideo={enableVideo}
          cropping={cropping}
          maxDuration={maxDuration}
          onClose={() => Portal.remove(key)}
          onResult={(data) => {
            Portal.remove(key);
            resolve({ data });
          }}
        />
      </Suspense>,
    );
  });

/** Whether the camera may be used; asks once when that is open. */
export const checkCameraPermission = async (): Promise<boolean> =>
  (await import('@/platform/camera')).requestCamera();

import type { Ref } from 'react';

interface TakenPicture {
  uri: string;
  width: number;
  height: number;
}

interface Recording {
  uri: string;
  /** The phone was held sideways. */
  isLandscape: boolean;
}

export interface LiveCameraHandle {
  takePicture(): Promise<TakenPicture>;
  /** Resolves once the recording has been stopped. */
  record(onBegin: () => void): Promise<Recording>;
  stopRecording(): void;
  pause(): void;
  resume(): void;
}

export interface LiveCameraProps {
  side: 'back' | 'front';
  isRecorder: boolean;
  /** There is no camera, or it can't be used. */
  onError: () => void;
  ref: Ref<LiveCameraHandle>;
}

export interface CodeCameraProps {
  isTorchLit: boolean;
  /** Hears whether there is a torch, once the camera is on. */
  onReady: (camera: { hasTorch: boolean }) => void;
  /** Hears of each QR code in sight, again and again while it stays there. A browser looks on when it has been dealt with. */
  onCode: (text: string) => Promise<void>;
}

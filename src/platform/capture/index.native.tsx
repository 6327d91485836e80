import { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { IsPhotographed } from '../picture/photographed';
import type { CaptureView, PhotographedProps } from './types';

export const captureView: CaptureView = (view) =>
  captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' });

export const captureBase64: CaptureView = (view) =>
  captureRef(view, { format: 'png', quality: 1, result: 'base64' });

export const Photographed = (props: PhotographedProps) => (
  <IsPhotographed value={true}>
    <View collapsable={false} {...props} />
  </IsPhotographed>
);

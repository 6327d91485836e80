/*
 * Draws a view as a PNG picture: `captureView` answers the address of a temporary file,
 * `captureBase64` the picture itself as Base64 text.
 */
import { captureRef } from 'react-native-view-shot';
import type { CaptureView } from './types';

export const captureView: CaptureView = (view) =>
  captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' });

export const captureBase64: CaptureView = (view) =>
  captureRef(view, { format: 'png', quality: 1, result: 'base64' });

import type { Ref, RefObject } from 'react';
import type { View, ViewProps } from 'react-native';

/** Makes a PNG of a view in its own size, however it is scaled on the screen: gives the file's address, or its Base64 text. */
export type CaptureView = (view: RefObject<View | null>) => Promise<string>;

/** The view that is photographed. On phones only pictures inside such a view can be. */
export interface PhotographedProps extends ViewProps {
  ref: Ref<View>;
}

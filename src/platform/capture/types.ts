import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Makes a PNG of a view in its own size, however it is scaled on the screen: gives the file's address, or its Base64 text. */
export type CaptureView = (view: RefObject<View | null>) => Promise<string>;

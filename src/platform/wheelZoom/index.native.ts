/*
 * Gives a ref without a listener, so `onZoom` is never called.
 */
import { useRef } from 'react';
import type { View } from 'react-native';
import type { UseWheelZoom } from './types';

export const useWheelZoom: UseWheelZoom = () => useRef<View>(null);

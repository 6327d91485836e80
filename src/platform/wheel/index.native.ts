/*
 * Gives a ref without a listener, so `onTurn` is never called.
 */
import { useRef } from 'react';
import type { View } from 'react-native';
import type { UseWheel } from './types';

export const useWheel: UseWheel = () => useRef<View>(null);

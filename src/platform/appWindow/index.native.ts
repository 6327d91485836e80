/*
 * Reads the window's size when the module is loaded and derives the scale from it.
 */
import { Dimensions } from 'react-native';
import type { AppWindow } from './types';

const { width, height } = Dimensions.get('window');

/**
 * The smaller ratio counts, so the canvas fits both ways: 390 x 844 gives min(1.27, 1.04) = 1.04.
 */
export const appWindow: AppWindow = { width, height, scale: Math.min(height / 667, width / 375) };

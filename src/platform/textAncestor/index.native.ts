/*
 * Reads from React Native's own context whether a text surrounds the caller.
 */
import { useContext } from 'react';
import { unstable_TextAncestorContext } from 'react-native';
import type { UseIsInsideText } from './types';

export const useIsInsideText: UseIsInsideText = () => useContext(unstable_TextAncestorContext);

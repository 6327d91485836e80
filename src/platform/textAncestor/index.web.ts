/*
 * Reads the same answer from the context that react-native-web's Text provides.
 */
import { useContext } from 'react';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';
import type { UseIsInsideText } from './types';

export const useIsInsideText: UseIsInsideText = () => useContext(TextAncestorContext);

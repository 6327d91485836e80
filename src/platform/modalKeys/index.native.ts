import { useRef } from 'react';
import type { View } from 'react-native';
import type { ModalKeys } from './types';

export const useModalFocus: ModalKeys['useModalFocus'] = () => useRef<View>(null);

export const useBlockedKeys: ModalKeys['useBlockedKeys'] = () => useRef<View>(null);

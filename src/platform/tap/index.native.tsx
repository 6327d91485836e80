import { Pressable } from 'react-native';
import type { TapProps } from './types';

/** A view that can be pressed, for the cards of long lists: it shows nothing of the press itself. */
export const Tap = (props: TapProps) => <Pressable {...props} />;

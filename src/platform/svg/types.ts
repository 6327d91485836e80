import type { StyleProp, ViewStyle } from 'react-native';

export interface SvgPictureProps {
  /** An SVG document as text. */
  document: string;
  width: number;
  height: number;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  'aria-label'?: string;
  testID?: string;
}

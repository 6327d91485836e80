import type { StyleProp, ViewStyle } from 'react-native';

export interface SvgPictureProps {
  /** An SVG document as text. */
  document: string;
  width: number;
  height: number;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** The page opens with this picture and hardly repeats it: a browser then draws it sooner. */
  isRare?: boolean;
  'aria-label'?: string;
  testID?: string;
}

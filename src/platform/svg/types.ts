import type { StyleProp, ViewStyle } from 'react-native';

export interface SvgPictureProps {
  /** An SVG document of the app's own, as text: in a browser it becomes part of the page. */
  document: string;
  width: number;
  height: number;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  'aria-label'?: string;
  testID?: string;
}

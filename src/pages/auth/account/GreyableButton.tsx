import type { StyleProp, ViewStyle } from 'react-native';
import { Button } from '@/components/form/Button';

interface Props {
  title: string;
  isReady: boolean;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A button that is plain grey until it can be used. */
export function GreyableButton({ isReady, ...props }: Props) {
  return <Button {...props} disabled={!isReady} look={isReady ? 'full' : 'grey'} />;
}

import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';

interface Props {
  title: string;
  isReady: boolean;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A button that is plain grey until it can be used. */
export function GreyableButton({ isReady, ...props }: Props) {
  if (isReady) return <Button {...props} />;
  return (
    <Button
      {...props}
      disabled
      ViewComponent={View}
      disabledStyle={{ backgroundColor: colors.groundDisabled }}
    />
  );
}

import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface Props {
  /** Plain grey, as over an empty field. */
  isGrey?: boolean;
  disabled?: boolean;
  onPress(): void;
}

/** Ends an editing page, at the right of its header. */
export const DoneButton = ({ isGrey = false, disabled, onPress }: Props) => (
  <Button
    title="完成"
    disabled={disabled}
    {...(isGrey && { ViewComponent: View })}
    containerStyle={[styles.button, isGrey && styles.grey]}
    textStyle={styles.text}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-end', width: px(59), height: px(27), borderRadius: px(5) },
  grey: { backgroundColor: colors.groundDisabled },
  text: { fontSize: px(15) },
});

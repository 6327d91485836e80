import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/components/form/Button';
import { px } from '@/fe-design/px';

/** What ends a page or leads on from it, at the right of its header. */
export const HeaderButton = ({ title = '完成', containerStyle, ...button }: ButtonProps) => (
  <Button
    {...button}
    title={title}
    containerStyle={[styles.button, containerStyle]}
    textStyle={styles.text}
  />
);

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-end', width: px(59), height: px(27), borderRadius: px(5) },
  text: { fontSize: px(15) },
});

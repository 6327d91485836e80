import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { IconRadio } from './outsideIcons';

interface Props {
  select?: boolean;
  size?: number;
  selectColor?: string;
  iconColor?: string;
}

/** A round selection mark. It only shows the choice: its owner takes the press, and names it for assistive technology. */
export function Radio({ select, size = px(15), selectColor = colors.brand, iconColor }: Props) {
  return (
    <View
      style={[
        styles.mark,
        { width: size, height: size },
        select ? { backgroundColor: selectColor } : styles.ring,
      ]}
    >
      {select && <IconRadio size={7} color={iconColor} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: px(1), borderColor: colors.line },
});

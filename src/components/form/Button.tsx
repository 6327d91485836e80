import { type ComponentType, memo } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';
import { LinearGradient } from '@/platform/gradient';
import { Tap } from '@/platform/tap';

export interface ButtonProps {
  title?: string;
  /** Before the title. */
  icon?: IconName;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of the title and ignores presses. */
  loading?: boolean;
  /** `full` for what most users want next, `grey` for what can't be done yet. */
  look?: 'full' | 'outlined' | 'quiet' | 'grey';
  /** What fills the button and holds its title: an orange gradient for a full one, otherwise a plain view. */
  // biome-ignore lint/suspicious/noExplicitAny: any view serves; its own properties travel in `linearGradientProps`.
  ViewComponent?: ComponentType<any>;
  linearGradientProps?: object;
  containerStyle?: StyleProp<ViewStyle>;
  disabledStyle?: StyleProp<ViewStyle>;
  textColor?: string;
  textStyle?: StyleProp<TextStyle>;
}

const titleColors = {
  full: colors.textOnDark,
  outlined: colors.brand,
  quiet: colors.textMuted,
  grey: colors.textOnDark,
};
const gradient = { colors: gradients.brand, start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

export const Button = memo(function Button({
  title,
  icon,
  onPress,
  disabled = false,
  loading = false,
  look = 'full',
  ViewComponent = look === 'full' ? LinearGradient : View,
  linearGradientProps = ViewComponent === LinearGradient ? gradient : {},
  containerStyle,
  disabledStyle,
  textColor,
  textStyle,
}: ButtonProps) {
  const isIdle = disabled || loading;
  return (
    <View
      style={[
        styles.box,
        styles[look],
        containerStyle,
        { opacity: disabled ? 0.8 : 1 },
        disabled && disabledStyle,
      ]}
    >
      <Tap
        role="button"
        aria-label={title}
        aria-disabled={disabled}
        aria-busy={loading}
        style={styles.press}
        onPress={() => !isIdle && onPress?.()}
      >
        <ViewComponent style={styles.face} {...linearGradientProps}>
          {loading ? (
            <LoadingRotation loading />
          ) : (
            <>
              {icon && <Icon name={icon} size={px(16)} />}
              <Text style={[styles.title, { color: textColor || titleColors[look] }, textStyle]}>
                {title}
              </Text>
            </>
          )}
        </ViewComponent>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    height: px(44),
    borderRadius: 50,
    backgroundColor: colors.ground,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  full: {},
  outlined: { borderWidth: 1, borderColor: colors.brand },
  quiet: { backgroundColor: colors.groundBox },
  grey: { backgroundColor: colors.groundDisabled },
  press: { flex: 1, width: '100%' },
  face: {
    flex: 1,
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(6),
  },
  title: { fontSize: px(16), fontWeight: 'bold' },
});

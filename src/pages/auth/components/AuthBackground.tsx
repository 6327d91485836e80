/*
 * Stacks the layers of a full-screen page: picture, orange gradient, scrolling content and an
 * optional back arrow. The order in the JSX is the order of drawing, so the arrow, which comes
 * last, lies over the content and stays in place while that scrolls.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';

interface AuthBackgroundProps {
  picture: ImageSourcePropType;
  blurRadius?: number;
  /** Shows a back arrow at the top left. */
  onBack?: () => void;
  children: ReactNode;
}

/**
 * These alphas are multiplied by the gradient layer's opacity of 0.9, so even the last colour,
 * with alpha 1, lets a tenth of the picture through.
 */
const orange = ['rgba(255, 141, 26, 0.89)', 'rgba(255, 140, 26, 0.84)', 'rgba(255, 141, 26, 1)'] as const;

/** The orange page on which the sign-in pages stand. A tap beside a field closes the keyboard. */
export function AuthBackground({ picture, blurRadius, onBack, children }: AuthBackgroundProps) {
  // The page runs beneath the translucent status bar, so the arrow adds this inset to its own
  // distance from the top.
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Image source={picture} blurRadius={blurRadius} resizeMode="cover" style={styles.fill} />
      <LinearGradient colors={orange} style={[styles.fill, styles.gradient]} />
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      {onBack && (
        <Icon
          name="$btn_common_back_white"
          size={20}
          aria-label="返回"
          style={[styles.back, { top: top + px(12) }]}
          onPress={onBack}
        />
      )}
    </View>
  );
}

/**
 * The content is at least as tall as the smaller of the screen height and px(667); when less than
 * that is visible, it scrolls instead of being squeezed.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.brand },
  fill: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  gradient: { opacity: 0.9 },
  content: { minHeight: Math.min(screenHeight, px(667)), flexGrow: 1, alignItems: 'center' },
  back: { position: 'absolute', left: px(30) },
});

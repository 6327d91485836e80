/*
 * Frames the content of a page with a picture at the top and an optional footer. Picture and fade
 * lie inside the ScrollView and move with the content, whereas the footer follows it in the page
 * and doesn't scroll. Both are placed absolutely, so the children start right after EmptyStatusBar
 * and are drawn over them.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useStatusBar } from '@/hooks/useStatusBar';
import { LinearGradient } from '@/platform/gradient';
import background from '../assets/sign_up_bg.png';

/** The white page of both sign-up steps, with its picture fading out below. `footer` stays in place. */
export function SignUpPage({ children, footer }: { children: ReactNode; footer?: ReactNode }) {
  const { EmptyStatusBar } = useStatusBar();
  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Image source={background} resizeMode="cover" style={styles.background} />
        <LinearGradient colors={['rgba(255,255,255,0)', colors.ground]} style={styles.fade} />
        <EmptyStatusBar />
        {children}
      </ScrollView>
      {footer}
    </View>
  );
}

const PICTURE_HEIGHT = px(520);
/**
 * The fade covers the last px(28) of the picture: it starts at px(520) - px(28) and ends at the
 * lower edge, where it has reached the page colour, so no hard edge shows.
 */
const FADE_HEIGHT = px(28);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { flexGrow: 1, alignItems: 'center' },
  background: { position: 'absolute', top: 0, width: '100%', height: PICTURE_HEIGHT },
  fade: { position: 'absolute', top: PICTURE_HEIGHT - FADE_HEIGHT, width: '100%', height: FADE_HEIGHT },
});

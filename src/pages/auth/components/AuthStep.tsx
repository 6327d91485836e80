/*
 * Lays a title, a hint and the caller's content over the blurred orange background. The back arrow
 * appears because a handler, the one from `useBackPress`, is handed to AuthBackground.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useBackPress } from '@/hooks/useBackPress';
import background from '../assets/signIn-bg.png';
import { AuthBackground } from './AuthBackground';

interface Props {
  title: string;
  /** Tells more below the title. */
  hint: string;
  children: ReactNode;
}

/** A page that the sign-in leads on to, with the way back. */
export function AuthStep({ title, hint, children }: Props) {
  // Added to the top padding because the background page draws beneath the translucent status bar;
  // with an inset of 40 the text starts at px(75) + 40.
  const { top } = useSafeAreaInsets();
  const goBack = useBackPress();
  return (
    <AuthBackground picture={background} blurRadius={8} onBack={goBack}>
      <View style={[styles.content, { paddingTop: px(75) + top }]}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.hint}>{hint}</Text>
        {children}
      </View>
    </AuthBackground>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', paddingHorizontal: px(40) },
  title: { fontSize: px(24), fontWeight: 'bold', color: colors.textOnDark },
  hint: { marginTop: px(10), marginBottom: px(40), fontSize: px(14), color: colors.textOnDarkSoft },
});

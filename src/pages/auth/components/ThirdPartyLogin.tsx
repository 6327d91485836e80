/*
 * Shows round buttons for signing in with WeChat and, where it is available, with Apple. Presses
 * go through `useSinglePress` to the parent's callbacks, which do the signing in.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useSinglePress } from '@/hooks/useSinglePress';
import { Icon } from '@/icons/Icon';
import { appleSignIn } from '@/platform/appleSignIn';

interface ThirdPartyLoginProps {
  wxLoginCallback: () => void;
  appleLoginCallback: () => void;
}

export function ThirdPartyLogin({ wxLoginCallback, appleLoginCallback }: ThirdPartyLoginProps) {
  // Starts false, so the Apple button appears only once `isAvailable` has answered true; until
  // then WeChat stands alone.
  const [hasApple, setHasApple] = useState(false);
  const signInWithWeChat = useSinglePress(wxLoginCallback);
  const signInWithApple = useSinglePress(appleLoginCallback);
  useEffect(() => void appleSignIn.isAvailable().then(setHasApple), []);

  return (
    <View style={styles.row}>
      <Pressable role="button" aria-label="微信登录" style={styles.circle} onPress={signInWithWeChat}>
        <Icon name="$btn_login_wechat" size={px(24)} />
      </Pressable>
      {hasApple && (
        <View style={[styles.circle, styles.apple]}>
          <Icon name="$btn_login_apple" size={px(24)} />
          <View style={styles.systemButton}>
            <appleSignIn.AppleButton onPress={signInWithApple} />
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * The system's AppleButton is stretched over the drawn icon at opacity 0.1: it takes the press
 * while the icon below is what one sees. It can't be fully clear, as iOS gives no touches to a
 * view whose alpha is about 0.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', marginTop: px(49), marginBottom: px(55) },
  circle: {
    width: px(50),
    height: px(50),
    borderRadius: px(25),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  apple: { marginLeft: px(28) },
  systemButton: { ...StyleSheet.absoluteFill, opacity: 0.1 },
});

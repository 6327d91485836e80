import { Pressable, StyleSheet } from 'react-native';
import { standIn } from '../devStandIn';
import type { AppleSignIn } from './types';

export const appleSignIn: AppleSignIn = {
  AppleButton: ({ onPress }) => (
    <Pressable role="button" aria-label="通过 Apple 登录" style={StyleSheet.absoluteFill} onPress={onPress} />
  ),
  // Only an Apple phone offers it; a browser shows the button where the local back end plays Apple.
  isAvailable: () =>
    standIn('identity?kind=apple').then(
      () => true,
      () => false,
    ),
  async authorize() {
    const identity = await standIn<{ identityToken: string } | null>('identity?kind=apple');
    if (!identity) throw new Error('cancelled');
    return { isAuthorized: true, state: 1, identityToken: identity.identityToken };
  },
};

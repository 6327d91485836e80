/*
 * Signs the user in through Expo's module for Apple, behind the system's button. `authorize` needs
 * two steps in this order: the sign-in yields the user's identifier, and only with that can the
 * state of the credential be asked for.
 */
import * as Apple from 'expo-apple-authentication';
import { StyleSheet } from 'react-native';
import type { AppleSignIn } from './types';

const { FULL_NAME, EMAIL } = Apple.AppleAuthenticationScope;

export const appleSignIn: AppleSignIn = {
  AppleButton: ({ onPress }) => (
    <Apple.AppleAuthenticationButton
      buttonType={Apple.AppleAuthenticationButtonType.CONTINUE}
      buttonStyle={Apple.AppleAuthenticationButtonStyle.WHITE}
      cornerRadius={50}
      style={StyleSheet.absoluteFill}
      onPress={onPress}
    />
  ),
  isAvailable: () => Apple.isAvailableAsync(),
  async authorize() {
    const { user, identityToken } = await Apple.signInAsync({ requestedScopes: [EMAIL, FULL_NAME] });
    const state = await Apple.getCredentialStateAsync(user);
    const isAuthorized = state === Apple.AppleAuthenticationCredentialState.AUTHORIZED;
    // A state other than authorized doesn't reject; the caller has to look at `isAuthorized`. A
    // missing token comes as null and is passed on as undefined, as the type wants it.
    return { isAuthorized, state, identityToken: identityToken ?? undefined };
  },
};

import { NativeModules } from 'react-native';

interface PrivacyModule {
  initJPush(): void;
}

/** The app's own Android module that prepares push; nothing where a build lacks it. */
export const privacyModule = NativeModules?.PrivacyModule as PrivacyModule | undefined;

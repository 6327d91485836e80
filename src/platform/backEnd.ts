import { Platform } from 'react-native';

// Expo writes EXPO_PUBLIC_… variables into the bundle; each must be named in full.
const configured = process.env.EXPO_PUBLIC_API_URL;

/** The back end's origin. In a browser it is the one that served the page, so one address serves all. */
export const baseUrl =
  configured || (Platform.OS === 'web' ? window.location.origin : 'http://localhost:4000');

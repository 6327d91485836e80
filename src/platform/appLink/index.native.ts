import { Linking } from 'react-native';
import type { OpenAppLink } from './types';

export const openAppLink: OpenAppLink = async (url) => {
  if (!(await Linking.canOpenURL(url).catch(() => false))) return false;
  // What goes wrong now happens in the other app.
  void Linking.openURL(url).catch(() => {});
  return true;
};

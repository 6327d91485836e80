/*
 * Shows alerts and short notices with what React Native offers of the system's own.
 */
import { Alert, Platform, ToastAndroid } from 'react-native';
import type { ShowAlert, SystemToast } from './types';

export const showAlert: ShowAlert = (title, message, buttons) =>
  Alert.alert(title, message, buttons, { cancelable: false });

export const systemToast: SystemToast = (text, duration = ToastAndroid.SHORT) =>
  Platform.OS === 'android' ? ToastAndroid.show(text, duration) : Alert.alert(text);

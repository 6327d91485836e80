import { Platform } from 'react-native';

// Expo writes EXPO_PUBLIC_… variables into the bundle; each must be named in full.
const setting = {
  apiUrl: process.env.EXPO_PUBLIC_API_URL,
  simulatedPayment: process.env.EXPO_PUBLIC_SIMULATED_PAYMENT,
};

/** The back end's origin. In a browser it is the one that served the page, so one address serves all. */
export const baseUrl =
  setting.apiUrl || (Platform.OS === 'web' ? window.location.origin : 'http://localhost:4000');

export const websUrl = `${baseUrl.replace(/^http/, 'ws')}/newWebsocket`;

export const version = '';

/** Orders settle without the payment service. */
export const simulatedPayment = setting.simulatedPayment === '1';

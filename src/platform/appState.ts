import { AppState } from 'react-native';

// react-native-web follows the page's visibility, so one variant serves all.
export const appState = {
  current: () => AppState.currentState,
  onChange: (listener: (state: string) => void) => {
    const subscription = AppState.addEventListener('change', listener);
    return () => subscription.remove();
  },
};

import { useCallback } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The height of the status bar, and a spacer of that height for pages that draw their own top. */
export function useStatusBar() {
  const { top: statusBarHeight } = useSafeAreaInsets();
  const EmptyStatusBar = useCallback(
    () => <View style={{ width: '100%', height: statusBarHeight }} />,
    [statusBarHeight],
  );
  return { statusBarHeight, EmptyStatusBar };
}

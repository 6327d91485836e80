import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';

/** What a page header's back arrow does: the page's own `goBack`, or one step back where there is one. */
export function useBackPress(goBack?: (navigationGoBack: () => void) => void) {
  const navigation = useNavigation();
  return useMemoizedFn(() => {
    try {
      if (goBack) goBack(() => navigation.goBack());
      else if (navigation.canGoBack()) navigation.goBack();
    } catch (error) {
      // The page stays.
      console.error(error);
    }
  });
}

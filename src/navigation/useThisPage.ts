import { NavigationRouteContext, type StackActionType, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useContext } from 'react';

/**
 * Closes or replaces the page that uses it, by `StackActions`. What an answer brings about must not hit another page that the
 * user has opened above it meanwhile.
 */
export function useThisPage() {
  const navigation = useNavigation();
  const route = useContext(NavigationRouteContext);
  return useMemoizedFn((action: StackActionType) =>
    navigation.dispatch({ ...action, source: route?.key, target: navigation.getState()?.key }),
  );
}

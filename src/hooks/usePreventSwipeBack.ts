import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

/** Holds a page against the system's back action; what pages themselves ask for goes through. */
export function usePreventSwipeBack() {
  const navigation = useNavigation();
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        // An action without a source comes from the system, not from a page.
        if (!event.data.action.source) event.preventDefault();
      }),
    [navigation],
  );
}

import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { type AppEvents, eventBus } from '@/services/eventBus';

/** Loads a list anew at an event from a page above it: what the user adds there is in it when they come back. */
export function useRenewBelow(event: keyof AppEvents, renew: () => Promise<unknown>) {
  const navigation = useNavigation();
  const follow = useMemoizedFn(() => {
    if (!navigation.isFocused()) void renew();
  });
  useEffect(() => eventBus.on(event, follow), [event, follow]);
}

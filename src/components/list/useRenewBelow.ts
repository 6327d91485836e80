import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { type AppEvents, eventBus } from '@/services/eventBus';

/** Loads a list that is out of sight anew at an event: what was added on a page above it is there when the user comes back. */
export function useRenewBelow(event: keyof AppEvents, renew: () => Promise<unknown>) {
  const navigation = useNavigation();
  const follow = useMemoizedFn(() => {
    if (!navigation.isFocused()) void renew();
  });
  useEffect(() => eventBus.on(event, follow), [event, follow]);
}

import { useFocusEffect } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useCallback } from 'react';
import { eventBus } from '@/services/eventBus';

/**
 * Loads each time the page comes to the front, and there whenever somebody else has changed something: for figures that
 * change without anybody telling. All else follows by itself (`useOnReturn`).
 */
export function useLoadInFront(load: () => void) {
  const loadNow = useMemoizedFn(load);
  useFocusEffect(
    useCallback(() => {
      loadNow();
      return eventBus.on('changedByOthers', loadNow);
    }, [loadNow]),
  );
}

import { useEffect } from 'react';
import { useSocket } from '@/hooks/useSocket';
import { appState } from '@/platform/appState';
import { eventBus } from '@/services/eventBus';

/** After so long, time alone may have changed what pages show: something has begun, ended or run out. */
const AWAY_MS = 60_000;

const tellPages = () => eventBus.emit('changedByOthers');

/**
 * Has pages follow what others do, and a payment that ends after its page was left; also what the phone couldn't hear of
 * while it was without a connection, or the user was away.
 */
export function useChangeListener() {
  useSocket({
    type: ['TYPE_CHANGE', 'APPLY_TYPE', 'TYPE_CUT_NUM', 'TYPE_NEW_FRIEND', 'TYPE_PAY_RESULT'],
    onmessage: tellPages,
    onreconnection: tellPages,
  });
  useEffect(() => {
    let leftAt = Number.POSITIVE_INFINITY;
    return appState.onChange((state) => {
      if (state !== 'active') {
        // A phone tells of several steps on the way out.
        leftAt = Math.min(leftAt, Date.now());
        return;
      }
      if (Date.now() - leftAt > AWAY_MS) tellPages();
      leftAt = Number.POSITIVE_INFINITY;
    });
  }, []);
}

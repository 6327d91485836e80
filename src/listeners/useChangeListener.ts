import { throttle } from 'es-toolkit/function';
import { useEffect, useMemo } from 'react';
import { useSocket } from '@/hooks/useSocket';
import { appState } from '@/platform/appState';
import { eventBus } from '@/services/eventBus';

/** After so long, time alone may have changed what pages show: something has begun, ended or run out. */
const AWAY_MS = 60_000;

/** Somebody whose post is liked by hundreds at once doesn't ask for the page in sight hundreds of times. */
const MOST_OFTEN_MS = 1000;

/**
 * Has pages follow what others do, and a payment that ends after its page was left; also what the phone couldn't hear of
 * while it was without a connection, or the user was away.
 */
export function useChangeListener() {
  const tellPages = useMemo(() => throttle(() => eventBus.emit('changedByOthers'), MOST_OFTEN_MS), []);
  useSocket({
    type: ['TYPE_CHANGE', 'TYPE_ADVICE', 'APPLY_TYPE', 'TYPE_CUT_NUM', 'TYPE_NEW_FRIEND', 'TYPE_PAY_RESULT'],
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
  }, [tellPages]);
  useEffect(() => () => tellPages.cancel(), [tellPages]);
}

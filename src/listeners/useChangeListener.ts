import { useSocket } from '@/hooks/useSocket';
import { eventBus } from '@/services/eventBus';

const tellPages = () => eventBus.emit('changedByOthers');

/**
 * Has pages follow what others do, and a payment that ends after its page was left; also what the phone couldn't hear of
 * while it was without a connection.
 */
export const useChangeListener = () =>
  useSocket({
    type: ['TYPE_CHANGE', 'TYPE_CUT_NUM', 'TYPE_NEW_FRIEND', 'TYPE_PAY_RESULT'],
    onmessage: tellPages,
    onreconnection: tellPages,
  });

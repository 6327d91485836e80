import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An order has changed: lists of orders load anew. */
    UpdateOrderList: undefined;
  }
}

/** Also after a request that failed: it may have been carried out although no reply came. */
export const emitUpdateOrderList = () => eventBus.emit('UpdateOrderList');

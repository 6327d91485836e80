import { eventBus } from '@/services/eventBus';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An order has changed: lists of orders load anew. */
    UpdateOrderList: undefined;
  }
}

export const emitUpdateOrderList = () => eventBus.emit('UpdateOrderList');

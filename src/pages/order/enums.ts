/** The state of an order; also the tabs of one order. */
export enum OrderStatus {
  UNPAID = 0,
  WAITING = 1,
  UNUSED = 2,
  USED = 4,
  QUIT = 5,
  EXPIRED = 6,
  CANCEL = 7,
}

/** The tabs of the ticket folder. */
export enum OrderType {
  ALL = 0,
  USE = 1,
  WAIT = 2,
  EXIT = 3,
}

/** What the button of an order's row does. */
export enum CheckButtonStatus {
  VIEW = 1,
  CONTACT_CUSTOMER_SERVICE = 2,
  EVALUATION = 3,
}

/** How far the refund of an order is. */
export enum AppealButtonStatus {
  EXPIRED = 0,
  APPLY = 1,
  AUDIT = 2,
  REJECT = 3,
  REFUNDED = 4,
}

/** The amounts of a bill; all but the charge have entries, which are asked for by these numbers. */
export enum BillAmountType {
  SETTLED = 0,
  FLOW = 1,
  TO_SETTLE = 2,
  REFUND = 3,
  REFUND_APPLYING = 4,
  CHARGE = 5,
}

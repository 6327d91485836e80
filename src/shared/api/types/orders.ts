/** What a question of a sign-up form asks for: five fixed details, then the organiser's own kinds of questions. */
export const QuestionType = {
  NAME: 0,
  MOBILE: 1,
  WEIXIN: 2,
  QQ: 3,
  EMAIL: 4,
  TEXT: 5,
  /** One of the options. */
  CHOICE: 6,
  /** Any number of them. */
  CHOICES: 7,
  PICTURES: 8,
} as const;

/** One option of a sign-up question, or the slot that holds its answer. */
export interface CustomQuestionOption {
  content: string;
  id: number;
  selected: boolean;
}

/** A question of the sign-up form, with its answer once there is one. */
export interface CustomQuestion {
  /** Missing until the server has stored the question. */
  id?: number;
  /** A `QuestionType`. */
  type: number;
  title: string;
  option: CustomQuestionOption[];
}

/** The state of an order, and of its tickets; also the tabs of one order. */
export const OrderStatus = {
  UNPAID: 0,
  WAITING: 1,
  UNUSED: 2,
  USED: 4,
  QUIT: 5,
  EXPIRED: 6,
  CANCEL: 7,
} as const;

export const orderStatusTexts: Record<number, string> = {
  [OrderStatus.UNPAID]: '待支付',
  [OrderStatus.WAITING]: '候补中',
  [OrderStatus.UNUSED]: '待使用',
  [OrderStatus.USED]: '已使用',
  [OrderStatus.QUIT]: '已退出',
  [OrderStatus.EXPIRED]: '已过期',
  [OrderStatus.CANCEL]: '已取消',
};

/** The tabs of the ticket folder, as `ticketFolderTab`. */
export const OrderType = {
  ALL: 0,
  USE: 1,
  WAIT: 2,
  EXIT: 3,
  /** No tab of its own: what lies ahead of the user, the soonest first. */
  AHEAD: 4,
} as const;

/** What the button of an order's row does. */
export const CheckButtonStatus = { VIEW: 1, CONTACT_CUSTOMER_SERVICE: 2, EVALUATION: 3 } as const;

/** How far the refund of an order is, on its row. */
export const AppealButtonStatus = {
  /** There is nothing to pay back. */
  EXPIRED: 0,
  /** It may be asked for, also again after a refusal. */
  APPLY: 1,
  AUDIT: 2,
  /** Refused for good. */
  REJECT: 3,
  REFUNDED: 4,
} as const;

/** The same on the order's own page, where a ticket can be given up as well. */
export const RefundButtonStatus = { NONE: 0, GIVE_UP: 1, APPLY: 2, AUDIT: 3, REJECT: 4 } as const;

/** One purchase in the ticket folder. */
export interface TicketFolderOrder {
  joinGroupId: string;
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityTimeStr: string;
  activityMeetLocation: string;
  activityStatus: number;
  activityCategory: number;
  communityName: string;
  membershipStatusStr: string;
  uniteActivity: boolean;
  /** An `OrderStatus`. */
  ticketOrderStatus: number;
  /** A `CheckButtonStatus`. */
  ticketOrderButton: number;
  /** An `AppealButtonStatus`. */
  appealStatus: number;
  waitRank: number;
  ticketName: string;
  boughtNum: number;
  orderAmount: number;
  commentId: number;
}

export interface OrderStatusTab {
  /** An `OrderStatus`. */
  code: number;
  msg: string;
}

export interface OrderActivityInfo {
  activityId: number;
  activityPosterUrl: string;
  activityName: string;
  activityFinishTime: number;
  activityTime: string;
  activityTimeStr: string;
  activityStatus: number;
  activityTypeStr: string;
  activityType: number;
  activityMeetLocation: string;
  distanceStr: string;
  commentStatus: boolean;
  memberShipStatusId: number;
  /** 0 or 1. */
  isMultiple: number;
  collectStatus: boolean;
  communityId: number;
  communityProfilePictureUrl: string;
  communityName: string;
  communityFollowNum: number;
  collectionName: string;
  orderNumber: number;
  toppingStatus: number;
  enablePurchaseInsurance: boolean;
  uniteActivity?: boolean;
}

export interface OrderExtInfo {
  orderId: string;
  joinGroupId: string;
  createTimeStr: string;
  payTimeStr: string;
  activityRefundTypeStr: string;
  orderAmount: number;
  ticketNum: number;
  /** A `RefundButtonStatus`. */
  buttonStatus: number;
  refundStatusStr: string;
  membershipStatusStr: string;
  waitRank: number;
  appealReason?: string;
  refuseReason?: string;
}

export interface OrderTicketCode {
  ticketNumber: string;
  qrCodeStr: string;
  /** An `OrderStatus`: the code is good while it is unused. */
  ticketCodeStatus: number;
}

export interface TicketOrderDetail {
  extInfo?: OrderExtInfo;
  ticketList?: OrderTicketCode[];
}

export interface InsuranceProduct {
  insuranceCode: string;
  /** Three lines joined by "_". */
  description: string;
  insurancePrice: number;
}

/** `holder`, `insureds`, `order` and `remark` are in the insurer's form and go on to it unchanged. */
export interface OrderInsuranceInfo {
  insuranceVO?: InsuranceProduct;
  boughtInsuranceNum: number;
  canBuyInsurance: boolean;
  holder?: unknown;
  insureds?: unknown;
  order?: unknown;
  remark?: unknown;
}

/** So long after an activity the task of a conditional deposit can be answered. */
export const TASK_HOURS = 72;

/** An order's places are held so long for whoever hasn't paid. */
export const PAY_MS = 15 * 60_000;

export interface OrderExtraInfo {
  hasRegistrationForm: boolean;
  /** How long after the activity a deposit task can be handed in, in hours. */
  taskDeadline: number;
}

export interface TicketOrderInfo {
  activityInfo: OrderActivityInfo;
  detailList: TicketOrderDetail[];
  extraInfo: OrderExtraInfo;
  insuranceVO?: OrderInsuranceInfo;
}

/** A ticket that can be given up or paid back. */
export interface GroupTicketStatus {
  rowId: number;
  ticketNumber: string;
  canRefund: boolean;
  canApply: boolean;
  /** Its refund as text; "" when it has none. */
  refundStatusStr: string;
}

/** How far somebody is with the task of a conditional deposit. */
export const TaskStep = { CHECK_IN: 0, ANSWER: 1, REVIEW: 2, FINISHED: 3 } as const;
/** What has become of it; nothing yet, or for good when no answer came in time. */
export const TaskResult = { NONE: 0, PAID_BACK: 1, REFUSED: 2 } as const;

/** The deposit task of one participant. */
export interface InspectTicketStep {
  rowId: number;
  activityId: number;
  userId: number;
  /** A `TaskStep`. */
  step: number;
  committedNum: number;
  contentWord: string;
  contentImg: string[];
  /** A `TaskResult`. */
  status: number;
  feedReason: string;
  ticketNumber: string;
  preChargeQuestion: string;
  /** 1 while an answer can be handed in. */
  buttonShow: number;
  maxTimes: number;
  records?: { commitNum: number; reason: string }[];
}

/** An answer to a deposit task that was handed in. */
export interface ConditionHistoryItem {
  committedNum: number;
  contentWord: string;
  contentImg?: string[];
  reason: string;
}

/** A purchase that waits for its payment. */
export interface OrderIdInfo {
  orderId: string;
  createOrderDate: number;
  createOrderDateStr: string;
  ticketName: string;
}

/** What the buyer has read of the session: they are told once when it has changed since. What is left out isn't compared. */
export interface ReadSession {
  activityMeetTime?: number;
  activityFinishTime?: number;
  activityMeetLocation?: string;
}

export interface CreateTicketOrderBody extends ReadSession {
  activityId: number;
  ticketId: number;
  ticketNum: number;
  /** The price of one ticket that the buyer has read. */
  ticketPrice?: number;
  isWaitUser: boolean;
  ticketCode?: string;
  /** The partner through which the user came. */
  invitedByCommunityId?: number;
}

export interface JoinActivityParam extends ReadSession {
  activityId: number;
  buyTicketNum: number;
  customQuestionParam: CustomQuestion[];
  joinGroupId: string;
  orderId?: string;
  totalMoneyYuan: number;
  /** 1 one payment, 2 a combined one; negative when simulated. */
  payChannelCode: number;
}

/** Whether the answers were accepted; then the rest are the parameters of the payment. */
export interface JoinActivityReply {
  isPassVerify: boolean;
  customQuestionErrorMsg?: string;
  questionId?: number;
  appid?: string;
  partnerid?: string;
  prepayid?: string;
  noncestr?: string;
  timestamp?: string;
  package?: string;
  sign?: string;
}

export interface PayResult {
  /** "SUCCESS", or any other text for a failure. */
  code: string;
  isWaitUser: boolean;
  waitRank: number;
}

interface TicketRowsBody {
  activityId: number;
  ticketRowIds: number[];
}

export interface OrdersReplies {
  createTicketOrder: { joinGroupId: string; orderTicketNum: number; orderTotalAmount: number };
  geetOrderInfo: OrderIdInfo;
  getActivityCustomQuestion: CustomQuestion[];
  getActivityCustomQuestionByMp: CustomQuestion[];
  joinActivity: JoinActivityReply;
  afterClientPay: undefined;
  getPayResult: PayResult;
  cancelOrder: undefined;
  myTicketFolder: TicketFolderOrder[];
  orderStatusTabList: OrderStatusTab[];
  ticketOrderInfo: TicketOrderInfo;
  getGroupTicketStatusList: GroupTicketStatus[];
  canRefund: boolean;
  refundTicket: undefined;
  applyRefund: undefined;
  quitWaiting: undefined;
  getInspectTicketStep: InspectTicketStep;
  getConditionApproveIsRefund: boolean;
  getHistoryInfo: ConditionHistoryItem[];
  submitReturnCost: undefined;
  getActivityInsuranceInfo: OrderInsuranceInfo;
  handleActivityFreeUserApply: undefined;
}

export interface OrdersBodies {
  createTicketOrder: CreateTicketOrderBody;
  joinActivity: JoinActivityParam;
  afterClientPay: { activityId: number; isCombine: boolean; orderId: string };
  /** `expectsMoney`: the user has read nothing of a fee that doesn't come back. */
  refundTicket: TicketRowsBody & { expectsMoney?: boolean };
  applyRefund: TicketRowsBody & { reason: string };
  handleActivityFreeUserApply: { activityId: number; handleAction: boolean; ticketId: number };
}

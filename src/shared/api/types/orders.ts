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
  /** 0 unpaid, 1 waiting, 2 to use, 4 used, 5 given up, 6 expired, 7 cancelled. */
  ticketOrderStatus: number;
  /** 1 look, 2 customer service, 3 review. */
  ticketOrderButton: number;
  /** 0 none, 1 can apply for a refund, 2 applied, 3 refused, 4 paid back. */
  appealStatus: number;
  waitRank: number;
  ticketName: string;
  boughtNum: number;
  orderAmount: number;
  commentId: number;
}

export interface OrderStatusTab {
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
  /** 0 none, 1 give up, 2 apply for a refund, 3 applied, 4 refused. */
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
  /** 2 valid, 4 used, else void. */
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

/** The deposit task of one participant. */
export interface InspectTicketStep {
  rowId: number;
  activityId: number;
  userId: number;
  /** 0 before the check-in, 1 answer due, 2 in review, 3 finished. */
  step: number;
  committedNum: number;
  contentWord: string;
  contentImg: string[];
  /** At the end: 1 paid back, 2 refused. */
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
  refundTicket: TicketRowsBody;
  applyRefund: TicketRowsBody & { reason: string };
  handleActivityFreeUserApply: { activityId: number; handleAction: boolean; ticketId: number };
}

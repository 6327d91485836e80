/** A picture as WeChat Pay's onboarding takes it: a media id, its stored address, and the address to show it from. */
type Picture<Id extends string, Url extends string> = Record<Id | Url, string> &
  Partial<Record<`${Url}Desc`, string>>;

/** How long an identity document is valid: from one day to another, or without an end. */
export const IDCardValidity = { SHORT: 0, LONG: 1 } as const;
type ValidityType = number;

/** What an application is for, as the payment platform counts it. */
export const OrganizationType = { NOT_CHOSEN: 0, PERSON: 2401, ENTERPRISE: 2 } as const;
/** What the platform keeps of an organiser's income. */
export const CHARGE_PERCENT = 1;
/** What became of a payment that a bill lists. */
export const OrderPayStatus = { PAID: 2, PAID_BACK: 4 } as const;
/** Whose the bank account is. */
export const BankAccountType = { COMPANY: 74, PERSON: 75 } as const;
/** Who applies for an enterprise; stored records carry the legal person as text. */
export const ContactType = { LEGAL_PERSON: '65', AGENT: 66 } as const;

export type IdCardInfo = Picture<'idCardCopy', 'idCardUrl'> &
  Picture<'idCardNational', 'idCardNationalUrl'> & {
    idCardName: string;
    idCardNumber: string;
    /** "YYYY/MM/DD" */
    idCardValidTimeBegin: string;
    idCardValidTime: string | null;
    idCardValidTimeType: ValidityType;
    idCardAddress: string | null;
    mobilePhone: string;
    idCardEmail: string;
    wechatNumber: string;
  };

export interface AccountInfo {
  /** A `BankAccountType`. */
  bankAccountType: number;
  accountBank: string;
  accountName: string;
  bankAddressCode: string;
  /** Province and city joined by "-". */
  bankAddressName: string;
  accountNumber: string;
  accountCertInfo: null;
  bankBranchId: null;
  bankName: null;
}

export interface BusinessLicenseInfo {
  businessLicenseCopy: string;
  businessLicensePrivateUrl: string;
  businessLicenseCopyUrlDesc?: string;
  businessLicenseNumber: string;
  merchantName: string;
  businessTime: string;
  certType: null;
  companyAddress: null;
  legalPerson: string;
}

/** Who applies in the legal person's place. */
export type ContactInfo = Picture<'contactCopy', 'contactUrl'> &
  Picture<'contactNational', 'contactNationalUrl'> &
  Picture<'businessAuthorizationLetter', 'businessAuthorizationLetterUrl'> & {
    /** A `ContactType`. */
    contactType: number | string;
    contactIdDocPeriodBegin: string;
    contactIdDocPeriodEnd: string;
    contactIdDocPeriodType: ValidityType;
    contactName: string;
    contactIdCardNumber: string;
    contactEmail: string;
    contactIdDocCopy: null;
    contactIdDocCopyBack: null;
    contactIdDocType: null;
    mobilePhone: string;
    wechatNumber: string;
  };

/** The beneficial owner. */
export type UboInfo = Picture<'uboIdDocCopy', 'uboIdDocUrl'> &
  Picture<'uboIdDocCopyBack', 'uboIdDocBackUrl'> & {
    uboIdDocName: string;
    uboIdDocNumber: string;
    uboIdDocPeriodBegin: string;
    uboIdDocPeriodEnd: string;
    uboIdDocPeriodType: ValidityType;
    uboIdDocAddress: string;
    uboIdDocType: string;
  };

/** An application for official verification. */
export interface ApplymentRecord {
  idDocType: string;
  /** An `OrganizationType`; a stored record may carry it as text. */
  organizationType: number | string;
  idCardInfo: IdCardInfo;
  accountInfo: AccountInfo;
  merchantShortname: string | null;
  communityId: number | null;
  needAccountInfo: boolean;
  salesSceneInfo: { storeName: string | null; storeQrCode: string };
  smsFlag: boolean;
  smsPhone: string;
  circleIntroduction: string;
  mediaAccount: string;
  contactInfo: ContactInfo | null;
  idHolderType: null;
  businessLicenseInfo?: BusinessLicenseInfo;
  /** The legal person is the beneficial owner. */
  owner?: boolean;
  uboInfoList?: UboInfo[];
}

/** Where an application stands. */
export const ApplymentState = {
  CHECKING: 'CHECKING',
  AUDITING: 'AUDITING',
  MANUAL_VERIFYING: 'MANUAL_VERIFYING',
  ACCOUNT_NEED_VERIFY: 'ACCOUNT_NEED_VERIFY',
  NEED_SIGN: 'NEED_SIGN',
  FINISH: 'FINISH',
  REJECTED: 'REJECTED',
  MANUAL_REJECTED: 'MANUAL_REJECTED',
  FROZEN: 'FROZEN',
} as const;
export type ApplymentState = (typeof ApplymentState)[keyof typeof ApplymentState];

export interface ApplymentStatusInfo {
  rowId: number;
  /** An `ApplymentState`. */
  applymentState: string;
  applymentStateDesc: string;
  auditDetail: { paramName: string; rejectReason: string }[];
  signUrl: string;
  /** The transfer that proves the account, while one is asked for. */
  accountValidation?: {
    accountName: string;
    accountNo: string;
    payAmount: string;
    destinationAccountName: string;
    destinationAccountNumber: string;
    destinationAccountBank: string;
    remark: string;
    deadline: string;
    city: string;
  };
  applymentId: string;
  outRequestNo: string;
  subMchid: string;
  legalValidationUrl: string;
  communityId: number;
  communityName: string;
  isCommunityOwner: boolean;
}

/** Where a community's money goes. */
export interface SettlementInfo {
  accountBank: string;
  accountNumber: string;
  accountType: 'ACCOUNT_TYPE_PRIVATE' | 'ACCOUNT_TYPE_BUSINESS';
  principalName: string;
  iconUrl: string;
  /** Another card was asked for and is in review. */
  modifyStateNotify: boolean;
}

export interface ActivityBillItem {
  activityId: number;
  activityName: string;
  activityCategory: number;
  isMultiple: boolean;
  activityTimeStr: string;
  /** What it has brought in, settled or not; in a bill of its own, what was settled. Shown as it comes. */
  totalFee: number | string;
}

export interface BillingDetailInfo extends ActivityBillItem {
  activityFinishTime: string;
  activityMeetTime: string;
  activityMeetCity: string;
  activityMeetLocation: string;
  activityPosterUrl: string;
  activityStatusId: number;
  communityId: number;
  groupId: number;
  orderId: string;
  orderStatus: number;
  /** The turnover: `totalFee` (what was settled), `toSettle`, `refund`, `refundApplying` and `serviceCharge` add up to it. */
  activityFlow: number;
  toSettle: number;
  refund: number;
  refundApplying: number;
  serviceCharge: number;
  /** What was settled for all sessions together. */
  total: number;
  userAvatarUrl: string;
  userNick: string;
}

export interface AmountFlowItem {
  rowId: number;
  userAvatarUrl: string;
  userNick: string;
  userSex: string;
  /** 0 not verified. */
  userSecurityLevel: number;
  orderTimeStr: string;
  /** 4 when money went out. */
  orderPayStatus: number;
  amount: number;
}

interface SettlementOwner {
  communityId: number;
  subMchid: string;
}

export interface MerchantReplies {
  canApply: {
    applymentsAble: boolean;
    hadApplyments: boolean;
    /** 0 not possible, 1 another application is under way, 2 never asked, 3 asked. */
    certified: number;
  };
  clientQueryApplymentStatus: ApplymentStatusInfo;
  queryRecentApplymentRecord: ApplymentRecord;
  asyncCacheApplyInfoEcho: ApplymentRecord;
  applyForManualVerifying: undefined;
  applyments: undefined;
  readApplymentStatus: undefined;
  getAllBankItem: { name: string; icon: string }[];
  /** The code of a place, or with `type` 1 the place of a code. */
  queryBankAddressCode: string;
  getQrCode: { qrCodeUrl: string };
  querySettlementBySubMchid: SettlementInfo;
  /** "OK", or why the card can't be changed now. */
  checkAbleModifySettlement: string;
  modifySettlement: undefined;
  queryActivityBill: ActivityBillItem[];
  queryActivityBillDetail: BillingDetailInfo;
  queryAmountTab: AmountFlowItem[];
}

export interface MerchantBodies {
  /** Empty where the community has never applied. */
  asyncCacheApplyInfoEcho: Partial<ApplymentRecord>;
  applyForManualVerifying: ApplymentRecord;
  applyments: ApplymentRecord;
  querySettlementBySubMchid: SettlementOwner[];
  checkAbleModifySettlement: SettlementOwner;
  modifySettlement: SettlementOwner & {
    accountBank: string;
    accountNumber: string;
    bankAddress: string;
    accountType: string;
  };
}

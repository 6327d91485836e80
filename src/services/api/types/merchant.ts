/** A picture as WeChat Pay's onboarding takes it: a media id, its stored address, and the address to show it from. */
type Picture<Id extends string, Url extends string> = Record<Id | Url, string> &
  Partial<Record<`${Url}Desc`, string>>;

/** 0 from one date to another, 1 without an end. */
type ValidityType = number;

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
  /** 75 of a person, 74 of a company. */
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

export type BusinessLicenseInfo = Picture<'businessLicenseCopy', 'businessLicensePrivateUrl'> & {
  businessLicenseCopyUrlDesc?: string;
  businessLicenseNumber: string;
  merchantName: string;
  businessTime: string;
  certType: null;
  companyAddress: null;
  legalPerson: string;
};

/** Who applies in the legal person's place. */
export type ContactInfo = Picture<'contactCopy', 'contactUrl'> &
  Picture<'contactNational', 'contactNationalUrl'> &
  Picture<'businessAuthorizationLetter', 'businessAuthorizationLetterUrl'> & {
    /** 66 an agent; the server's records also carry "65", the legal person. */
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
  /** 2401 one person, 2 an enterprise. */
  organizationType: number;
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

export interface ApplymentStatusInfo {
  rowId: number;
  applymentState: string;
  applymentStateDesc: string;
  auditDetail: { paramName: string; rejectReason: string }[];
  signUrl: string;
  /** The transfer that proves the account. */
  accountValidation: {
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
  totalFee: number;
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
  /** The turnover, which is the sum of the five amounts below and `totalFee`. */
  activityFlow: number;
  toSettle: number;
  refund: number;
  refundApplying: number;
  serviceCharge: number;
  total: number;
  userAvatarUrl: string;
  userNick: string;
}

export interface AmountFlowItem {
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
  asyncCacheApplyInfoEcho: ApplymentRecord;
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

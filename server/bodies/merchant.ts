import type {
  AccountInfo,
  ApplymentRecord,
  BusinessLicenseInfo,
  ContactInfo,
  IdCardInfo,
  MerchantBodies,
  UboInfo,
} from '../../src/shared/api/types';
import { flag, list, maybe, number, orNull, type Reads, record, text } from '../base/reads';

/** A member that is always null. */
const nothing: Reads<null> = () => null;
/** The addresses to show a picture from are made anew for each reader. */
const notTaken: Reads<undefined> = () => undefined;

const idCardInfo = record<IdCardInfo>({
  idCardCopy: text,
  idCardUrl: text,
  idCardUrlDesc: notTaken,
  idCardNational: text,
  idCardNationalUrl: text,
  idCardNationalUrlDesc: notTaken,
  idCardName: text,
  idCardNumber: text,
  idCardValidTimeBegin: text,
  idCardValidTime: orNull(text),
  idCardValidTimeType: number,
  idCardAddress: orNull(text),
  mobilePhone: text,
  idCardEmail: text,
  wechatNumber: text,
});

const accountInfo = record<AccountInfo>({
  bankAccountType: number,
  accountBank: text,
  accountName: text,
  bankAddressCode: text,
  bankAddressName: text,
  accountNumber: text,
  accountCertInfo: nothing,
  bankBranchId: nothing,
  bankName: nothing,
});

const businessLicenseInfo = record<BusinessLicenseInfo>({
  businessLicenseCopy: text,
  businessLicensePrivateUrl: text,
  businessLicenseCopyUrlDesc: notTaken,
  businessLicenseNumber: text,
  merchantName: text,
  businessTime: text,
  certType: nothing,
  companyAddress: nothing,
  legalPerson: text,
});

const contactInfo = record<ContactInfo>({
  contactType: number,
  contactIdDocPeriodBegin: text,
  contactIdDocPeriodEnd: text,
  contactIdDocPeriodType: number,
  contactCopy: text,
  contactUrl: text,
  contactUrlDesc: notTaken,
  contactNational: text,
  contactNationalUrl: text,
  contactNationalUrlDesc: notTaken,
  contactName: text,
  contactIdCardNumber: text,
  businessAuthorizationLetter: text,
  businessAuthorizationLetterUrl: text,
  businessAuthorizationLetterUrlDesc: notTaken,
  contactEmail: text,
  contactIdDocCopy: nothing,
  contactIdDocCopyBack: nothing,
  contactIdDocType: nothing,
  mobilePhone: text,
  wechatNumber: text,
});

const uboInfo = record<UboInfo>({
  uboIdDocCopy: text,
  uboIdDocUrl: text,
  uboIdDocUrlDesc: notTaken,
  uboIdDocCopyBack: text,
  uboIdDocBackUrl: text,
  uboIdDocBackUrlDesc: notTaken,
  uboIdDocName: text,
  uboIdDocNumber: text,
  uboIdDocPeriodBegin: text,
  uboIdDocPeriodEnd: text,
  uboIdDocPeriodType: number,
  uboIdDocAddress: text,
  uboIdDocType: text,
});

const applyment = record<ApplymentRecord>({
  idDocType: text,
  organizationType: number,
  idCardInfo,
  accountInfo,
  merchantShortname: orNull(text),
  communityId: orNull(number),
  needAccountInfo: flag,
  salesSceneInfo: record({ storeName: orNull(text), storeQrCode: text }),
  smsFlag: flag,
  smsPhone: text,
  circleIntroduction: text,
  mediaAccount: text,
  contactInfo: orNull(contactInfo),
  idHolderType: nothing,
  businessLicenseInfo: maybe(businessLicenseInfo),
  owner: maybe(flag),
  uboInfoList: maybe(list(uboInfo)),
});

const settlementOwner = { communityId: number, subMchid: text };

export const merchantBodies = {
  applyForManualVerifying: applyment,
  applyments: applyment,
  /** The record that is meant; what else it says is known here. */
  asyncCacheApplyInfoEcho: record<Pick<ApplymentRecord, 'communityId' | 'organizationType'>>({
    communityId: orNull(number),
    organizationType: number,
  }),
  querySettlementBySubMchid: list(record(settlementOwner)),
  checkAbleModifySettlement: record(settlementOwner),
  modifySettlement: record({
    ...settlementOwner,
    accountBank: text,
    accountNumber: text,
    bankAddress: text,
    accountType: text,
  }),
} satisfies { [Name in keyof MerchantBodies]?: Reads<MerchantBodies[Name]> };

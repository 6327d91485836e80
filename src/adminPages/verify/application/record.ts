import {
  type ApplymentRecord,
  BankAccountType,
  type CommunityToB,
  ContactType,
  IDCardValidity,
  OrganizationType,
  type UboInfo,
} from '@/shared/api/types';
import { type ApplyForm, emptyForm, VerifyTypeCellType } from './form';

const MAINLAND_ID_CARD = 'IDENTIFICATION_TYPE_MAINLAND_IDCARD';
const ENTERPRISE = '企业';

const { PERSONAL, LEGAL, AGENT } = VerifyTypeCellType;

export const organizationOf = (verifyType: VerifyTypeCellType) =>
  verifyType === PERSONAL ? OrganizationType.PERSON : OrganizationType.ENTERPRISE;

/** The application as it is sent, whether or not the form is complete. */
export function recordOf(
  { userInfoData: user, enterpriseData: enterprise, contactData: contact, communityIntro }: ApplyForm,
  verifyType: VerifyTypeCellType,
  community: Partial<CommunityToB>,
): ApplymentRecord {
  const isPersonal = verifyType === PERSONAL;
  const communityName = community.communityName ?? null;
  const isOwner = user.beneficiaryType === LEGAL;
  const owner: UboInfo = isOwner
    ? {
        uboIdDocCopy: user.frontMediaId,
        uboIdDocUrl: user.front,
        uboIdDocCopyBack: user.obverseMediaId,
        uboIdDocBackUrl: user.obverse,
        uboIdDocName: user.username,
        uboIdDocNumber: user.idCard,
        uboIdDocPeriodBegin: user.starttime,
        uboIdDocPeriodEnd: user.endtime,
        uboIdDocPeriodType: user.velidity,
        uboIdDocAddress: user.idCardAddress,
        uboIdDocType: MAINLAND_ID_CARD,
      }
    : {
        uboIdDocCopy: user.beneficiaryFrontMediaId,
        uboIdDocUrl: user.beneficiaryFront,
        uboIdDocCopyBack: user.beneficiaryObverseMediaId,
        uboIdDocBackUrl: user.beneficiaryObverse,
        uboIdDocName: user.beneficiaryUsername,
        uboIdDocNumber: user.beneficiaryIdCard,
        uboIdDocPeriodBegin: user.beneficiaryStarttime,
        uboIdDocPeriodEnd: user.beneficiaryEndtime,
        uboIdDocPeriodType: user.beneficiaryVelidity,
        uboIdDocAddress: user.beneficiaryAddress,
        uboIdDocType: MAINLAND_ID_CARD,
      };
  return {
    idDocType: MAINLAND_ID_CARD,
    organizationType:
      isPersonal || enterprise.enterpriseType === ENTERPRISE
        ? organizationOf(verifyType)
        : OrganizationType.NOT_CHOSEN,
    idCardInfo: {
      idCardCopy: user.frontMediaId,
      idCardUrl: user.front,
      idCardNational: user.obverseMediaId,
      idCardNationalUrl: user.obverse,
      idCardName: user.username,
      idCardNumber: user.idCard,
      idCardValidTime: user.velidity === IDCardValidity.LONG ? null : user.endtime,
      idCardValidTimeBegin: user.starttime,
      mobilePhone: contact.phone,
      idCardEmail: contact.email,
      wechatNumber: contact.wxAccount,
      idCardValidTimeType: user.velidity,
      idCardAddress: isPersonal ? null : user.idCardAddress,
    },
    accountInfo: {
      bankAccountType: isPersonal ? BankAccountType.PERSON : BankAccountType.COMPANY,
      accountBank: user.bank,
      accountName: user.accountName,
      bankAddressCode: user.bankAddressCode,
      bankAddressName: user.city.join('-'),
      accountNumber: user.account,
      accountCertInfo: null,
      bankBranchId: null,
      bankName: null,
    },
    merchantShortname: communityName,
    communityId: community.communityId ?? null,
    needAccountInfo: true,
    salesSceneInfo: { storeName: communityName, storeQrCode: '' },
    smsFlag: contact.smsFlag,
    smsPhone: contact.smsPhone,
    ...communityIntro,
    contactInfo:
      verifyType === AGENT
        ? {
            contactType: ContactType.AGENT,
            contactIdDocPeriodBegin: user.agentStarttime,
            contactIdDocPeriodEnd: user.agentEndtime,
            contactIdDocPeriodType: user.agentVelidity,
            contactCopy: user.agentFrontMediaId,
            contactUrl: user.agentFront,
            contactNational: user.agentObverseMediaId,
            contactNationalUrl: user.agentObverse,
            contactName: user.agentName,
            contactIdCardNumber: user.agentIDCard,
            businessAuthorizationLetter: enterprise.letterMediaId,
            businessAuthorizationLetterUrl: enterprise.letterUrl,
            contactEmail: contact.email,
            contactIdDocCopy: null,
            contactIdDocCopyBack: null,
            contactIdDocType: null,
            mobilePhone: contact.phone,
            wechatNumber: contact.wxAccount,
          }
        : null,
    idHolderType: null,
    ...(!isPersonal && {
      businessLicenseInfo: {
        businessLicenseCopy: enterprise.businessLicenseMediaId,
        businessLicensePrivateUrl: enterprise.businessLicense,
        businessLicenseNumber: enterprise.enterpriseCode,
        merchantName: enterprise.enterpriseName,
        businessTime: enterprise.date,
        certType: null,
        companyAddress: null,
        legalPerson: user.username,
      },
      owner: isOwner,
      uboInfoList: [owner],
    }),
  };
}

/** The first day of a period such as "[2016/05/20,2036/05/20]". */
const firstDay = (time: string | null) => (time ?? '').replace(/[[\]]/g, '').split(',')[0] ?? '';

function agentOf({ contactInfo }: ApplymentRecord) {
  if (!contactInfo) return undefined;
  const letter = {
    letterMediaId: contactInfo.businessAuthorizationLetter,
    letterUrl: contactInfo.businessAuthorizationLetterUrl,
    letterLocalUrl: contactInfo.businessAuthorizationLetterUrlDesc,
  };
  const contact = {
    email: contactInfo.contactEmail,
    phone: contactInfo.mobilePhone,
    wxAccount: contactInfo.wechatNumber,
  };
  // The legal person was the contact: there is no agent to take over.
  const user =
    contactInfo.contactType === ContactType.LEGAL_PERSON
      ? {}
      : {
          agentStarttime: contactInfo.contactIdDocPeriodBegin,
          agentEndtime: contactInfo.contactIdDocPeriodEnd,
          agentName: contactInfo.contactName,
          agentIDCard: contactInfo.contactIdCardNumber,
          agentFrontMediaId: contactInfo.contactCopy,
          agentFront: contactInfo.contactUrl,
          agentFrontLocal: contactInfo.contactUrlDesc,
          agentObverseMediaId: contactInfo.contactNational,
          agentObverse: contactInfo.contactNationalUrl,
          agentObverseLocal: contactInfo.contactNationalUrlDesc,
        };
  return { letter, contact, user: { ...user, agentVelidity: contactInfo.contactIdDocPeriodType } };
}

function otherOwnerOf({ uboInfoList }: ApplymentRecord) {
  const [owner] = uboInfoList ?? [];
  return (
    owner && {
      beneficiaryFrontMediaId: owner.uboIdDocCopy,
      beneficiaryFront: owner.uboIdDocUrl,
      beneficiaryFrontLocal: owner.uboIdDocUrlDesc,
      beneficiaryObverseMediaId: owner.uboIdDocCopyBack,
      beneficiaryObverse: owner.uboIdDocBackUrl,
      beneficiaryObverseLocal: owner.uboIdDocBackUrlDesc,
      beneficiaryUsername: owner.uboIdDocName,
      beneficiaryIdCard: owner.uboIdDocNumber,
      beneficiaryStarttime: owner.uboIdDocPeriodBegin,
      beneficiaryEndtime: owner.uboIdDocPeriodEnd,
      beneficiaryVelidity: owner.uboIdDocPeriodType,
      beneficiaryAddress: owner.uboIdDocAddress,
    }
  );
}

type Known<Part> = { [Name in keyof Part]?: Part[Name] | null };

/** Lays what an application says over an empty part of the form; what it leaves open stays empty. */
const filled = <Part extends object>(empty: Part, ...known: Known<Part>[]): Part => {
  const entries = known.flatMap((part) => Object.entries(part).filter(([, value]) => value != null));
  return { ...empty, ...Object.fromEntries(entries) };
};

/** The form as an earlier application would have filled it; nothing when that lacks a part which this kind needs. */
export function formOf(
  record: Partial<ApplymentRecord>,
  verifyType: VerifyTypeCellType,
  city: string[],
): ApplyForm | undefined {
  const { idCardInfo: card, accountInfo: account, businessLicenseInfo: licence } = record;
  if (!card || !account) return undefined;
  const user: Known<ApplyForm['userInfoData']> = {
    frontMediaId: card.idCardCopy,
    front: card.idCardUrl,
    frontLocalUrl: card.idCardUrlDesc,
    obverseMediaId: card.idCardNational,
    obverse: card.idCardNationalUrl,
    obverseLocalUrl: card.idCardNationalUrlDesc,
    username: card.idCardName,
    idCard: card.idCardNumber,
    starttime: card.idCardValidTimeBegin,
    endtime: card.idCardValidTime,
    velidity: card.idCardValidTimeType,
    bank: account.accountBank,
    accountName: account.accountName,
    account: account.accountNumber,
    bankAddressCode: account.bankAddressCode,
    city,
  };
  const contact = {
    phone: card.mobilePhone,
    email: card.idCardEmail,
    wxAccount: card.wechatNumber,
    smsPhone: record.smsPhone,
  };
  const { circleIntroduction, mediaAccount } = record;
  const communityIntro = filled(emptyForm.communityIntro, { circleIntroduction, mediaAccount });
  if (verifyType === PERSONAL)
    return {
      userInfoData: filled(emptyForm.userInfoData, user),
      enterpriseData: emptyForm.enterpriseData,
      contactData: filled(emptyForm.contactData, contact),
      communityIntro,
    };

  const agent = verifyType === AGENT ? agentOf(record as ApplymentRecord) : undefined;
  const otherOwner = record.owner ? {} : otherOwnerOf(record as ApplymentRecord);
  if (!licence || !otherOwner || (verifyType === AGENT && !agent)) return undefined;
  return {
    userInfoData: filled(emptyForm.userInfoData, user, otherOwner, agent?.user ?? {}, {
      username: licence.legalPerson,
      idCardAddress: card.idCardAddress,
      beneficiaryType: record.owner ? LEGAL : AGENT,
    }),
    enterpriseData: filled(emptyForm.enterpriseData, agent?.letter ?? {}, {
      enterpriseType: Number(record.organizationType) === OrganizationType.ENTERPRISE ? ENTERPRISE : '',
      businessLicenseMediaId: licence.businessLicenseCopy,
      businessLicense: licence.businessLicensePrivateUrl,
      businessLicenseLocal: licence.businessLicenseCopyUrlDesc,
      enterpriseCode: licence.businessLicenseNumber,
      enterpriseName: licence.merchantName,
      date: firstDay(licence.businessTime),
    }),
    contactData: filled(emptyForm.contactData, contact, agent?.contact ?? {}),
    communityIntro,
  };
}

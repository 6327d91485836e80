import { IDCardValidity } from '@/shared/api/types';

/** Who applies: one person, an enterprise's legal person, or an agent in that person's place. */
export enum VerifyTypeCellType {
  PERSONAL = 0,
  LEGAL = 1,
  AGENT = 2,
}

// Dates are texts "YYYY/MM/DD". Each picture has three fields: where it is stored, from where this phone shows it, and
// the number under which the payment platform knows it.

const person = {
  username: '',
  idCard: '',
  idCardAddress: '',
  velidity: IDCardValidity.SHORT as number,
  starttime: '',
  endtime: '',
  front: '',
  frontLocalUrl: '',
  frontMediaId: '',
  obverse: '',
  obverseLocalUrl: '',
  obverseMediaId: '',
};

const bankAccount = {
  accountName: '',
  account: '',
  bank: '',
  /** Province and city. */
  city: [] as string[],
  bankAddressCode: '',
};

const agent = {
  agentName: '',
  agentIDCard: '',
  agentVelidity: IDCardValidity.SHORT as number,
  agentStarttime: '',
  agentEndtime: '',
  agentFront: '',
  agentFrontLocal: '',
  agentFrontMediaId: '',
  agentObverse: '',
  agentObverseLocal: '',
  agentObverseMediaId: '',
};

/** Who owns the enterprise, where that isn't the legal person. */
const beneficiary = {
  /** `LEGAL`: the legal person is the owner; `AGENT`: somebody else is. */
  beneficiaryType: VerifyTypeCellType.LEGAL,
  beneficiaryUsername: '',
  beneficiaryIdCard: '',
  beneficiaryVelidity: IDCardValidity.SHORT as number,
  beneficiaryStarttime: '',
  beneficiaryEndtime: '',
  beneficiaryAddress: '',
  beneficiaryFront: '',
  beneficiaryFrontLocal: '',
  beneficiaryFrontMediaId: '',
  beneficiaryObverse: '',
  beneficiaryObverseLocal: '',
  beneficiaryObverseMediaId: '',
};

/** What the application page holds while somebody fills it in. It is never stored. */
export const emptyForm = {
  userInfoData: { ...person, ...bankAccount, ...agent, ...beneficiary },
  enterpriseData: {
    /** "企业", or nothing while it isn't chosen. */
    enterpriseType: '',
    businessLicense: '',
    businessLicenseLocal: '',
    businessLicenseMediaId: '',
    enterpriseCode: '',
    enterpriseName: '',
    date: '',
    letterUrl: '',
    letterMediaId: '',
    letterLocalUrl: '',
  },
  contactData: {
    phone: '',
    /** A code was confirmed since the number was last changed. */
    smsFlag: false,
    /** For which number a code was last confirmed. */
    smsPhone: '',
    email: '',
    wxAccount: '',
  },
  communityIntro: { circleIntroduction: '', mediaAccount: '' },
};

export type ApplyForm = typeof emptyForm;
export type ContactData = ApplyForm['contactData'];

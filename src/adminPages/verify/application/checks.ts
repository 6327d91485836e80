/*
 * Decides what is missing or wrong in an application, working on the record made from the form
 * rather than on the form. The table of checks names for each row the kinds of applicant it
 * concerns, the test on the record and the place where the fault is shown. faultsOf runs the rows
 * for one kind and keeps their order, so moving a row can change which fault comes first. It
 * doesn't stop at the first fault, so each test has to bear a record in which earlier ones failed.
 */
import { type ApplymentRecord, IDCardValidity, OrganizationType } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { type ApplyForm, VerifyTypeCellType } from './form';

const { PERSONAL, LEGAL, AGENT } = VerifyTypeCellType;

/** A place of the form that can be wrong: a field, or what stands for the photos of a card. */
export type FormPlace =
  | keyof ApplyForm['userInfoData']
  | keyof ApplyForm['enterpriseData']
  | keyof ApplyForm['contactData']
  | keyof ApplyForm['communityIntro']
  | 'storeName';

type Kinds = readonly VerifyTypeCellType[];
const all: Kinds = [PERSONAL, LEGAL, AGENT];
const personal: Kinds = [PERSONAL];
const enterprise: Kinds = [LEGAL, AGENT];
/**
 * An agent's application meets the enterprise rows as well as these.
 */
const byAgent: Kinds = [AGENT];

interface Check {
  kinds: Kinds;
  /**
   * A function where the fault belongs to different fields depending on the record, as with the
   * owner's details.
   */
  place: FormPlace | ((record: ApplymentRecord) => FormPlace);
  /**
   * Must not count on what other rows ask for: businessLicenseInfo, contactInfo and the owner can
   * be absent, hence the optional chaining.
   */
  isWrong: (record: ApplymentRecord) => boolean;
  text: string;
  /** What the form says at the place, where the text that the button answers with tells too little. */
  hint?: string;
}

/**
 * The last label needs two to six letters or digits, so a domain ending in '.c' is refused and one
 * in '.com' passes.
 */
const EMAIL = /^[A-Za-z0-9_.-]+@[A-Za-z0-9-]+(?:\.[A-Za-z0-9-]+)*\.[A-Za-z0-9]{2,6}$/;
const WECHAT = /^[A-Za-z0-9_-]{6,}$/;
/** The platform's own names. */
const takenNames = ['芬洛', '岚石'];
/**
 * Room for 20 Chinese characters at three bytes each, or 60 letters at one.
 */
const MOST_NAME_BYTES = 60;

type Text = string | null | undefined;
const isBlank = (text: Text) => !text?.trim();
/**
 * Outer spaces are forgiven, but a small 'x' at the end isn't; the input row makes it large
 * beforehand.
 */
const isNoIdCard = (number: Text) => !validate.idCard(number?.trim() ?? '');
/** Dates are compared by day; one that is missing is a matter of its own. */
const isBefore = (one: Text, other: Text) => !!one && !!other && one < other;
/**
 * False for a card without an end and for a type that isn't given, so no end is asked for in
 * either case.
 */
const isDated = (type: number | undefined) => type === IDCardValidity.SHORT;

/**
 * Only the first owner is looked at. With no list or an empty one this is undefined, and the rows
 * for photos, name, number and address then report a fault.
 */
const ownerOf = ({ uboInfoList }: ApplymentRecord) => uboInfoList?.[0];
/** The legal person's own fields stand for the owner's, if that is one and the same. */
const atOwner = (legal: FormPlace, other: FormPlace) => (record: ApplymentRecord) =>
  record.owner ? legal : other;

/** What a complete application has to fulfil, in the order in which it is asked for. */
const checks: readonly Check[] = [
  {
    kinds: all,
    place: 'circleIntroduction',
    isWrong: (record) => !record.circleIntroduction,
    text: '请填写圈子介绍',
  },
  {
    kinds: all,
    place: 'mediaAccount',
    isWrong: (record) => !record.mediaAccount,
    text: '请填写认证媒体账号',
  },

  {
    kinds: personal,
    place: 'front',
    // Both sides are needed but share one place, so a card lacking either is reported once.
    isWrong: ({ idCardInfo }) => !idCardInfo.idCardCopy || !idCardInfo.idCardNational,
    text: '请上传身份证',
  },
  {
    kinds: personal,
    place: 'username',
    isWrong: ({ idCardInfo }) => isBlank(idCardInfo.idCardName),
    text: '请输入正确的姓名',
  },
  {
    kinds: personal,
    place: 'idCard',
    isWrong: ({ idCardInfo }) => isNoIdCard(idCardInfo.idCardNumber),
    text: '请输入正确的身份证号',
  },
  {
    kinds: personal,
    place: 'starttime',
    isWrong: ({ idCardInfo }) => !idCardInfo.idCardValidTimeBegin,
    text: '请选择身份证有效期的开始时间',
  },
  {
    kinds: personal,
    place: 'endtime',
    isWrong: ({ idCardInfo }) => isDated(idCardInfo.idCardValidTimeType) && !idCardInfo.idCardValidTime,
    text: '请选择身份证有效期的截止时间',
  },
  {
    kinds: personal,
    place: 'endtime',
    // Year-first texts with padded months and days compare like dates: '2019/05/20' lies before
    // '2020/01/01'. An end equal to the begin passes, and a missing one is left to the row above.
    isWrong: ({ idCardInfo }) =>
      isDated(idCardInfo.idCardValidTimeType) &&
      isBefore(idCardInfo.idCardValidTime, idCardInfo.idCardValidTimeBegin),
    text: '身份证有效期开始时间不能大于截止时间',
  },

  {
    kinds: enterprise,
    place: 'enterpriseType',
    isWrong: ({ organizationType }) => organizationType === OrganizationType.NOT_CHOSEN,
    text: '请选择企业类型',
  },
  {
    kinds: enterprise,
    place: 'businessLicense',
    isWrong: ({ businessLicenseInfo }) => !businessLicenseInfo?.businessLicenseCopy,
    text: '请上传营业执照扫描件',
  },
  {
    kinds: enterprise,
    place: 'enterpriseCode',
    isWrong: ({ businessLicenseInfo }) =>
      !validate.businessLicenseNumber(businessLicenseInfo?.businessLicenseNumber ?? ''),
    text: '社会信用代码为15位数字或18位数字/大写字母',
  },
  {
    kinds: enterprise,
    place: 'enterpriseName',
    isWrong: ({ businessLicenseInfo }) =>
      !validate.merchantName(businessLicenseInfo?.merchantName.trim() ?? ''),
    text: '请填写企业名称',
  },
  {
    kinds: enterprise,
    place: 'date',
    isWrong: ({ businessLicenseInfo }) => !businessLicenseInfo?.businessTime,
    text: '请选择成立日期',
  },
  {
    kinds: enterprise,
    place: 'front',
    isWrong: ({ idCardInfo }) => !idCardInfo.idCardCopy || !idCardInfo.idCardNational,
    text: '请上传法人身份证',
  },
  {
    kinds: enterprise,
    place: 'username',
    isWrong: ({ idCardInfo }) => isBlank(idCardInfo.idCardName),
    text: '请输入正确的法人姓名',
  },
  {
    kinds: enterprise,
    place: 'idCard',
    isWrong: ({ idCardInfo }) => isNoIdCard(idCardInfo.idCardNumber),
    text: '请输入正确的法人身份证号',
  },
  {
    kinds: enterprise,
    place: 'starttime',
    isWrong: ({ idCardInfo }) => !idCardInfo.idCardValidTimeBegin,
    text: '请选择身份证有效期的开始时间',
  },
  {
    kinds: enterprise,
    place: 'endtime',
    isWrong: ({ idCardInfo }) => isDated(idCardInfo.idCardValidTimeType) && !idCardInfo.idCardValidTime,
    text: '请选择身份证有效期的截止时间',
  },
  {
    kinds: enterprise,
    place: 'idCardAddress',
    isWrong: ({ idCardInfo }) => isBlank(idCardInfo.idCardAddress),
    text: '请填写法人居住地',
  },
  {
    kinds: enterprise,
    place: 'accountName',
    // Compared without outer spaces. With no licence the right side is undefined and equals no
    // text; two empty names do match, and the row for a blank account name further down reports
    // that.
    isWrong: ({ accountInfo, businessLicenseInfo }) =>
      accountInfo.accountName.trim() !== businessLicenseInfo?.merchantName.trim(),
    text: '开户名与申请主体不一致',
  },

  {
    kinds: byAgent,
    place: 'letterUrl',
    isWrong: ({ contactInfo }) => !contactInfo?.businessAuthorizationLetter,
    text: '请上传代理人授权函',
  },
  {
    kinds: byAgent,
    place: 'agentName',
    isWrong: ({ contactInfo }) => isBlank(contactInfo?.contactName),
    text: '请输入正确的代理人姓名',
  },
  {
    kinds: byAgent,
    place: 'agentIDCard',
    isWrong: ({ contactInfo }) => isNoIdCard(contactInfo?.contactIdCardNumber),
    text: '请输入正确的代理人身份证号',
  },
  {
    kinds: byAgent,
    place: 'agentStarttime',
    isWrong: ({ contactInfo }) => !contactInfo?.contactIdDocPeriodBegin,
    text: '请选择代理人身份证有效期的开始时间',
  },
  {
    kinds: byAgent,
    place: 'agentEndtime',
    isWrong: ({ contactInfo }) =>
      isDated(contactInfo?.contactIdDocPeriodType) && !contactInfo?.contactIdDocPeriodEnd,
    text: '请选择代理人身份证有效期的截止时间',
  },
  {
    kinds: byAgent,
    place: 'agentEndtime',
    isWrong: ({ contactInfo }) =>
      isDated(contactInfo?.contactIdDocPeriodType) &&
      isBefore(contactInfo?.contactIdDocPeriodEnd, contactInfo?.contactIdDocPeriodBegin),
    text: '请正确选择代理人身份证有效期',
  },
  {
    kinds: byAgent,
    place: 'agentFront',
    isWrong: ({ contactInfo }) => !contactInfo?.contactCopy || !contactInfo.contactNational,
    text: '请上传代理人身份证',
  },

  {
    kinds: enterprise,
    place: atOwner('front', 'beneficiaryFront'),
    // If the legal person is the owner, the owner's entry carries that person's details, and
    // atOwner sends the fault to the legal person's fields.
    isWrong: (record) => !ownerOf(record)?.uboIdDocCopy || !ownerOf(record)?.uboIdDocCopyBack,
    text: '请上传受益人身份证',
  },
  {
    kinds: enterprise,
    place: atOwner('username', 'beneficiaryUsername'),
    isWrong: (record) => isBlank(ownerOf(record)?.uboIdDocName),
    text: '请输入正确的受益人姓名',
  },
  {
    kinds: enterprise,
    place: atOwner('idCard', 'beneficiaryIdCard'),
    isWrong: (record) => isNoIdCard(ownerOf(record)?.uboIdDocNumber),
    text: '请输入正确的受益人身份证号',
  },
  {
    kinds: enterprise,
    place: atOwner('endtime', 'beneficiaryEndtime'),
    // This also finds a legal person's reversed period when that person is the owner: an end of
    // '2019/05/20' after a later begin is reported at endtime, otherwise at beneficiaryEndtime.
    isWrong: (record) =>
      isDated(ownerOf(record)?.uboIdDocPeriodType) &&
      isBefore(ownerOf(record)?.uboIdDocPeriodEnd, ownerOf(record)?.uboIdDocPeriodBegin),
    text: '请正确选择身份证有效期',
  },
  {
    kinds: enterprise,
    place: atOwner('idCardAddress', 'beneficiaryAddress'),
    isWrong: (record) => isBlank(ownerOf(record)?.uboIdDocAddress),
    text: '请填写受益人居住地',
  },

  {
    kinds: all,
    place: 'accountName',
    isWrong: ({ accountInfo }) => isBlank(accountInfo.accountName),
    text: '请输入账户名',
  },
  {
    kinds: all,
    place: 'account',
    isWrong: ({ accountInfo }) => isBlank(accountInfo.accountNumber),
    text: '请输入正确的银行卡号',
  },
  { kinds: all, place: 'bank', isWrong: ({ accountInfo }) => !accountInfo.accountBank, text: '请选择银行' },
  {
    kinds: all,
    place: 'city',
    // Tests the code, not the names on show; the form receives both in one change.
    isWrong: ({ accountInfo }) => !accountInfo.bankAddressCode,
    text: '请选择开户行省市',
  },
  {
    kinds: all,
    place: 'storeName',
    isWrong: ({ salesSceneInfo }) => isBlank(salesSceneInfo.storeName),
    text: '店铺名称不可为空',
  },
  {
    kinds: all,
    place: 'storeName',
    // Found anywhere in the name: '岚石读书' is refused because it contains '岚石'.
    isWrong: ({ salesSceneInfo }) => takenNames.some((name) => salesSceneInfo.storeName?.includes(name)),
    text: '该名称已被使用',
  },
  {
    kinds: all,
    place: 'storeName',
    isWrong: ({ salesSceneInfo }) => validate.getByteLen(salesSceneInfo.storeName) > MOST_NAME_BYTES,
    text: '店面名称需在20个汉字/60个英文以内',
  },
  {
    kinds: all,
    place: 'phone',
    // Phone, e-mail and WeChat id of the contact form are read from idCardInfo for each kind of
    // applicant.
    isWrong: ({ idCardInfo }) => !validate.mobile(idCardInfo.mobilePhone),
    text: '请输入正确的手机号',
  },
  {
    kinds: all,
    place: 'smsFlag',
    // The confirmed number has to be the one now entered. The first half is needed because two
    // empty numbers would be equal.
    isWrong: ({ smsPhone, idCardInfo }) => !smsPhone || smsPhone !== idCardInfo.mobilePhone,
    text: '请验证手机号码',
  },
  {
    kinds: all,
    place: 'email',
    isWrong: ({ idCardInfo }) => !EMAIL.test(idCardInfo.idCardEmail),
    text: '请输入正确的邮箱号',
  },
  {
    kinds: all,
    place: 'wxAccount',
    // Optional, so blank passes; 'su123' has five characters and fails, as six are the least.
    isWrong: ({ idCardInfo: { wechatNumber } }) =>
      !isBlank(wechatNumber) && !WECHAT.test(wechatNumber) && !validate.mobile(wechatNumber),
    text: '请输入正确的微信号',
  },
  {
    kinds: all,
    place: 'smsFlag',
    // Last in the table, so it comes first only when nothing else is wrong. It catches a number
    // that was changed and typed back: both numbers agree again, but the flag is off.
    isWrong: ({ smsFlag }) => !smsFlag,
    text: '请稍后，正在验证验证码的正确性',
    hint: '请获取并填写验证码',
  },
];

/**
 * The hint is shown at the place itself and equals the text for rows without one of their own.
 */
export interface Fault {
  place: FormPlace;
  text: string;
  hint: string;
}

/** All that is missing or wrong, in the order in which it is asked for. */
export const faultsOf = (record: ApplymentRecord, verifyType: VerifyTypeCellType): Fault[] =>
  checks
    .filter(({ kinds, isWrong }) => kinds.includes(verifyType) && isWrong(record))
    .map(({ place, text, hint = text }) => ({
      place: typeof place === 'function' ? place(record) : place,
      text,
      hint,
    }));

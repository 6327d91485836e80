import { isDeepStrictEqual } from 'node:util';
import {
  type ApplymentRecord,
  type BillingDetailInfo,
  type ContactInfo,
  ContactType,
  ErrorCode,
  IDCardValidity,
  MembershipStatus,
  OrderPayStatus,
  OrganizationType,
} from '../../src/shared/api/types';
import { validate } from '../../src/shared/validate';
import type { Caller, Handlers } from '../base/caller';
import { absolutePrivate, mayName, withoutPass } from '../base/privateUrls';
import { Refusal, refuseIf } from '../base/refusal';
import { groupOf, paged, roleOf, tables } from '../base/store';
import type { Activity } from '../base/tables';
import { instantText } from '../base/times';
import { absolute } from '../base/urls';
import { bankLogo, bankNames, regionCodeOf, regionOf } from '../rules/banks';
import { amountNameOf, billOf, earningsOf, sumOf } from '../rules/bills';
import {
  apply,
  applymentOf,
  changeCard,
  settlementInfo,
  settlementOf,
  standingOf,
  statusOf,
  whyFixed,
} from '../rules/merchants';
import { yuan } from '../rules/money';
import { activityForStaff, communityFor } from '../rules/rights';
import { activityRow, userRow } from '../rules/rows';

const isMissing = (text: string | null | undefined) => !text?.trim();

/** What the payment platform can't even begin to review; the app's form says more, and says it earlier. */
function refuseIncomplete({ idCardInfo, accountInfo, ...record }: ApplymentRecord) {
  const isEnterprise = Number(record.organizationType) === OrganizationType.ENTERPRISE;
  const needed = [
    record.circleIntroduction,
    idCardInfo.idCardCopy,
    idCardInfo.idCardNational,
    idCardInfo.idCardName,
    accountInfo.accountName,
    accountInfo.accountNumber,
    accountInfo.accountBank,
    ...(isEnterprise ? [record.businessLicenseInfo?.businessLicenseCopy] : []),
    ...(record.contactInfo ? [record.contactInfo.businessAuthorizationLetter] : []),
  ];
  const isKnown = isEnterprise || Number(record.organizationType) === OrganizationType.PERSON;
  refuseIf(!isKnown || needed.some(isMissing), '申请资料不完整，请检查后重试');
  refuseIf(!validate.idCard(idCardInfo.idCardNumber.trim()), '请输入正确的身份证号');
}

/** A part of an application with its pictures' addresses, as they are stored and to show them. */
function withPictures<Part extends object, Url extends keyof Part & string>(part: Part, ...urls: Url[]) {
  const addresses = urls.flatMap((name) => {
    const address = absolutePrivate(String(part[name]));
    return [
      [name, address],
      [`${name}Desc`, address],
    ];
  });
  return { ...part, ...Object.fromEntries(addresses) } as Part;
}

const storedPictures = <Value>(value: Value, userId: number): Value => {
  if (typeof value === 'string') {
    const path = withoutPass(value);
    refuseIf(!mayName(userId, path), '图片已失效，请重新上传');
    return path as Value;
  }
  if (Array.isArray(value)) return value.map((entry) => storedPictures(entry, userId)) as Value;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, entry]) => [name, storedPictures(entry, userId)]),
  ) as Value;
};

/** The legal person as the contact: an agent who applies next finds at least how to reach the enterprise. */
const legalContact = ({ idCardInfo }: ApplymentRecord): ContactInfo => ({
  contactType: ContactType.LEGAL_PERSON,
  contactIdDocPeriodBegin: '',
  contactIdDocPeriodEnd: '',
  contactIdDocPeriodType: IDCardValidity.SHORT,
  contactCopy: '',
  contactUrl: '',
  contactNational: '',
  contactNationalUrl: '',
  contactName: '',
  contactIdCardNumber: '',
  businessAuthorizationLetter: '',
  businessAuthorizationLetterUrl: '',
  contactEmail: idCardInfo.idCardEmail,
  contactIdDocCopy: null,
  contactIdDocCopyBack: null,
  contactIdDocType: null,
  mobilePhone: idCardInfo.mobilePhone,
  wechatNumber: idCardInfo.wechatNumber,
});

/** What a community sent last for a kind of organisation; nothing when it never did. */
function lastRecord(
  caller: Caller,
  communityId: number | null | undefined,
  organizationType: number | string | null | undefined,
): ApplymentRecord | undefined {
  const community = communityFor(caller, communityId, 'owner');
  const isMeant = ({ record }: { record: ApplymentRecord }) =>
    Number(record.organizationType) === Number(organizationType);
  const record = tables.applyments.where({ communityId: community.communityId }).findLast(isMeant)?.record;
  if (!record) return undefined;
  const { businessLicenseInfo: licence, uboInfoList } = record;
  const isEnterprise = Number(record.organizationType) === OrganizationType.ENTERPRISE;
  const contact = record.contactInfo ?? (isEnterprise ? legalContact(record) : null);
  const licenceUrl = absolutePrivate(licence?.businessLicensePrivateUrl ?? '');
  return {
    ...record,
    idCardInfo: withPictures(record.idCardInfo, 'idCardUrl', 'idCardNationalUrl'),
    contactInfo:
      contact && withPictures(contact, 'contactUrl', 'contactNationalUrl', 'businessAuthorizationLetterUrl'),
    businessLicenseInfo: licence && {
      ...licence,
      businessLicensePrivateUrl: licenceUrl,
      businessLicenseCopyUrlDesc: licenceUrl,
    },
    uboInfoList: uboInfoList?.map((owner) => withPictures(owner, 'uboIdDocUrl', 'uboIdDocBackUrl')),
  };
}

const applyForManualVerifying: Handlers<'applyments'>['applyments'] = (caller, record) => {
  const community = communityFor(caller, record.communityId, 'owner');
  refuseIncomplete(record);
  const { communityName } = community;
  apply(caller.user, community, {
    ...storedPictures(record, caller.user.userId),
    merchantShortname: communityName,
    salesSceneInfo: { ...record.salesSceneInfo, storeName: communityName },
  });
};

/** The bank card of the merchant that a call names. */
function settlementFor(caller: Caller, owner: { communityId: number; subMchid: string } | undefined) {
  const community = communityFor(caller, owner?.communityId, 'staff');
  refuseIf(!community.subMchid || community.subMchid !== owner?.subMchid, '圈子还没有通过官V认证');
  return { community, settlement: settlementOf(community) };
}

const latestFirst = (a: Activity, b: Activity) =>
  b.activityMeetTime - a.activityMeetTime || b.activityId - a.activityId;

/** An activity's sessions; those that were called off come last. */
const sessionsOf = (groupId: number) =>
  tables.activities
    .where({ groupId })
    .sort((a, b) => Number(a.isDissolved) - Number(b.isDissolved) || a.activityMeetTime - b.activityMeetTime);

function billDetail(activity: Activity, viewerId: number): BillingDetailInfo {
  const row = activityRow(activity, viewerId);
  const group = groupOf(activity);
  const { userNick, userAvatarUrl } = userRow(tables.users.get({ userId: group.publisherId }), viewerId);
  const { entries, charge } = billOf(activity);
  return {
    activityId: row.activityId,
    activityName: row.activityName,
    activityCategory: row.activityCategory,
    activityPosterUrl: row.activityPosterUrl,
    activityTimeStr: row.activityTimeStr,
    activityMeetTime: instantText(activity.activityMeetTime),
    activityFinishTime: instantText(activity.activityFinishTime),
    activityMeetCity: activity.city,
    activityMeetLocation: row.activityMeetLocation,
    activityStatusId: row.activityStatus,
    isMultiple: row.isMultiple,
    communityId: group.communityId,
    groupId: group.groupId,
    orderId: '',
    orderStatus: 0,
    userNick,
    userAvatarUrl,
    totalFee: yuan(sumOf(entries.settled)),
    activityFlow: yuan(sumOf(entries.flow)),
    toSettle: yuan(sumOf(entries.toSettle)),
    refund: yuan(sumOf(entries.refund)),
    refundApplying: yuan(sumOf(entries.refundApplying)),
    serviceCharge: yuan(charge),
    total: yuan(earningsOf(sessionsOf(group.groupId)).settled),
  };
}

/** A community becomes a merchant: its application, bank card and bills. */
export const merchant: Handlers<
  | 'canApply'
  | 'clientQueryApplymentStatus'
  | 'readApplymentStatus'
  | 'queryRecentApplymentRecord'
  | 'asyncCacheApplyInfoEcho'
  | 'applyForManualVerifying'
  | 'applyments'
  | 'verifyIDCard'
  | 'getAllBankItem'
  | 'queryBankAddressCode'
  | 'getQrCode'
  | 'querySettlementBySubMchid'
  | 'checkAbleModifySettlement'
  | 'modifySettlement'
  | 'queryActivityBill'
  | 'queryActivityBillDetail'
  | 'queryAmountTab'
> = {
  canApply: (caller, { communityId }) =>
    standingOf(caller.user, communityFor(caller, communityId, 'checker')),
  clientQueryApplymentStatus(caller, { communityId }) {
    const community = communityFor(caller, communityId, 'staff');
    const applyment = applymentOf(community.communityId);
    if (!applyment) throw new Refusal('圈子还没有申请官V认证', ErrorCode.NO_APPLYMENT);
    return statusOf(applyment, caller.user);
  },
  readApplymentStatus(caller, { rowId }) {
    const applyment = tables.applyments.find({ rowId: rowId ?? 0 });
    communityFor(caller, applyment?.communityId, 'owner');
    if (applyment) tables.applyments.change(applyment, { isRead: true });
  },
  queryRecentApplymentRecord: (caller, { communityId, organizationType }) =>
    lastRecord(caller, communityId, organizationType) as ApplymentRecord,
  asyncCacheApplyInfoEcho: (caller, { communityId, organizationType }) =>
    // A form that has nothing to begin with asks all the same.
    (communityId ? lastRecord(caller, communityId, organizationType) : undefined) as ApplymentRecord,
  applyForManualVerifying,
  applyments: applyForManualVerifying,
  verifyIDCard: ({ user }) => userRow(user, user.userId).verified,

  getAllBankItem: () => bankNames.map((name) => ({ name, icon: absolute(bankLogo(name)) })),
  queryBankAddressCode(_, { name, type }) {
    const found = type === 1 ? regionOf(name ?? '') : regionCodeOf(name ?? '');
    if (!found) throw new Refusal('没有找到该地区');
    return found;
  },
  getQrCode(caller, { page, communityId }) {
    communityFor(caller, communityId, 'checker');
    const code = encodeURIComponent(`${page}?communityId=${communityId}`);
    return { qrCodeUrl: absolute(`/picture/qr/${code}.png`) };
  },

  querySettlementBySubMchid: (caller, [owner]) => settlementInfo(settlementFor(caller, owner).settlement),
  checkAbleModifySettlement(caller, owner) {
    const { community, settlement } = settlementFor(caller, owner);
    if (roleOf(caller.user.userId, community.communityId) !== MembershipStatus.OWNER)
      return '只有圈子主可以修改收款银行卡';
    return whyFixed(settlement, community) || 'OK';
  },
  modifySettlement(caller, { accountBank, accountNumber, bankAddress, ...owner }) {
    communityFor(caller, owner.communityId, 'owner');
    const { community, settlement } = settlementFor(caller, owner);
    const wanted = { accountBank, accountNumber, bankAddress };
    // Sent again because its answer was lost, it is under way already.
    if (isDeepStrictEqual(settlement.wanted, wanted)) return;
    const reason = whyFixed(settlement, community);
    refuseIf(reason, reason);
    refuseIf(!validate.bankNumber(accountNumber), '请填写银行卡号');
    refuseIf(!bankNames.includes(accountBank), '请选择银行');
    refuseIf(isMissing(bankAddress), '请选择开户行所属省市');
    changeCard(settlement, wanted);
  },

  queryActivityBill(caller, { communityId, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const activities = tables.activityGroups
      .where({ communityId: community.communityId })
      .map(({ groupId }) => sessionsOf(groupId)[0])
      .filter((activity) => !!activity)
      .sort(latestFirst);
    return paged(activities, page).map((activity) => {
      const { activityId, activityName, activityCategory, isMultiple, activityTimeStr } = activityRow(
        activity,
        caller.user.userId,
      );
      const { settled, toSettle } = earningsOf(sessionsOf(activity.groupId));
      // An activity that has sold tickets has earned something, long before it is settled.
      const totalFee = yuan(settled + toSettle);
      return { activityId, activityName, activityCategory, isMultiple, activityTimeStr, totalFee };
    });
  },
  queryActivityBillDetail: (caller, { activityId }) =>
    billDetail(activityForStaff(caller, activityId, 'staff'), caller.user.userId),
  queryAmountTab(caller, { activityId, type, ...page }) {
    const name = amountNameOf(type ?? 0);
    const { entries } = billOf(activityForStaff(caller, activityId, 'staff'));
    const isOut = name === 'refund' || name === 'refundApplying';
    return paged(entries[name], page).map(({ rowId, userId, at, cents }) => {
      const { userAvatarUrl, userNick, userSex, verified } = userRow(
        tables.users.get({ userId }),
        caller.user.userId,
      );
      return {
        rowId,
        userAvatarUrl,
        userNick,
        userSex,
        userSecurityLevel: verified ? 1 : 0,
        orderTimeStr: instantText(at),
        orderPayStatus: isOut ? OrderPayStatus.PAID_BACK : OrderPayStatus.PAID,
        amount: yuan(cents),
      };
    });
  },
};

import {
  type ApplymentRecord,
  ApplymentState,
  BankAccountType,
  IDCardValidity,
  MembershipStatus,
  OrganizationType,
} from '../../src/shared/api/types';
import type { SceneName } from '../art';
import type { Applyment, Community, Tables, User } from '../base/tables';
import { regionCodeOf } from '../rules/banks';
import { settlementFrom } from '../rules/merchants';
import { Club } from './names';

const FIRST_ROW_ID = 60_001;

const applications: (Pick<Applyment, 'communityId' | 'applymentState'> & {
  reasons?: string[];
  bank: string;
  intro: string;
})[] = [
  {
    communityId: Club.HIKE,
    applymentState: ApplymentState.FINISH,
    bank: '招商银行',
    intro: '每周六带大家走一条深圳周边的山路，领队提前踩线，新手友好',
  },
  {
    communityId: Club.RIDE,
    applymentState: ApplymentState.FROZEN,
    bank: '建设银行',
    intro: '沿着长江和嘉陵江骑行，周末两次，里程从二十到八十公里',
  },
  {
    communityId: Club.GAME,
    applymentState: ApplymentState.REJECTED,
    reasons: ['身份证人像面照片不清晰', '银行卡账号与账户名不一致'],
    bank: '农业银行',
    intro: '每周三、五晚上的桌游局，教学局从七点开始',
  },
  {
    communityId: Club.CLAY,
    applymentState: ApplymentState.NEED_SIGN,
    bank: '中国银行',
    intro: '小班陶艺体验，从揉泥、拉坯到上釉',
  },
];

function recordOf(community: Community, owner: User, bank: string, intro: string): ApplymentRecord {
  const { communityId, communityName, province, city } = community;
  const { userId, userNick, mobilePhone } = owner;
  const photo = (scene: SceneName) => `/picture/${scene}/${userId}_292x208.png`;
  const region = `${province}-${city}`;
  return {
    idDocType: 'IDENTIFICATION_TYPE_MAINLAND_IDCARD',
    organizationType: OrganizationType.PERSON,
    idCardInfo: {
      idCardCopy: `front${userId}`,
      idCardUrl: photo('idCard'),
      idCardNational: `back${userId}`,
      idCardNationalUrl: photo('idCardBack'),
      idCardName: userNick,
      idCardNumber: `44030519900101${1000 + userId}`,
      idCardValidTimeBegin: '2018/05/20',
      idCardValidTime: '2038/05/20',
      idCardValidTimeType: IDCardValidity.SHORT,
      idCardAddress: null,
      mobilePhone,
      idCardEmail: `club${communityId}@example.com`,
      wechatNumber: '',
    },
    accountInfo: {
      bankAccountType: BankAccountType.PERSON,
      accountBank: bank,
      accountName: userNick,
      bankAddressCode: regionCodeOf(region) ?? '',
      bankAddressName: region,
      accountNumber: `621400000000${3000 + communityId}`,
      accountCertInfo: null,
      bankBranchId: null,
      bankName: null,
    },
    merchantShortname: communityName,
    communityId,
    needAccountInfo: true,
    salesSceneInfo: { storeName: communityName, storeQrCode: '' },
    smsFlag: true,
    smsPhone: mobilePhone,
    circleIntroduction: intro,
    mediaAccount: `公众号:${communityName}`,
    contactInfo: null,
    idHolderType: null,
  };
}

/** Communities on every part of the way to their own money. */
export function seedMerchants(tables: Tables) {
  applications.forEach(({ communityId, applymentState, reasons = [], bank, intro }, i) => {
    const community = tables.communities.get({ communityId });
    const owner = tables.memberships.find({ communityId, membershipStatusId: MembershipStatus.OWNER });
    const user = tables.users.get({ userId: owner?.userId });
    const record = recordOf(community, user, bank, intro);
    tables.applyments.insert({
      rowId: FIRST_ROW_ID + i,
      communityId,
      applicantId: user.userId,
      record,
      applymentState,
      auditDetail: reasons.map((rejectReason) => ({ paramName: '', rejectReason })),
      signKey: `seed${communityId}`,
      isRead: applymentState === ApplymentState.FINISH,
    });
    if (community.subMchid) tables.settlements.insert(settlementFrom(communityId, record));
  });
}

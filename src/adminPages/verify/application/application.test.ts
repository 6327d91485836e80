import { describe, expect, it } from 'vitest';
import { momentOf } from '@/components/form/DateTimePicker/days';
import { ContactType, IDCardValidity } from '@/shared/api/types';
import { type FormPlace, faultsOf } from './checks';
import { periodFault } from './dates';
import { type ApplyForm, emptyForm, VerifyTypeCellType } from './form';
import { formOf, recordOf } from './record';

const { PERSONAL, LEGAL, AGENT } = VerifyTypeCellType;
const community = { communityId: 3, communityName: '周末读书会' };

/** Everything an agent can fill in; the other kinds use a part of it. */
const complete: ApplyForm = {
  userInfoData: {
    username: '苏晴',
    idCard: '44030519950909102X',
    idCardAddress: '广东省深圳市南山区',
    velidity: IDCardValidity.SHORT,
    starttime: '2020/05/20',
    endtime: '2040/05/20',
    front: '/front',
    frontLocalUrl: '',
    frontMediaId: 'front',
    obverse: '/back',
    obverseLocalUrl: '',
    obverseMediaId: 'back',
    accountName: '深圳晴读文化有限公司',
    account: '6214000000003003',
    bank: '招商银行',
    city: ['广东省', '深圳市'],
    bankAddressCode: '440300',
    agentName: '陈果',
    agentIDCard: '440305199308121026',
    agentVelidity: IDCardValidity.SHORT,
    agentStarttime: '2019/01/01',
    agentEndtime: '2039/01/01',
    agentFront: '/agentFront',
    agentFrontLocal: '',
    agentFrontMediaId: 'agentFront',
    agentObverse: '/agentBack',
    agentObverseLocal: '',
    agentObverseMediaId: 'agentBack',
    beneficiaryType: AGENT,
    beneficiaryUsername: '高远',
    beneficiaryIdCard: '440305198804301015',
    beneficiaryVelidity: IDCardValidity.LONG,
    beneficiaryStarttime: '2015/03/01',
    beneficiaryEndtime: '',
    beneficiaryAddress: '重庆市渝中区',
    beneficiaryFront: '/ownerFront',
    beneficiaryFrontLocal: '',
    beneficiaryFrontMediaId: 'ownerFront',
    beneficiaryObverse: '/ownerBack',
    beneficiaryObverseLocal: '',
    beneficiaryObverseMediaId: 'ownerBack',
  },
  enterpriseData: {
    enterpriseType: '企业',
    businessLicense: '/licence',
    businessLicenseLocal: '',
    businessLicenseMediaId: 'licence',
    enterpriseCode: '91440300MA5F00000X',
    enterpriseName: '深圳晴读文化有限公司',
    date: '2018/06/01',
    letterUrl: '/letter',
    letterMediaId: 'letter',
    letterLocalUrl: '',
  },
  contactData: {
    phone: '13800112233',
    smsFlag: true,
    smsPhone: '13800112233',
    email: 'su@example.com',
    wxAccount: 'suqing_book',
  },
  communityIntro: { circleIntroduction: '每月共读一本书', mediaAccount: '公众号:周末读书会' },
};

describe('the checks', () => {
  const firstFault = (form: ApplyForm, kind = AGENT, club: object = community) => {
    const [first] = faultsOf(recordOf(form, kind, club), kind);
    return first && [first.place, first.text];
  };
  const withUser = (changes: Partial<ApplyForm['userInfoData']>): ApplyForm => ({
    ...complete,
    userInfoData: { ...complete.userInfoData, ...changes },
  });
  const withContact = (changes: Partial<ApplyForm['contactData']>): ApplyForm => ({
    ...complete,
    contactData: { ...complete.contactData, ...changes },
  });

  it.each([PERSONAL, LEGAL, AGENT])('let a complete application of kind %i through', (kind) => {
    expect(faultsOf(recordOf(complete, kind, community), kind)).toEqual([]);
  });

  it.each<[string, ApplyForm, FormPlace, string]>([
    ['an untouched form', emptyForm, 'circleIntroduction', '请填写圈子介绍'],
    ['one side of a card', withUser({ obverseMediaId: '' }), 'front', '请上传法人身份证'],
    ['a small "x"', withUser({ idCard: '44030519950909102x' }), 'idCard', '请输入正确的法人身份证号'],
    ['an account of another name', withUser({ accountName: '' }), 'accountName', '开户名与申请主体不一致'],
    [
      'an agent without a number',
      withUser({ agentIDCard: ' ' }),
      'agentIDCard',
      '请输入正确的代理人身份证号',
    ],
    [
      'another owner without photos',
      withUser({ beneficiaryFrontMediaId: '' }),
      'beneficiaryFront',
      '请上传受益人身份证',
    ],
    [
      'the legal person as owner, with a period the wrong way round',
      withUser({ beneficiaryType: LEGAL, endtime: '2019/05/20' }),
      'endtime',
      '请正确选择身份证有效期',
    ],
    ['a number changed after its code', withContact({ phone: '13800112234' }), 'smsFlag', '请验证手机号码'],
    [
      'a number typed back after a change',
      withContact({ smsFlag: false }),
      'smsFlag',
      '请稍后，正在验证验证码的正确性',
    ],
    ['a short WeChat id', withContact({ wxAccount: 'su123' }), 'wxAccount', '请输入正确的微信号'],
  ])('stop at %s, and say where', (_name, form, place, text) => {
    expect(firstFault(form)).toEqual([place, text]);
  });

  it.each([
    ['岚石读书', '该名称已被使用'],
    ['读'.repeat(21), '店面名称需在20个汉字/60个英文以内'],
    ['读'.repeat(20), undefined],
  ])('judge the name %s', (communityName, text) => {
    expect(firstFault(complete, PERSONAL, { communityName })?.[1]).toBe(text);
  });

  it('ask for no end of a card without one, and send none', () => {
    const form = withUser({ velidity: IDCardValidity.LONG, endtime: '2030/05/20' });
    expect(recordOf(form, PERSONAL, community).idCardInfo.idCardValidTime).toBeNull();
    expect(firstFault(form, PERSONAL)).toBeUndefined();
  });
});

describe('the form filled from an earlier application', () => {
  const record = recordOf(complete, AGENT, community);
  const city = ['广东省', '深圳市'];

  it('is the one that was sent, but for the code', () => {
    const contactData = { ...complete.contactData, smsFlag: false };
    expect(formOf(record, AGENT, city)).toEqual({ ...complete, contactData });
  });

  it('takes no agent over where the legal person was the contact', () => {
    const contactInfo = record.contactInfo && {
      ...record.contactInfo,
      contactType: ContactType.LEGAL_PERSON,
    };
    const filled = formOf({ ...record, contactInfo }, AGENT, city);
    expect(filled?.userInfoData).toMatchObject({ agentName: '', agentFront: '', agentStarttime: '' });
    expect([filled?.enterpriseData.letterMediaId, filled?.contactData.email]).toEqual([
      'letter',
      'su@example.com',
    ]);
  });

  it('stays empty when a part is missing that its kind needs', () => {
    expect(formOf({ ...record, contactInfo: null }, AGENT, city)).toBeUndefined();
    expect(formOf({}, PERSONAL, city)).toBeUndefined();
  });
});

it.each([
  ['begin', '2030/05/20', '开始日期必须早于截止日期'],
  ['begin', '2030/05/19', undefined],
  ['end', '2020/01/01', '截止日期必须晚于开始日期'],
  ['end', '2020/01/02', undefined],
] as const)('judges the %s %s of a period', (which, day, fault) => {
  expect(periodFault(which, day, { begin: '2020/01/01', end: '2030/05/20' })).toBe(fault);
});

it('reads a day as one of the calendar here', () => {
  const date = new Date(momentOf('2030/05/20') ?? 0);
  expect([date.getFullYear(), date.getMonth(), date.getDate(), date.getHours()]).toEqual([2030, 4, 20, 0]);
});

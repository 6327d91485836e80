/*
 * Tests the way from form to record to faults, and back from a record to a form, without rendering
 * anything. Apart from the untouched form, the fault cases start from completeForm, which passes
 * for each kind of applicant, and spoil one thing, so the first fault has to come from that
 * change. The last ones test the period rule and the reading of days by themselves.
 */
import { describe, expect, it } from 'vitest';
import { momentOf } from '@/components/form/DateTimePicker/days';
import { ContactType, IDCardValidity } from '@/shared/api/types';
import { type FormPlace, faultsOf } from './checks';
import { completeForm } from './completeForm';
import { periodFault } from './dates';
import { type ApplyForm, emptyForm, VerifyTypeCellType } from './form';
import { formOf, recordOf } from './record';

const { PERSONAL, LEGAL, AGENT } = VerifyTypeCellType;
const community = { communityId: 3, communityName: '周末读书会' };

describe('the checks', () => {
  // Only the first fault counts, as one change can cause several. AGENT is the default because it
  // meets all the checks but those for a person alone.
  const firstFault = (form: ApplyForm, kind = AGENT, club: object = community) => {
    const [first] = faultsOf(recordOf(form, kind, club), kind);
    return first && [first.place, first.text];
  };
  const withUser = (changes: Partial<ApplyForm['userInfoData']>): ApplyForm => ({
    ...completeForm,
    userInfoData: { ...completeForm.userInfoData, ...changes },
  });
  const withContact = (changes: Partial<ApplyForm['contactData']>): ApplyForm => ({
    ...completeForm,
    contactData: { ...completeForm.contactData, ...changes },
  });

  it.each([PERSONAL, LEGAL, AGENT])('let a complete application of kind %i through', (kind) => {
    expect(faultsOf(recordOf(completeForm, kind, community), kind)).toEqual([]);
  });

  // An empty account name is reported as a mismatch, because that check stands before the one for
  // a blank name. The two cases about codes differ: in one the confirmed number no longer equals
  // the phone, in the other they agree but smsFlag is off.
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

  // The name comes from the community, not the form. At three bytes a character, 21 make 63 and
  // break the limit of 60, while 20 make exactly 60 and pass.
  it.each([
    ['岚石读书', '该名称已被使用'],
    ['读'.repeat(21), '店面名称需在20个汉字/60个英文以内'],
    ['读'.repeat(20), undefined],
  ])('judge the name %s', (communityName, text) => {
    expect(firstFault(completeForm, PERSONAL, { communityName })?.[1]).toBe(text);
  });

  it('ask for no end of a card without one, and send none', () => {
    // The end left over is what remains when a card is switched to unlimited after a day was
    // picked; it must not reach the record.
    const form = withUser({ velidity: IDCardValidity.LONG, endtime: '2030/05/20' });
    expect(recordOf(form, PERSONAL, community).idCardInfo.idCardValidTime).toBeNull();
    expect(firstFault(form, PERSONAL)).toBeUndefined();
  });
});

describe('the form filled from an earlier application', () => {
  const record = recordOf(completeForm, AGENT, community);
  const city = ['广东省', '深圳市'];

  it('is the one that was sent, but for the code', () => {
    // An earlier confirmation doesn't count again, so the flag comes back off while the rest
    // survives the round trip.
    const contactData = { ...completeForm.contactData, smsFlag: false };
    expect(formOf(record, AGENT, city)).toEqual({ ...completeForm, contactData });
  });

  it('takes no agent over where the legal person was the contact', () => {
    const contactInfo = record.contactInfo && {
      ...record.contactInfo,
      contactType: ContactType.LEGAL_PERSON,
    };
    const filled = formOf({ ...record, contactInfo }, AGENT, city);
    // Only the agent's own fields are emptied; letter and e-mail are still taken over.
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

// The days on either side of each limit: begin and end may not be equal, so one day apart is the
// shortest period accepted.
it.each([
  ['begin', '2030/05/20', '开始日期必须早于截止日期'],
  ['begin', '2030/05/19', undefined],
  ['end', '2020/01/01', '截止日期必须晚于开始日期'],
  ['end', '2020/01/02', undefined],
] as const)('judges the %s %s of a period', (which, day, fault) => {
  expect(periodFault(which, day, { begin: '2020/01/01', end: '2030/05/20' })).toBe(fault);
});

it('reads a day as one of the calendar here', () => {
  // Months count from 0, so 4 is May. Hour 0 shows that the text is read as local midnight; read
  // as UTC, it could fall on another day.
  const date = new Date(momentOf('2030/05/20') ?? 0);
  expect([date.getFullYear(), date.getMonth(), date.getDate(), date.getHours()]).toEqual([2030, 4, 20, 0]);
});

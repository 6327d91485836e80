import { expect, it } from 'vitest';
import { contactFault } from './contactRules';

const mobile = { concatNum: '13800138000', concatType: 0, isOrganizer: false, remark: '小王' };

it.each([
  [{}, undefined],
  [{ isOrganizer: true, remark: '活动主办方' }, undefined],
  [{ remark: ' ', concatNum: '' }, '备注不可为空'],
  [{ remark: '一二三四五' }, undefined],
  [{ remark: '一二三四五六' }, '备注最多只可输入5个汉字或者15个字符'],
  [{ concatNum: '' }, '手机号不可为空'],
  [{ concatNum: '12800' }, '手机号格式错误，请重新输入'],
  [{ concatType: 1, concatNum: '' }, '座机号不可为空'],
  [{ concatType: 1, concatNum: '0755-26001234' }, undefined],
  [{ concatType: 1, concatNum: '010-2600123-8001' }, undefined],
  [{ concatType: 1, concatNum: '-26001234' }, '座机号格式应为:区号-座机号,请重新输入'],
])('judges the contact %j', (fields, fault) => {
  expect(contactFault({ ...mobile, ...fields })?.text).toBe(fault);
});

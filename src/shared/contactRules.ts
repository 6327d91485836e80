import type { ContactEntry } from './api/types/authoring';
import { validate } from './validate';

export const ContactType = { MOBILE: 0, LANDLINE: 1 } as const;

export const MOST_CONTACTS = 6;
const MOST_REMARK_BYTES = 15;

/** What is wrong with a number under which participants reach the organisers, and whether its note is at fault. */
export function contactFault({
  concatNum,
  concatType,
  isOrganizer,
  remark,
}: ContactEntry): { field: 'remark' | 'concatNum'; text: string } | undefined {
  const ofRemark = (text: string) => ({ field: 'remark' as const, text });
  const ofNumber = (text: string) => ({ field: 'concatNum' as const, text });
  const isMobile = concatType === ContactType.MOBILE;

  if (!remark.trim()) return ofRemark('备注不可为空');
  if (!isOrganizer && validate.getByteLen(remark.trim()) > MOST_REMARK_BYTES)
    return ofRemark('备注最多只可输入5个汉字或者15个字符');
  const number = concatNum.trim();
  if (!number) return ofNumber(isMobile ? '手机号不可为空' : '座机号不可为空');
  if (isMobile) return validate.mobile(number) ? undefined : ofNumber('手机号格式错误，请重新输入');
  return validate.landline(number) ? undefined : ofNumber('座机号格式应为:区号-座机号,请重新输入');
}

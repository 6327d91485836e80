import { merchantSettings } from '@/services/config';
import type { SettlementInfo } from '@/shared/api/types';

/** The card's ground is its bank's, for as many banks as have one. */
const BANK_CARD_BACKGROUNDS = [
  ['华夏银行', '工商银行', '广发银行', '招商银行', '中国银行', '中信银行', '北京银行'],
  ['农业银行', '邮政储蓄银行', '民生银行'],
  ['建设银行', '交通银行', '兴业银行', '浦发银行'],
  ['光大银行', '平安银行', '宁波银行'],
];

export const backgroundOf = (bank: string): string | undefined =>
  merchantSettings.bankCardPictures[BANK_CARD_BACKGROUNDS.findIndex((banks) => banks.includes(bank))];

/** A person's name, of which the last character stays. */
export const encryptionName = (name = '') => '*'.repeat(Math.max(0, name.length - 1)) + name.slice(-1);

/** A company's name, of which every fourth character stays. */
export const encryptionCompanyName = (name = '') =>
  // By code units, as names are counted everywhere.
  name
    .split('')
    .map((character, i) => (i % 4 === 0 ? character : '*'))
    .join('');

export const maskedHolder = ({
  accountType,
  principalName,
}: Pick<SettlementInfo, 'accountType' | 'principalName'>) =>
  accountType === 'ACCOUNT_TYPE_PRIVATE'
    ? encryptionName(principalName)
    : encryptionCompanyName(principalName);

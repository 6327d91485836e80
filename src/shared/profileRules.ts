import { validate } from './validate';

/** How long the texts of a profile may be in bytes: a Chinese character takes 3. */
export const profileBytes = {
  userNick: 45,
  slogan: 60,
  universityGraduated: 60,
  company: 60,
  industry: 30,
} as const;

/** What somebody calls a friend. */
export const REMARK_BYTES = 30;

/** Whoever was born on a day, "YYYY/MM/DD", has this one. */
export function starSignOf(birthday: string): string {
  const [, month = 1, day = 1] = birthday.split('/').map(Number);
  return `${validate.getConstellation(month, day)}座`;
}

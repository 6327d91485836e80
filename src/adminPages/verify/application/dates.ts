/** From when until when an identity document is valid. */
export interface Period {
  begin: string;
  end: string;
}

/** What is wrong with a day that was picked for one end of a period; the begin lies at least a day before the end. */
export function periodFault(which: keyof Period, picked: string, { begin, end }: Period): string | undefined {
  if (which === 'begin' && end && picked >= end) return '开始日期必须早于截止日期';
  if (which === 'end' && begin && begin >= picked) return '截止日期必须晚于开始日期';
  return undefined;
}

const numerals = '零一二三四五六七八九十';

/** A small number as a Chinese numeral. */
export const numeralOf = (number: number) => numerals[number] ?? String(number);

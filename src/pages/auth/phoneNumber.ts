/** The number as a page may show it: 139****0001. */
export const maskPhone = (phone: string) => phone.replace(/^(\d{3})\d{4}(\d+)/, '$1****$2');

export const PHONE_LENGTH = 11;

/** A mainland number as somebody types or pastes it: "138 0000 1234" and "+86 138-0000-1234" are whole ones. */
export const phoneDigits = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10})/, '')
    .slice(0, PHONE_LENGTH);

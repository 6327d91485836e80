/** The number as a page may show it: 139****0001. */
export const maskPhone = (phone: string) => phone.replace(/^(\d{3})\d{4}(\d+)/, '$1****$2');

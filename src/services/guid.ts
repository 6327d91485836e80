const digit = () => Math.floor(Math.random() * 16).toString(16);

/** A new random identifier in the form of a version-4 UUID. It names things; it keeps no secret. */
export const guid = () =>
  Array.from({ length: 36 }, (_, i) => {
    if (i === 8 || i === 13 || i === 18 || i === 23) return '-';
    if (i === 14) return '4';
    if (i === 19) return '89ab'[Math.floor(Math.random() * 4)];
    return digit();
  }).join('');

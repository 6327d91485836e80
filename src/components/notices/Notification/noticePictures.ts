const mark = (from: string, to: string, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 50 50" fill="none"><defs><linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="50" height="50" rx="25" fill="url(#ground)"/><g stroke="#fff" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round">${drawing}</g></svg>`;

/** The marks of the kinds of notice that have no icon of their own. */
export const noticePictures: Record<string, string> = {
  COMMUNITY: mark(
    '#8EC5FF',
    '#54A4FF',
    '<circle cx="20.5" cy="20" r="4.5"/><path d="M12 34c0-4.7 3.8-8 8.5-8s8.5 3.3 8.5 8"/><path d="M29.5 16a4.3 4.3 0 0 1 0 8.3M32.5 27c3.3 1 5.5 3.7 5.500 7"/>',
  ),
  ACTIVITY: mark(
    '#FFB366',
    '#FF8C1A',
    '<path d="M17 37V13"/><path d="M17 14.5c5-3 10 3 17 0v12c-7 3-12-3-17 0"/>',
  ),
};

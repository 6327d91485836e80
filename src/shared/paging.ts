/** A page holds no more rows than this, whatever size was asked for. The app takes one with fewer than that for the last. */
export const MOST_ROWS = 1000;

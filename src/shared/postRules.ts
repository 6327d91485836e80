/** So many people can be mentioned in a post or a comment. */
export const MOST_MENTIONS = 5;

/** So many people can be mentioned in a post or a comment. */
export const MOST_MENTIONS = 5;
/** … and so many topics added to a post. */
export const MOST_TOPICS = 5;

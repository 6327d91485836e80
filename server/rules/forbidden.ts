/** Stands in for the review of what people write: a text with this word is refused everywhere. */
const FORBIDDEN = '违禁';

export const isForbidden = (text: string | null | undefined) => !!text?.includes(FORBIDDEN);

/** A flag, or a character with its accents, its skin colour and all that is joined to it. */
const CHARACTER = /\p{RI}{2}|.[\p{M}\p{EMod}]*(?:\u200D.[\p{M}\p{EMod}]*)*/gsu;

/** A text's characters as the reader counts them: an emoji is one, however many codes it takes. */
export const charactersOf = (text: string): string[] => text.match(CHARACTER) ?? [];

/** Tells whether the calling component is drawn inside a text, whose lines it then shares. */
export type UseIsInsideText = () => boolean;
